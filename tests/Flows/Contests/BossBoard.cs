namespace Flows;

/// <summary>The player draws out the board of those who have hurt the old master.</summary>
public sealed class BossBoard : Boss
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Window}/Rank/RankBtn");
        await player.Wait(2);
    }
}
