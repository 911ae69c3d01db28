/*
 * Builds four card tables and the shadow beneath them, each by a public method that adds parts to
 * the given bench. TableTop makes the top through chained calls, and the methods add what carries
 * it: Lacquer and Night share Foot, while Bamboo and Marble set one leg per corner. Lengths are in
 * metres from the floor up.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Furniture;

/// <summary>The card tables of the house.</summary>
public static class Desks
{
    /// <summary>A turned foot below a vermilion ring.</summary>
    public static void Lacquer(Workbench bench)
    {
        new TableTop(bench, 3.4f).Cloth().Rim(Workbench.Vermilion).Line(-.043f, .005f, .0028f).Line(.008f, .0195f, .0016f);
        Foot(bench, Workbench.Rosewood);
    }

    /// <summary>Canes around a mat, on four canes.</summary>
    public static void Bamboo(Workbench bench)
    {
        var top = new TableTop(bench, 9);
        top.Cloth().Cane(-.030f, .004f, .017f, 40).Cane(.004f, .002f, .020f, 36).Cane(-.012f, -.036f, .018f, 36);
        // One corner is described and mirrored by the signs of x and z.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(1, 1), (1, -1), (-1, 1), (-1, -1)])
        {
            bench.Cane(.026f, .16f, V(x * .66f, 0, z * .52f), V(x * .64f, .66f, z * .50f));
            // Both braces start on the leg at a height of .40; this one runs along the table's
            // length, the next along its depth.
            bench.Cane(.013f, .14f, V(x * .65f, .40f, z * .51f), V(x * .36f, .655f, z * .51f));
            bench.Cane(.013f, .14f, V(x * .65f, .40f, z * .51f), V(x * .65f, .655f, z * .22f));
        }
    }

    /// <summary>A slab of stone in rosewood, on legs that bend outwards.</summary>
    public static void Marble(Workbench bench)
    {
        new TableTop(bench, 5).Cloth().Rim(Workbench.Rosewood * 1.25f).Line(-.043f, .005f, .0022f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(1, 1), (1, -1), (-1, 1), (-1, -1)])
        {
            Vector3[] leg = [V(x * .60f, .61f, z * .46f), V(x * .68f, .50f, z * .53f), V(x * .62f, .22f, z * .48f), V(x * .66f, .03f, z * .52f), V(x * .70f, .015f, z * .56f)];
            // The points run from top to floor, and t with them: the leg thins from .052 to .024
            // over the first seven tenths and then keeps that width.
            bench.Wood.Tube(leg, t => Lerp(.052f, .024f, Smooth(0, .7f, t)), Workbench.Rosewood * 1.1f, 8, 18);
        }
        // The two bars cross under the middle, both passing through the same point at .24.
        bench.Bar(.016f, Workbench.Rosewood, V(-.61f, .20f, -.47f), V(0, .24f, 0), V(.61f, .20f, .47f));
        bench.Bar(.016f, Workbench.Rosewood, V(.61f, .20f, -.47f), V(0, .24f, 0), V(-.61f, .20f, .47f));
    }

    /// <summary>Dark blue lacquer with three lines of gold.</summary>
    public static void Night(Workbench bench)
    {
        var blue = Hex("1E2A52");
        new TableTop(bench, 3.4f).Cloth().Rim(blue).Line(-.043f, .005f, .0032f).Line(.000f, .0195f, .0018f).Line(.034f, -.004f, .0022f);
        Foot(bench, blue * .8f);
        // 24 steps of 15 degrees make a full circle without repeating the first point. The foot is
        // about .334 wide at this height, so a ring at .345 stays visible.
        bench.Metal.Ring([.. Enumerable.Range(0, 24).Select(i => Direction(i * 15) * .345f + V(0, .018f, 0))], .006f, Workbench.Gold, 6, 40);
    }

    /// <summary>The soft shadow that every table throws on the floor.</summary>
    public static void Shadow(Workbench bench) => bench.Spot(V(0, .004f, 0), V(1.5f, 0, 0), V(0, 0, -1.3f), Hex("080303"), .75f, .8f);

    /// <summary>
    /// Pairs of radius and height, from the floor up. The upper three hang on TableTop.Height, so a
    /// change of height stretches only the shaft between .20 and the flare.
    /// </summary>
    static void Foot(Workbench bench, Vector3 colour) => bench.Wood.Lathe(
        [[.34f, 0], [.33f, .03f], [.14f, .07f], [.09f, .20f], [.10f, TableTop.Height - .16f], [.30f, TableTop.Height - .06f], [.58f, TableTop.Height - .040f]],
        32, _ => colour, 16);
}
