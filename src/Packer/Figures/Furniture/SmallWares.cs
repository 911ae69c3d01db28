using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Furniture;

/// <summary>What else stands, hangs or lies in a room.</summary>
public static class SmallWares
{
    /// <summary>The width of a card as the game counts it: it lays groups out in steps of half a card.</summary>
    const float CardWidth = .011f / Output.Units.PerMetre, CardHeight = CardWidth * 1.4f;

    /// <summary>An upright card that faces +z. It turns about a point below its lower edge, so that turned cards make a fan.</summary>
    public static void Card(Workbench bench) => bench.Picture(V(0, CardWidth * .784f, 0), CardWidth, CardHeight);

    /// <summary>An upright picture, one unit wide and high, around its middle.</summary>
    public static void Sheet(Workbench bench) => bench.Picture(Vector3.Zero, 1 / Output.Units.PerMetre, 1 / Output.Units.PerMetre);

    /// <summary>The shadow at somebody's feet.</summary>
    public static void Shadow(Workbench bench) => bench.Spot(V(0, .002f, 0), V(.44f, 0, 0), V(0, 0, -.30f), Hex("061413"), .62f, 1.3f);

    /// <summary>A ring of light on the floor around somebody who has been chosen.</summary>
    public static void Ring(Workbench bench)
    {
        bench.Spot(V(0, .004f, 0), V(.52f, 0, 0), V(0, 0, -.40f), new(1, .76f, .34f), .55f, .8f, shines: true);
        bench.Metal.Ring([.. Enumerable.Range(0, 32).Select(i => Direction(i * 11.25f) * V(.46f, 0, .35f) + V(0, .006f, 0))], .0045f, Workbench.Gold, 6, 64);
    }

    /// <summary>Warm light around a lantern, one unit across.</summary>
    public static void Glow(Workbench bench) =>
        bench.Spot(Vector3.Zero, V(.5f / Output.Units.PerMetre, 0, 0), V(0, .5f / Output.Units.PerMetre, 0), new(1, .66f, .32f), .42f, 2, shines: true);

    /// <summary>A paper lantern on its cord, a metre high without its tassel; it shines, so it takes no shadow.</summary>
    public static void Lantern(Workbench bench)
    {
        const int Ribs = 14;
        var wood = Hex("5A2416");
        var paper = bench.Drawn.Fresh();
        paper.Grid(28, 12, (a, t) =>
        {
            float y = t - .5f, rib = MathF.Abs(MathF.Cos(a * MathF.PI * Ribs));
            var outward = Direction(a * 360);
            var light = Vector3.Lerp(Hex("FFF0C6"), Hex("F0853A"), Smooth(.05f, .62f, MathF.Sqrt(Sq(y * 1.2f) + .12f))) * (rib > .96f ? .86f : 1);
            return paper.Add(outward * (.52f * MathF.Sqrt(MathF.Max(0, 1 - Sq(y / .56f))) * (1 - .035f * rib)) + V(0, y, 0), outward, light, line: 0);
        }, closed: true);
        bench.Drawn.Append(paper.Outward(normalsToo: false));
        bench.Wood.Lathe([[.30f, .44f], [.32f, .46f], [.32f, .53f], [.28f, .55f], [.01f, .55f]], 20, _ => wood)
            .Lathe([[.01f, -.55f], [.24f, -.55f], [.30f, -.53f], [.30f, -.46f], [.28f, -.44f]], 20, _ => wood)
            .Tube([V(0, .55f, 0), V(0, 1.5f, 0), V(0, 3, 0)], .012f, Hex("2A110B"), 5, 3)
            .Tube([V(0, -.55f, 0), V(0, -.72f, 0), V(0, -1.05f, 0)], t => t < .3f ? .02f : Lerp(.05f, .09f, t), Hex("C8371F"), 8, 6);
    }

    /// <summary>A cup of tea on its saucer.</summary>
    public static void Cup(Workbench bench)
    {
        Vector3 white = Hex("FBF3DF"), jade = Hex("2B6F63");
        bench.Spot(V(.008f, .002f, .014f), V(.085f, 0, 0), V(0, 0, -.070f), Hex("031212"), .50f, .7f);
        bench.Wood.Lathe([[.001f, .0035f], [.030f, .0030f], [.047f, .0085f], [.0475f, .0100f], [.030f, .0055f], [.018f, .0050f]], 26,
                t => t is > .35f and < .62f ? Workbench.Gold : white, 14)
            .Lathe([[.015f, .0055f], [.0165f, .0100f], [.0270f, .0250f], [.0320f, .0460f], [.0330f, .0485f], [.0315f, .0480f], [.0295f, .0400f]], 26,
                t => t switch { > .46f and < .62f => jade, > .70f and < .86f => Workbench.Gold, _ => white }, 18);
        bench.Drawn.Grid(20, 1, (a, r) =>
            bench.Drawn.Add(Direction(a * 360) * (r * .0300f) + V(0, .0415f, 0), Vector3.UnitY, Vector3.Lerp(Hex("E0A24A"), Hex("A9641F"), r), line: 0), closed: true);
    }
}
