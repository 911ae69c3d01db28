/*
 * Builds a turtle with a leaf for a hat and gives it its idle movement. It adds no joints of its
 * own: the shell hangs on Body, the head and leaf on Head, legs and tail on Root, and a tube for
 * the neck spans body and head. Shell and Leaf draw lines on a surface that must match the shape
 * beneath, so shape and surface have to change together.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The oldest guest of the house, under a lotus leaf.</summary>
public static class Turtle
{
    static readonly Vector3 skin = Hex("9CBF68"), dark = Hex("5E8540"), shell = Hex("A98A4C"), rim = Hex("E3C987");

    /// <summary>
    /// The dome is cut off below y = .046, just under its widest height. In skull the second
    /// ellipsoid is a cheek on one side, and Mirrored gives the other.
    /// </summary>
    static readonly Field dome = p => MathF.Max(Fields.Ellipsoid(V(0, .050f, -.030f), V(.098f, .092f, .112f))(p), .046f - p.Y),
        skull = Creature.Mirrored(Fields.Melt(.014f, Fields.Ellipsoid(V(0, .182f, .118f), V(.050f, .045f, .044f)), Fields.Ellipsoid(V(.020f, .168f, .134f), V(.028f, .024f, .026f))));

    public static Creature Make(float coarse)
    {
        var turtle = new Creature(coarse, V(0, .130f, .096f), neck: .132f);
        turtle.On(Creature.Body, Shell);
        // The neck goes through OnSkin because it runs from y = .058 to .170, past the neck height
        // of .132 given above, and has to bend there.
        turtle.OnSkin(draft => draft.Tube([V(0, .058f, .050f), V(0, .085f, .088f), V(0, .130f, .108f), V(0, .170f, .112f)], t => Lerp(.036f, .027f, t), skin * .95f, 11, 14));

        turtle.On(Creature.Head, draft => draft.Append(Creature.Skin(draft.Coarse, skull, V(-.07f, .12f, .05f), V(.07f, .24f, .19f), p => skin * Lerp(.9f, 1.08f, Smooth(.14f, .20f, p.Y)), .0085f)));
        turtle.Eyes(skull.On(), x => Creature.Front(skull, x * .0215f, .188f), .0118f);
        turtle.Smile(skull.On(), Creature.Front(skull, 0, .163f), .0165f, Hex("35521E"), cheeks: .031f);
        turtle.On(Creature.Head, Leaf);

        foreach (float x in Creature.Sides)
        {
            foreach (float z in (float[])[.052f, -.098f])
            {
                turtle.On(Creature.Root, draft =>
                {
                    draft.Tube([V(x * .066f, .056f, z), V(x * .084f, .034f, z + .012f), V(x * .088f, .010f, z + .018f)], t => Lerp(.024f, .021f, t) * Creature.Tip(t, .70f), dark, 9, 16);
                    // Three claws side by side, the outer two set back by .004 to round the foot.
                    for (int i = -1; i <= 1; i++)
                        draft.Bead(V(x * .088f + i * .010f, .006f, z + .038f - MathF.Abs(i) * .004f), V(.0042f, .0042f, .0062f), Hex("FFF3D6"), 7);
                });
            }
        }

        turtle.On(Creature.Root, draft => draft.Tube([V(0, .040f, -.130f), V(.008f, .028f, -.160f), V(.020f, .022f, -.180f)], t => Lerp(.013f, .002f, t), dark, 7, 8));
        return turtle;
    }

    static void Shell(Draft draft)
    {
        draft.Append(Creature.Skin(draft.Coarse, dome, V(-.12f, .03f, -.16f), V(.12f, .16f, .10f), p => shell * Lerp(.80f, 1.08f, Smooth(.05f, .14f, p.Y)), .0120f));
        // The ring is .001 wider than the dome both ways and lies at the height of its cut, so it
        // hides the sharp edge.
        draft.Ring([.. Enumerable.Range(0, 24).Select(i => V(MathF.Sin(i * MathF.Tau / 24) * .099f, .047f, -.030f + MathF.Cos(i * MathF.Tau / 24) * .113f))], .0115f, rim, 8, 44);
        var on = dome.On();
        void Line(params Vector3[] way) => draft.Stroke(on, .0050f, Hex("6B5226"), .15f, .0014f, way);
        // Plates: a hexagon on top, and a seam from each of its corners to the rim.
        Vector3 Corner(int i, float r) => V(MathF.Sin(Rad(i * 60)) * r * .9f, .30f - r, -.030f + MathF.Cos(Rad(i * 60)) * r);
        // Corner(6) falls on Corner(0), so the last side closes the hexagon. The height from
        // Corner is replaced in every call; only its x and z count here.
        for (int i = 0; i < 6; i++)
        {
            Line(Corner(i, .045f) with { Y = .14f }, Vector3.Lerp(Corner(i, .045f), Corner(i + 1, .045f), .5f) with { Y = .14f }, Corner(i + 1, .045f) with { Y = .14f });
            Line(Corner(i, .045f) with { Y = .135f }, Corner(i, .075f) with { Y = .110f }, Corner(i, .105f) with { Y = .060f });
        }
    }

    static void Leaf(Draft draft)
    {
        Vector3 green = Hex("4C9A5C"), middle = V(0, .232f, .108f);
        var leaf = draft.Fresh();
        leaf.Grid(36, 5, (a, r) =>
        {
            // Nine waves of 5 percent around the rim; the radius of .064 varies between about .061
            // and .067.
            float wave = 1 + .05f * MathF.Cos(a * MathF.Tau * 9);
            return leaf.Add(middle + Direction(a * 360) * (.064f * r * wave) - V(0, .030f * r * r, 0), Vector3.UnitY, green * Lerp(1.1f, .84f, r));
        }, closed: true);
        draft.Append(leaf.SmoothNormals().Away(middle - V(0, .1f, 0)));
        // The same sheet as the grid above, without the waves: it sinks by .030 at a distance of
        // .064. Its slope is 2 * .030 / .064² = 14.6 times the distance, which the 14 in the
        // normal follows closely. Change these numbers along with those of the grid.
        Surface on = (Vector3 p, out Vector3 n) =>
        {
            var d = (p - middle) with { Y = 0 };
            n = Vector3.Normalize(V(d.X * 14, 1, d.Z * 14));
            return middle + d - V(0, .030f * d.LengthSquared() / Sq(.064f), 0);
        };
        // Nine veins, 40 degrees apart, run out to the nine crests of the rim and stop at .056,
        // short of the edge.
        for (int i = 0; i < 9; i++)
            draft.Stroke(on, .0022f, Hex("8FD08A"), .4f, .0016f, middle + Direction(i * 40) * .008f, middle + Direction(i * 40) * .030f, middle + Direction(i * 40) * .056f);
        draft.Tube([middle, middle + V(.004f, .018f, 0), middle + V(.016f, .030f, .002f)], t => Lerp(.0040f, .0026f, t), Hex("2F6B40"), 6, 6);
    }

    public static void Move(Gait gait)
    {
        gait.Turn(Creature.Head, 4 * gait.Wave(1), 12 * gait.Wave(1, .25f), 4 * gait.Wave(1, .1f));
        // For one part of the clip the head draws back by up to .012 towards the shell, and the
        // leaf goes with it.
        gait.Shift(Creature.Head, V(0, 0, -.012f * gait.Once(.7f, .05f)));
    }
}
