/*
 * Shapes small ornaments from tubes and beads in the head's own units, so that they grow with the
 * head, and fixes them to its joint. Solid pieces leave through Headwear.OnHead, except for golden
 * threads, which are trimmed directly because they are of another stuff. Marks on the face are
 * strokes that Mark gathers in one draft and trims as drawn.
 */
using Packer.Figures.Geometry;
using Packer.Figures.Head;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What is put into the hair or behind an ear, and marks on the face.</summary>
static class HairPins
{
    /// <summary>Two twigs with small leaves.</summary>
    public static void Sprig(Tailor t)
    {
        var head = t.Mannequin.Head;
        var sprig = t.Draft();
        foreach (var (azimuth, low, high, out1) in (ReadOnlySpan<(float, float, float, float)>)[(62, 6, 46, 3.4f), (70, 4, 26, 4.4f)])
        {
            // A twig's path for s from 0 to 1: the first goes from azimuth 62 to 54, from 6 up to
            // 46, and its distance grows from 3.0 to 6.4.
            Vector3 At(float s) => head.Skull(azimuth - 8 * s, Lerp(low, high, s), 3.0f + out1 * s);
            sprig.Tube([At(0), At(.5f), At(1)], .16f * head.Unit, new(.62f), 5, 10);
            for (int i = 0; i < 6; i++)
            {
                // The six leaves sit at s = .16 to .985. The step ahead for the direction is
                // therefore held at 1, while the step back stays above zero.
                float s = .16f + .165f * i;
                var d = Vector3.Normalize(At(MathF.Min(1, s + .05f)) - At(s - .05f));
                var o = Vector3.Normalize(At(s) - head.Centre);
                var side = Vector3.Cross(d, o) * (i % 2 == 0 ? 1 : -1);
                // Leaves alternate between the two sides and lean forward; the sixth continues the
                // twig as its tip.
                var way = Vector3.Normalize(i == 5 ? d : side + d * .7f);
                var leaf = t.Draft().Bead(Vector3.Zero, V(.95f, 1.75f, .22f) * (head.Unit * (1.2f - .06f * i)), new(.86f + .14f * (i % 2)), 9);
                // The leaf was made around the origin, long in Y and thin in Z. It has to be
                // turned before it is moved, or the turn would swing it around the origin.
                sprig.Append(leaf.Move(Matrix4x4.CreateFromQuaternion(Frame(Vector3.UnitY, Vector3.UnitZ, way, o)) * Matrix4x4.CreateTranslation(At(s) + way * (1.6f * head.Unit))));
            }
        }
        Headwear.OnHead(t, sprig.Each((ref v) => v.Paint = Paint.Main));
    }

    /// <summary>A writing brush through the high knot.</summary>
    public static void Brush(Tailor t)
    {
        var knot = WomensHair.HighKnot(t.Mannequin.Head);
        float u = t.Mannequin.Head.Unit;
        // The two ends lie on opposite sides of the knot, so the brush passes through it.
        Brush(t, knot + V(10.5f, -2.6f, 1.5f) * u, knot + V(-9.5f, 4.6f, 2.5f) * u);
    }

    /// <summary>The same behind the left ear, ready to write.</summary>
    public static void EarBrush(Tailor t)
    {
        var head = t.Mannequin.Head;
        Brush(t, head.At(11.2f, 8.5f, 4.2f), head.At(13.2f, 23.5f, -3.0f));
    }

