/*
 * Builds a floating spirit in a skirt of leaves, with a fan of hair and a staff that bears a
 * lantern. Make draws head, dress, limbs and staff on their joints and leaves the hair to Hair.
 * The lantern's joint hangs from the left arm's, so whatever moves that arm takes staff and light
 * along. Move lifts the whole figure through Root and adds the smaller swings on top.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Pets;

/// <summary>The spirit of the old tree, with a lantern of its own.</summary>
public static class GinkgoSpirit
{
    const int ArmLeft = 5, ArmRight = 6, Lantern = 7;

    static readonly Vector3 skin = Hex("FFF3DC"), leaf = Hex("E9AE45"), light = Hex("FFE08A"), green = Hex("5FA35E");

    static readonly Field skull = Fields.Ellipsoid(V(0, .188f, .006f), V(.058f, .054f, .052f));

    public static Creature Make(float coarse)
    {
        var spirit = new Creature(coarse, V(0, .140f, 0), neck: .140f);
        foreach (float x in Creature.Sides)
            spirit.Joint(x > 0 ? "ArmLeft" : "ArmRight", V(x * .026f, .122f, .004f));
        spirit.Joint("Lantern", V(.088f, .160f, .022f), ArmLeft);
        var on = skull.On();
        Vector3 At(float x, float y) => Creature.Front(skull, x, y);

        spirit.On(Creature.Head, draft => draft.Append(Creature.Skin(draft.Coarse, skull, V(-.08f, .12f, -.07f), V(.08f, .26f, .08f), p => skin * Lerp(.93f, 1, Smooth(.14f, .2f, p.Y)), .0085f)));
        spirit.On(Creature.Head, Hair);
        spirit.Eyes(on, x => At(x * .0215f, .186f), .0118f, Hex("A9641C"));
        spirit.Smile(on, At(0, .163f), .0085f, Hex("A9441C"), cheeks: .036f);

        spirit.On(Creature.Body, draft =>
        {
            draft.Tube([V(0, .060f, 0), V(0, .100f, 0), V(0, .142f, 0)], t => Lerp(.026f, .017f, t), skin, 10, 8);
            // The skirt is of leaves, one over the other.
            for (int row = 0; row < 2; row++)
                for (int i = 0; i < 10; i++)
                {
                    // The second row is turned by 18 degrees, half a step, and ends higher and
                    // further in, so its leaves cover the gaps of the first.
                    var d = Direction(i * 36 + row * 18);
                    Creature.Ear(draft, d * .016f + V(0, .112f, 0), d * (.062f - row * .010f) + V(0, .040f + row * .016f, 0), d + V(0, .5f, 0), .022f, green * (row == 0 ? .86f : 1.05f), green * (row == 0 ? .95f : 1.2f), .2f);
                }
            for (int i = 0; i < 6; i++)
            {
                var d = Direction(i * 60 + 30);
                Creature.Ear(draft, d * .010f + V(0, .140f, 0), d * .034f + V(0, .118f, 0), d + V(0, .6f, 0), .012f, leaf, light, .1f);
            }
            draft.Bead(V(0, .128f, .024f), new(.0062f), Hex("C8371F"), 10);
        });

        foreach (float x in Creature.Sides)
        {
            spirit.On(Creature.Root, draft => draft.Tube([V(x * .015f, .062f, 0), V(x * .016f, .030f, .002f), V(x * .018f, .008f, .008f)], t => Lerp(.0115f, .0130f, t) * Creature.Tip(t, .72f), skin * .97f, 10, 14));
            // The left hand closes round the staff at x .082; the right one is free and held a
            // little higher. Staff and hand must be moved together.
            var hand = x > 0 ? V(.082f, .128f, .026f) : V(-.070f, .136f, .030f);
            spirit.On(x > 0 ? ArmLeft : ArmRight, draft => draft.Tube([V(x * .018f, .122f, .004f), V(x * .048f, .108f, .016f), hand], t => Lerp(.0095f, .0080f, t), skin, 8, 10).Bead(hand, new(.0105f), skin, 10));
        }

        spirit.On(ArmLeft, draft => draft.Tube([V(.082f, .080f, .026f), V(.082f, .140f, .026f), V(.086f, .186f, .026f), V(.104f, .194f, .026f), V(.116f, .180f, .026f)], .0030f, Hex("6E3F1C"), 6, 20));
        spirit.On(Lantern, draft => draft.Bead(V(.117f, .174f, .026f), V(.0072f, .0040f, .0072f), Hex("6E3F1C"), 10).Bead(V(.117f, .146f, .026f), V(.0060f, .0034f, .0060f), Hex("6E3F1C"), 10));
        // The glow lies behind the lantern and thins to nothing at its rim, so no disc shows.
        spirit.On(Lantern, Stuff.Sheer, draft => draft.Grid(20, 4, (a, r) => draft.Add(V(MathF.Cos(a * MathF.Tau), MathF.Sin(a * MathF.Tau), 0) * (.055f * r) + V(.117f, .160f, .012f), Vector3.UnitZ, Hex("FFC95A"), light: 0, alpha: .55f * Sq(1 - r * r), line: 0), closed: true));
        spirit.On(Lantern, Stuff.Drawn, draft => draft.Bead(V(.117f, .160f, .026f), V(.0115f, .0135f, .0115f), Hex("FFF0C0"), 14, line: 0));
        return spirit;
    }

    /// <summary>A great leaf stands up from the head like a fan, its notch in the middle.</summary>
    static void Hair(Draft draft)
    {
        const float Size = .150f;
        Vector3 foot = V(0, .205f, -.012f);
        // Lays a point of the flat leaf over the head and bends it back, more so to the sides: q =
        // (.5, .5) goes back by .010 and another .004, before lift.
        Vector3 At(Vector2 q, float lift) => foot + V(q.X, q.Y, 0) * Size + V(0, 0, -.020f * q.LengthSquared() + lift - .016f * q.X * q.X);
        foreach (float side in Creature.Sides)
        {
            // Each face gets a draft of its own, so that smoothing does not round off the edge
            // between front and back.
            var fan = draft.Fresh();
            fan.Grid(40, 5, (u, r) =>
            {
                // Thirteen whole waves make the ribs, from 0 in the grooves to 1 on the crests,
                // and give the same value at u = 0 and u = 1.
                float rib = .5f + .5f * MathF.Cos(u * MathF.Tau * 13);
                return fan.Add(At(Ornaments.LeafEdge(u) * r, side * (.0032f + .0022f * rib * r)), Vector3.UnitZ * side, Vector3.Lerp(leaf * .82f, light, r * .7f) * Lerp(.90f, 1.04f, rib));
            });
            // The reference point lies one unit behind the face, so the front face turns forward
            // and the back face backward.
            draft.Append(fan.SmoothNormals().Away(foot - V(0, 0, side)));
        }
        draft.Bead(V(0, .238f, .008f), V(.018f, .010f, .020f), leaf, 12);
    }

    public static void Move(Gait gait)
    {
        // The height stays between .002 and .022, so the spirit never sinks below its resting
        // place.
        gait.Shift(Creature.Root, V(0, .012f + .010f * gait.Wave(2), 0));
        gait.Turn(Creature.Head, 3 * gait.Wave(2), 7 * gait.Wave(1), 6 * gait.Wave(1, .25f));
        gait.Turn(ArmLeft, 4 * gait.Wave(2), roll: 5 * gait.Wave(1));
        // The bell curve confines the waving to the middle of the loop; its strongest swings, near
        // shares .44 and .56, reach about 9 degrees.
        gait.Turn(ArmRight, 12 * gait.Wave(4) * gait.Once(.5f, .12f), roll: -8 * gait.Wave(2));
        gait.Turn(Lantern, roll: 9 * gait.Wave(3));
    }
}
