using Game.Data;

namespace Flows;

/// <summary>The player looks at what the festival's road can bring.</summary>
public sealed class FestivalPrizes : EventFlow
{
    public override async Task Play(Player player)
    {
        await EnterFestival(player);
        await OpenPage(player, ActivityType.XianDingFuLi);
        await player.Until(() => player.Sees("Act_FestivalRoadDetail_1/Panel/Sheet"), "the prizes are there");
        await player.Wait(2);
    }
}