    /// <summary>
    /// Handle, collar and hairs overlap a little (.78 to .80 and .85 to .86), which leaves no gap
    /// between them. Paint is set on the handle and on the collar before they are joined, and the
    /// hairs come last, because Each would repaint whatever the draft already holds.
    /// </summary>
    static void Brush(Tailor t, Vector3 end, Vector3 tip)
    {
        float u = t.Mannequin.Head.Unit;
        Vector3 At(float s) => Vector3.Lerp(end, tip, s);
        var brush = t.Draft().Tube([At(0), At(.4f), At(.8f)], .50f * u, Vector3.One, 8, 6).Each((ref v) => v.Paint = Paint.Main);
        brush.Append(t.Draft().Tube([At(.78f), At(.82f), At(.86f)], .60f * u, Vector3.One, 8, 4).Each((ref v) => v.Paint = Paint.Second));
        // The radius shrinks from .68 units to about .065 at the tip; the floor of .02 keeps it
        // from reaching zero. Beyond .55 of the hairs the colour changes to dark ink.
        brush.Tube([At(.85f), At(.92f), At(1)], s => u * .68f * MathF.Pow(MathF.Max(.02f, 1 - s), .6f), Vector3.One, 8, 8, paint: s => s > .55f ? Hex("2A2430") : Hex("F7EFDF"));
        Headwear.OnHead(t, brush);
    }

    /// <summary>A large flower over the right ear, from which beads of jade hang on golden threads.</summary>
    public static void StageFlower(Tailor t)
    {
        var head = t.Mannequin.Head;
        Headwear.Flower(t, -58, 24);
        // Jade and gold need separate drafts, since a trim has a single stuff.
        var jade = t.Draft();
        var gold = t.Draft();
        foreach (var (az, length) in (ReadOnlySpan<(float, float)>)[(-52, 7.5f), (-59, 9.5f), (-66, 8)])
        {
            // The threads hang straight down from the flower instead of following the skull.
            Vector3 top = head.Skull(az, 15, 4.6f), low = top - V(0, length * head.Unit, 0);
            gold.Tube([top, Vector3.Lerp(top, low, .5f), low], .10f * head.Unit, Palette.Gold, 4, 4);
            jade.Bead(Vector3.Lerp(top, low, .55f), new(.45f * head.Unit), Palette.Jade, 8).Bead(low, V(.5f, 1.0f, .5f) * head.Unit, Palette.Jade, 8);
        }
        t.Trim(Stuff.Gold, gold, t.Joints.Head);
        Headwear.OnHead(t, jade);
    }

    /// <summary>Three red petals painted between the brows.</summary>
    public static void Petals(Tailor t) => Mark(t, draft =>
    {
        var face = t.Mannequin.Face;
        // The petals start close together and spread: a side one runs from x .17 at 16.7 through
        // .59 to .95 at 18.25.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, 2.3f), (.95f, 1.55f), (-.95f, 1.55f)])
            face.Stroke(draft, t.Joints.Head, .72f, Hex("C8321F"), 1, 10, .14f, [new(x * .18f, 16.7f), new(x * .62f, 16.7f + y * .5f), new(x, 16.7f + y)]);
    });

    /// <summary>A mole below the outer corner of the left eye.</summary>
    public static void Mole(Tailor t) => Mark(t, draft => t.Mannequin.Face.Stroke(draft, t.Joints.Head, .50f, Hex("3A2024"), .95f, 8, .14f, [new(6.75f, 8.35f), new(7.25f, 8.35f)]));

    /// <summary>Freckles over nose and cheeks.</summary>
    public static void Freckles(Tailor t) => Mark(t, draft =>
    {
        // The six places are mirrored by the sign of x, but the short stroke of .36 runs towards
        // positive x on both cheeks.
        foreach (float x in (float[])[1, -1])
            foreach (var (a, b) in (ReadOnlySpan<(float, float)>)[(4.6f, 8.5f), (5.7f, 8.9f), (6.7f, 8.4f), (5.2f, 7.6f), (6.2f, 7.5f), (7.4f, 7.7f)])
                t.Mannequin.Face.Stroke(draft, t.Joints.Head, .36f, Hex("A8502E"), .60f, 6, .14f, [new(x * a, b), new(x * a + .36f, b)]);
    });

    /// <summary>
    /// Runs draw at once on a new draft and trims the result to the head, so draw only has to add
    /// strokes.
    /// </summary>
    static void Mark(Tailor t, Action<Draft> draw)
    {
        var draft = t.Draft();
        draw(draft);
        t.Trim(Stuff.Drawn, draft, t.Joints.Head);
    }
}
