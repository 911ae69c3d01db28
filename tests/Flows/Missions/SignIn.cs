namespace Flows;

/// <summary>A player opens the card of the month, and today's stamp falls by itself, once.</summary>
public sealed class SignIn : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        Game.ScreenManager.Instance.CreateMenu(Game.UIPath.UI_EveryDaySignin);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Read("UIActionEveryDaySignin(Clone)/Panel/Detail/RegistDay").Contains("1 "), "one day is signed");
        await player.Wait(2);
        Expect(!player.Sees("UIAddItem(Clone)"), "it is signed once");
    }
}
