/*
 * Builds four chairs, each by one public method that adds its parts to the bench it is given.
 * Lengths are in metres, with the floor at y = 0 and the back of the chair towards negative z.
 * Hoop and Winged share Cushion, Legs and Board and differ in their rails; Bamboo takes only the
 * cushion, and Stage is formed from two rounded boxes. Parts are not joined by code: they meet
 * because their numbers agree, so moving one means moving its neighbours.
 */
using Packer.Figures.Geometry;
using Packer.Figures.Motion;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Furniture;

/// <summary>Chairs without arms, so that elbows and wide sleeves have room.</summary>
public static class Chairs
{
    /// <summary>
    /// Taken from the poses at the table, so that chairs follow when the height of sitting changes.
    /// Rails near the floor have fixed heights.
    /// </summary>
    const float Seat = TablePoses.Seat;

    static readonly float[] sides = [1, -1];

    /// <summary>The rail bends around the back like a hoop.</summary>
    public static void Hoop(Workbench bench)
    {
        var wood = Workbench.Vermilion * .9f;
        Cushion(bench, wood, Hex("1F5B4C"));
        Legs(bench, wood);
        // Azimuth 0 is the middle of the back, where the rail is highest and furthest back: y =
        // Seat + .45, z = -.285. At 90 degrees it has come forward to z = -.02 and dropped by 5
        // cm.
        Vector3 Rail(float azimuth) => V(MathF.Sin(Rad(azimuth)) * .262f, Seat + .400f + .05f * MathF.Cos(Rad(azimuth)), -.02f - MathF.Cos(Rad(azimuth)) * .265f);
        // Nine points, 22.5 degrees apart, run from -90 to 90.
        bench.Bar(.0175f, wood * 1.1f, [.. Enumerable.Range(0, 9).Select(i => Rail(i * 22.5f - 90))]);
        // Each spindle starts on a smaller arc just below seat height and ends at Rail of the same
        // azimuth, so it follows when the rail is reshaped.
        foreach (float azimuth in (float[])[-86, -44, 44, 86])
            bench.Bar(.0115f, wood, V(MathF.Sin(Rad(azimuth)) * .185f, Seat - .01f, -.01f - MathF.Cos(Rad(azimuth)) * .165f), Rail(azimuth));
        Board(bench, wood * 1.2f, .12f, .435f, -.170f, .115f);
    }

    public static void Bamboo(Workbench bench)
    {
        Cushion(bench, Workbench.Bamboo * .8f, Hex("8E3A26"));
        foreach (float x in sides)
        {
            bench.Cane(.017f, .15f, V(x * .19f, 0, .18f), V(x * .185f, Seat - .02f, .17f));
            // The back leg runs on as the post of the back and ends at the height and depth of the
            // top rail.
            bench.Cane(.017f, .15f, V(x * .19f, 0, -.20f), V(x * .185f, Seat, -.185f), V(x * .18f, Seat + .50f, -.25f));
            bench.Cane(.011f, .13f, V(x * .188f, .14f, .175f), V(x * .188f, .14f, -.195f));
        }
        bench.Cane(.018f, .14f, V(-.205f, Seat + .50f, -.25f), V(0, Seat + .515f, -.262f), V(.205f, Seat + .50f, -.25f));
        // At two fifths of the way up the post, z is about -.185 - .4 * .065 = -.211, which is why
        // this cane lies at -.212.
        bench.Cane(.012f, .14f, V(-.18f, Seat + .20f, -.212f), V(.18f, Seat + .20f, -.212f));
        bench.Cane(.011f, .13f, V(-.185f, .14f, .178f), V(.185f, .14f, .178f));
        // Seven upright canes, 4.6 cm apart, span the gap between the two cross canes.
        for (int i = -3; i <= 3; i++)
            bench.Cane(.008f, .10f, V(i * .046f, Seat + .20f, -.213f), V(i * .046f, Seat + .50f, -.252f));
    }

    /// <summary>The top rail reaches out on both sides, as the wings of an official's hat did.</summary>
    public static void Winged(Workbench bench)
    {
        var wood = Workbench.Rosewood;
        Cushion(bench, wood, Hex("2B6F63"));
        Legs(bench, wood * 1.1f);
        // The posts begin at the x and z where Legs ends the back legs, so the two read as one
        // piece.
        foreach (float x in sides)
            bench.Bar(.016f, wood * 1.1f, V(x * .182f, Seat, -.18f), V(x * .176f, Seat + .30f, -.215f), V(x * .168f, Seat + .50f, -.255f));
        // Its ends at .225 reach 5.7 cm beyond the tops of the posts at .168.
        bench.Bar(.020f, wood * 1.15f, V(-.225f, Seat + .495f, -.235f), V(-.12f, Seat + .545f, -.268f), V(0, Seat + .560f, -.278f),
            V(.12f, Seat + .545f, -.268f), V(.225f, Seat + .495f, -.235f));
        Board(bench, wood * 1.25f, .13f, .545f, -.185f, .085f);
    }

