namespace Flows;

/// <summary>The player looks what a game against the old master brings.</summary>
public sealed class BossBoxes : Boss
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Window}/Box");
        await player.Wait(1);
    }
}
