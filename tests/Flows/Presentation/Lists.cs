/*
 * Shows the template GalleryLists through TemplateView, then drags its ranking and its pets, and
 * checks that the ranking has moved.
 */
using Ginkgo;

namespace Flows;

/// <summary>Drags and turns through long lists.</summary>
public sealed class Lists : Flow
{
    const string Names = "GalleryLists(Clone)/Image/Ranking";

    public override async Task Play(Player player)
    {
        await new TemplateView("GalleryLists").Play(player);
        await player.Drag(Names, new(0, 400));
        await player.Wait(2);
        var list = player.Find<ScrollRect>(Names);
        // Either sign of standing still fails: a position above .9999, or a first cell that still
        // names 茶客 1.
        if (list.NormalizedPosition.Y > .9999f || player.Read($"{Names}/Viewport/Content/cell_1/Name") == "茶客 1")
            throw new InvalidOperationException("the first cell should show somebody else by now");
        await player.Drag("GalleryLists(Clone)/Panel/Pets", new(-250, 0));
        await player.Wait(2);
    }
}