    /// <summary>From the opera: a chair under embroidered cloth, which hides what it is made of.</summary>
    public static void Stage(Workbench bench)
    {
        Vector3 red = Hex("A8261C"), blue = Hex("1D3557");
        // Boxes are given by middle and half size. The seat thus reaches from the floor to Seat,
        // and the back starts 4 cm below Seat and slightly overlaps it in depth, leaving no gap.
        Field seat = Fields.Box(V(0, Seat / 2, 0), V(.215f, Seat / 2, .205f), .02f), back = Fields.Box(V(0, Seat + .26f, -.225f), V(.205f, .30f, .022f), .02f);
        bench.Wood.Append(SurfaceNet.Build(1, seat, V(-.26f, -.03f, -.25f), V(.26f, Seat + .05f, .25f), .022f).Each((ref v) => v.Colour = v.Place.Y < .07f ? blue : red));
        bench.Wood.Append(SurfaceNet.Build(1, back, V(-.26f, Seat - .08f, -.29f), V(.26f, Seat + .62f, -.16f), .018f).Each((ref v) => v.Colour = v.Place.Y > Seat + .48f ? blue : red));
        // The cords run beside the edges where the colours change, at .07 and Seat + .48. Their
        // points lie off the cloth and are laid onto it, so the sign of z picks the front or the
        // rear.
        foreach (var (on, y, z) in (ReadOnlySpan<(Field, float, float)>)[(seat, .075f, 1), (seat, .088f, 1), (back, Seat + .475f, 1), (back, Seat + .462f, 1), (back, Seat + .475f, -1)])
            bench.Metal.Cord(on.On(), .0028f, Workbench.Gold, V(-.19f, y, z * .3f), V(0, y, z * .3f), V(.19f, y, z * .3f));
        bench.Drawn.Leaf(seat.On(), V(0, .20f, .3f), .12f, 0, Workbench.Gold).Leaf(back.On(), V(0, Seat + .20f, -.4f), .15f, 0, Workbench.Gold);
        bench.Metal.Bead(V(-.205f, Seat + .565f, -.225f), new(.022f), Workbench.Gold).Bead(V(.205f, Seat + .565f, -.225f), new(.022f), Workbench.Gold);
    }

    static void Cushion(Workbench bench, Vector3 wood, Vector3 cloth)
    {
        bench.Wood.Append(SurfaceNet.Build(1, Fields.Box(V(0, Seat - .030f, .01f), V(.205f, .014f, .195f), .010f), V(-.24f, Seat - .08f, -.22f), V(.24f, Seat + .02f, .24f), .020f).Colour(wood));
        // The pad sinks about 1 cm into the wooden frame and rises slightly above Seat.
        bench.Wood.Append(SurfaceNet.Build(1, Fields.Box(V(0, Seat - .010f, .01f), V(.180f, .016f, .172f), .015f), V(-.22f, Seat - .06f, -.20f), V(.22f, Seat + .04f, .22f), .018f).Colour(cloth));
    }

    static void Legs(Workbench bench, Vector3 wood)
    {
        foreach (float x in sides)
        {
            // The legs end inside the cushion's frame, which hides their tops.
            bench.Bar(.016f, wood, V(x * .18f, 0, .18f), V(x * .18f, Seat - .03f, .17f));
            bench.Bar(.016f, wood, V(x * .185f, 0, -.20f), V(x * .182f, Seat - .02f, -.18f));
            bench.Bar(.011f, wood, V(x * .18f, .12f, .17f), V(x * .185f, .12f, -.19f));
        }
        bench.Bar(.011f, wood, V(-.18f, .13f, .175f), V(.18f, .13f, .175f));
    }

    /// <summary>The bent board in the middle of the back, with the house's leaf.</summary>
    static void Board(Workbench bench, Vector3 wood, float width, float height, float z, float lean)
    {
        // b runs from 0 at the bottom to 1 at the top, where the sine vanishes and the depth is z
        // - lean. For Hoop that is -.285, the depth of its rail. Halfway up, the sine pushes the
        // board 1.8 cm forward.
        float Depth(float b) => z - lean * MathF.Pow(b, 1.3f) + .018f * MathF.Sin(b * MathF.PI);
        var board = bench.Wood.Fresh();
        board.Grid(4, 10, (a, b) => board.Add(V((a - .5f) * width, Seat - .02f + height * b, Depth(b)), Vector3.UnitZ, wood));
        // The point lies behind the chair, so the board is turned to the front.
        bench.Wood.Append(board.SmoothNormals().Away(V(0, Seat + .3f, -1)));
        bench.Drawn.Grid(14, 2, (u, r) =>
        {
            var q = Ornaments.LeafEdge(u) * r * .042f;
            // Dividing by the height makes up for the multiplication below, so the leaf keeps its
            // size on boards of different heights.
            float b = .72f + q.Y / height;
            // Follows the same curve as the board but 2 mm in front, or the wood would cover the
            // gold.
            return bench.Drawn.Add(V(q.X, Seat - .02f + height * b, Depth(b) + .002f), Vector3.UnitZ, Workbench.Gold * .85f, line: 0);
        });
    }
}
