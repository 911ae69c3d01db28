namespace Flows;

/// <summary>The player fights the old master to the end.</summary>
public class BossTable : Boss
{
    protected const string Result = "UIResultNew(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Window}/Challenge");
        await player.Until(() => player.IsOnTurn, "it is the player's turn", seconds: 60);
        await player.Wait(1);
    }
}
