namespace Flows;

/// <summary>The player ticks one advert off for today, and follows the next one into the shop.</summary>
public sealed class Advert : Flow
{
    const string Panel = "UIAdvertis(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        ViewStartAdvertising.CreateAdvertising(null);
        await player.Click($"{Panel}/Toggle");
        await player.Click($"{Panel}/Close");
        await player.Wait(1);
        await player.Click($"{Panel}/TriggerArea");
        await player.Until(() => player.Sees("UIStoreSystem(Clone)"), "the shop is open");
        Game.ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.Close();
        await player.Click($"{Panel}/Close");
        await player.Wait(1);
        ViewStartAdvertising.CreateAdvertising(null);
        await player.Wait(2);
    }
}
