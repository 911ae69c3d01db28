namespace Flows;

/// <summary>A player without gold wants to play, and gets relief from the house.</summary>
public sealed class Relief : Flow
{
    const string Poor = "小樂";

    public override async Task Play(Player player)
    {
        await player.EnterLobby(Poor);
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Says("UIJJJ(Clone)/Panel/Text", "金幣3000"), "the house has helped");
        await player.Until(() => player.Read("UIMainInterface(Clone)/BaseButton/PlayerData/Gold/Number") == "3500", "the gold has come");
        await player.Wait(2);
    }
}
