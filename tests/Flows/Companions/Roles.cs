/*
 * Opens the collection from the lobby and presses both arrows of the honour road, judging each by
 * how far the list has scrolled.
 */
using Ginkgo;

namespace Flows;

/// <summary>Opens the collection of companions, and looks along the road of their honour.</summary>
public sealed class Roles : Flow
{
    public override async Task Play(Player player)
    {
        await Household.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        await player.Until(() => player.Sees("UITrophySystem(Clone)"), "the collection is there");
        const string Road = "UITrophySystem(Clone)/Panel/HonorPanel/HonorValue";
        // Both checks are measured from here. Starting at 0, the right arrow must lead beyond .1
        // and the left one back below .01.
        var start = player.Find<ScrollRect>(Road).NormalizedPosition.X;
        await player.Click($"{Road}/Dir/Right");
        Expect(player.Find<ScrollRect>(Road).NormalizedPosition.X > start + .1f, "the arrow shows what comes later");
        await player.Click($"{Road}/Dir/Left");
        Expect(player.Find<ScrollRect>(Road).NormalizedPosition.X < start + .01f, "the other one leads back");
        await player.Wait(2);
    }
}
