namespace Flows;

/// <summary>The player looks who has given most on past days.</summary>
public sealed class InvestDays : Invest
{
    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Click($"{Window}/CheckRankingButton");
        await player.Until(() => player.CanClick($"{Window}/RankingView/YestoDay"), "the day before is there");
        await player.Click($"{Window}/RankingView/YestoDay");
        await player.Wait(1);
    }
}
