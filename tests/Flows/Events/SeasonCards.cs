using Game.Data;

namespace Flows;

/// <summary>The player looks at what the cards of the season bring.</summary>
public sealed class SeasonCards : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await OpenPage(player, ActivityType.FinchReam);
        await player.Click("UIFinchReam_1/Panel/FinchAward/Btns/UpgradeBtn");
        await player.Wait(2);
    }
}
