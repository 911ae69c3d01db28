/*
 * Makes the tops worn under or without a coat, and the elbow folds that coats borrow. Jacket and
 * Tunic share Buttoned, which sews, collars and hems in one go; Shirt gets its cloth from
 * SoftShirt and adds collar and cuffs itself; RoundNeck and Undershirt sew on their own. Every
 * path starts with a field from Upper, cuts cloth from it with a function that is positive where
 * cloth stays, and then places cords, knots, leaves and folds by points on that same field. Parts
 * gather in the Tailor.
 */
using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What is worn on the upper body.</summary>
static class Tops
{
    /// <summary>A shirt's collar closes at the throat.</summary>
    const float ShirtCollar = .034f, ShirtThroat = -.062f;

    /// <summary>The point of a garment straight in front of (x, y); behind it for a negative side.</summary>
    public static Vector3 Front(this Field f, float x, float y, float side = 1) => f.Meet(V(x, y, .40f * side), -Vector3.UnitZ * side);

    /// <summary>High collar, wide sleeves, a slanted edge with knotted buttons.</summary>
    public static void Jacket(Tailor t)
    {
        var m = t.Measures;
        float hem = m.Hip + .020f, w = m.Female ? 1 : 1.16f;
        // The second radius grows much faster than the first, from .041 to .092, and the last
        // value moves the sleeve ever further off the arm's axis, so it hangs wide on one side.
        // The stations go on to .95 although the cloth is cut at .80, so the cuff is a clean cut
        // through an open sleeve and not the end of the loft.
        var sleeves = t.Sleeves(new(-.05f, .038f * w, .041f * w), new(.10f, .041f * w, .044f * w), new(.42f, .042f * w, .047f * w, -.002f),
            new(.62f, .045f * w, .058f * w, -.010f), new(.82f, .049f * w, .080f * w, -.026f), new(.95f, .052f * w, .092f * w, -.036f));
        var field = Buttoned(t, sleeves, w, hem, .80f);
        var on = t.On(field);
        Vector3 P(float x, float y) => field.Front(x, y);

        float n = m.Neck;
        // The slanted edge from the throat to the hem. The knots below pick points 0, 2, 4 and 5
        // by index, so a point added or removed here moves them.
        Vector3[] edge =
        [
            P(0, n - .080f), P(.032f, n - .092f), P(.068f * w, n - .108f), P(.088f * w, n - .142f), P(.093f * w, m.Chest + .010f),
            P(.088f * w, m.Spine + .02f), P(.098f * w, hem + .006f),
        ];
        on.Cord(.0021f, edge);
        foreach (var (i, across) in (ReadOnlySpan<(int, Vector3)>)[(0, V(1, -.2f, 0)), (2, V(.5f, -1, 0)), (4, Vector3.UnitX), (5, Vector3.UnitX)])
            on.Knot(edge[i], across, 1.15f, Palette.Red);
        on.Leaf(P(-.050f * w, hem + .066f), .040f, 28);
        on.Leaf(P(-.005f, hem + .050f), .032f, -18, .88f);
        on.Leaf(P(-.088f * w, hem + .040f), .028f, 60, .80f);
        // It starts at x = .034, just beside the second point of the edge.
        if (m.Female)
            Tassel(t, y => P(.034f, y), n - .094f);
        SleeveLeaves(t, on, .68f, .030f);
        ElbowFolds(t, on, 1);
    }

    /// <summary>Buttoned down the middle with knots, a small leaf on the chest.</summary>
    public static void Tunic(Tailor t)
    {
        var m = t.Measures;
        // Sleeves get a wider factor of 1.30 near the shoulder and 1.16 towards the wrist when the
        // measures aren't female, so they taper more.
        float hem = m.Hip + .045f, w = m.Female ? 1 : 1.16f, arm = m.Female ? 1 : 1.30f;
        var sleeves = t.RoundSleeves((-.05f, .041f * arm), (.10f, .0435f * arm), (.45f, .040f * arm), (.80f, .036f * w), (1, .034f * w));
        var field = Buttoned(t, sleeves, w, hem, .90f);
        var on = t.On(field);
        float top = m.Neck - .042f;
        on.Cord(.0013f, field.Front(0, top), field.Front(0, m.Chest), field.Front(0, hem + .004f));
        // Five knots at equal distances: i / 4 runs from 0 to 1, so the first and the last sit
        // exactly on the two heights given.
        for (int i = 0; i < 5; i++)
            on.Knot(field.Front(0, Lerp(top - .018f, hem + .05f, i / 4f)), Vector3.UnitX, 1.1f);
        on.Leaf(field.Front(.070f, m.Chest + .035f), .026f, 18);
        SleeveLeaves(t, on, .78f, .020f);
        ElbowFolds(t, on, 1);
    }

    /// <summary>
    /// Sews the body that Jacket and Tunic share, with its collar and gold hem, and returns the
    /// field for their ornaments. Here w widens the hang shape and length is the share of the arm
    /// where the sleeve ends.
    /// </summary>
    static Field Buttoned(Tailor t, Field[] sleeves, float w, float hem, float length)
    {
        var m = t.Measures;
        // The heights rise from .05 below the hem, and the middle one is the narrowest, which
        // gives the waist. Where the body is wider than this shape, the body wins.
        var field = t.Upper(.012f, sleeves,
            new(hem - .05f, .154f * w, .132f * w), new(m.Spine, .106f * w, .094f * w), new(m.Chest + .055f, .111f * w, .102f * w));
        var hole = t.Mannequin.NeckLine.Hole();
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, p.Y - hem), t.Sleeve(p, length * m.Arm, .13f)), hole(p)), t.Above(hem - .05f));
        t.Collar(field, .036f, .0085f, m.Female ? .010f : -.010f);
        // Cuffs and lower edge get the band. The neck edge has its middle above the chest and near
        // x = 0, so it is left to the collar.
        t.Hem(cloth, field, .0065f, .0060f, Palette.Gold, stuff: Stuff.Gold, only: p => p.Y < m.Chest || MathF.Abs(p.X) > .08f);
        return field;
    }

    /// <summary>A red cord with a jade bead, hanging from the first button.</summary>
    static void Tassel(Tailor t, Func<float, Vector3> chest, float y)
    {
        // Takes the point on the chest anew for each depth, so the tassel follows the curve of the
        // body, .007 in front of it.
        Vector3 At(float down) => chest(y - down) + V(0, 0, .007f);
        // The pieces just meet: the bead at .067 with radius .0078 reaches from about .059 to
        // .075, over the cord's end at .060 and the start of the tuft at .074.
        var tassel = t.Draft().Tube([At(.004f), At(.030f), At(.060f)], .0013f, Palette.Red, 5, 6)
            .Bead(At(.067f), new(.0078f), Palette.Jade)
            .Tube([At(.074f), At(.092f), At(.124f)], s => Lerp(.0045f, .0078f, s), Palette.Red, 7, 5);
        t.Trim(Stuff.Cloth, tassel);
    }

    /// <summary>
    /// Puts one leaf on each sleeve; along is a share of the arm and must stay below the sleeve's
    /// cut, or there is no cloth under the leaf. The callers use .68 with a cut at .80, and .78
    /// with one at .90.
    /// </summary>
    static void SleeveLeaves(Tailor t, Trimmings on, float along, float size)
    {
        foreach (var arm in t.Joints.Arms)
            on.Leaf(arm.Shoulder + arm.Direction * (along * t.Measures.Arm) + V(0, 0, .12f), size, arm.Side.Sign > 0 ? 50 : -40, .92f);
    }

    /// <summary>Two folds where the elbow bends.</summary>
    public static void ElbowFolds(Tailor t, Trimmings on, float size)
    {
        foreach (var arm in t.Joints.Arms)
        {
            // The points start .10 in front of the arm's axis. Since size is in q, it stretches a
            // fold across the arm and thickens it, but leaves its place along the arm unchanged.
            Vector3 e = arm.Elbow + V(0, 0, .10f), d = arm.Direction, q = arm.Palm * size;
            on.Fold(.0042f * size, [e + d * .013f + q * .032f, e + d * .004f, e - d * .017f - q * .024f]);
            on.Fold(.0034f * size, [e + d * .043f + q * .030f, e + d * .028f + q * .004f, e + d * .015f - q * .013f]);
        }
    }

    /// <summary>A soft shirt with cuffs and a turned collar.</summary>
    public static void Shirt(Tailor t)
    {
        var m = t.Measures;
        var field = SoftShirt(t, out var cloth, t.Mannequin.NeckLine.Hole());
        // Only the cuffs get a band. The lower edge stays plain, as it disappears under trousers
        // or skirt.
        t.Hem(cloth, field, .040f, .0075f, new(.97f), Paint.Main, only: p => MathF.Abs(p.X) > .2f);
        t.Collar(field, ShirtCollar, .0070f, ShirtThroat, 1, Stuff.Cloth, seam: false);
        TurnedCollar(t, field);
        var on = t.On(field);
        // Asks for the collar's upper edge at the throat with the same values that Collar was
        // given, so the fold and the buttons keep their distance when the neck changes. Other
        // values here would tear them apart.
        float top = t.Mannequin.NeckLine.Collar(field, 0, 1, ShirtCollar, .007f, ShirtThroat).Y;
        on.Fold(.0022f, [field.Front(.008f, top - .02f), field.Front(.008f, m.Chest), field.Front(.008f, m.Spine - .010f)]);
        for (int i = 0; i < 6; i++)
            on.Button(field.Front(0, Lerp(top - .035f, m.Spine + .035f, i / 5f)), .0042f, new(.93f, .90f, .84f), Stuff.Cloth);
    }

    /// <summary>The simplest top of the house: a round neck, sleeves to the elbow.</summary>
    public static void RoundNeck(Tailor t)
    {
        var m = t.Measures;
        float w = m.Girth;
        var sleeves = t.RoundSleeves((-.05f, .056f * w), (.10f, .058f * w), (.30f, .057f * w), (.50f, .058f * w));
        // Upper gives .009 of thickness; Tuck takes .0055 of it away below the waist, which leaves
        // .0035 over the body.
        var field = Tuck(m, t.Upper(.009f, sleeves,
            [.. Waist(m), new(m.Spine + .025f, .132f * w, .105f * w), new(m.Chest + .03f, .146f * w, .108f * w)]));
        var hole = t.Mannequin.NeckLine.Hole(-.35f, .076f);
        float hem = m.Pelvis + .005f;
        // The sleeve is cut at .40 of the arm, before its last station at .50, so the opening goes
        // through the full round.
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, p.Y - hem), t.Sleeve(p, .40f * m.Arm)), hole(p)), t.Above(hem - .05f));
        t.Hem(cloth, field, .011f, .0055f, new(.82f), Paint.Main);
        var on = t.On(field);
        foreach (float x in (float[])[1, -1])
            on.Fold(.0040f, [field.Front(x * .09f * w, m.Chest + .07f), field.Front(x * .075f * w, m.Chest + .03f), field.Front(x * .078f * w, m.Chest - .01f)]);
    }

    /// <summary>Close to the skin, with thin straps: it stays out of sight below every gown and coat.</summary>
    public static void Undershirt(Tailor t)
    {
        var m = t.Measures;
        // No hang shape is passed, so nothing spans hollows at the waist and the cloth stays .0040
        // off the body. The short sleeves only round off the shoulders.
        var field = t.Upper(.0040f, t.RoundSleeves((-.05f, .036f), (.2f, .034f)));
        // Keeps what is further than .052 from the middle or low enough. The limit is .045 below
        // the shoulder in front and .025 behind, so the back reaches .02 higher. Together with the
        // armhole this leaves the straps.
        float Neck(Vector3 p) => SoftMax(MathF.Abs(p.X) - .052f, m.ShoulderY - .045f - (p.Z < 0 ? -.02f : 0) - p.Y, .02f);
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(p.Y - m.Pelvis + .03f, t.Armhole(p, .030f)), Neck(p)), t.Above(m.Pelvis - .07f), cell: .0145f);
        t.Hem(cloth, field, .0060f, .0038f, new(.90f), Paint.Main);
    }

    /// <summary>Below the waist a shirt lies close to the body, so that trousers and skirts close over it.</summary>
    static Field Tuck(Measures m, Field shirt) => p => shirt(p) + .0055f * Smooth(m.Spine, m.Spine - .03f, p.Y);

    /// <summary>
    /// The two lowest hang stations of both shirts. They have no girth factor, unlike those that
    /// follow, and lie below them, so they have to come first for the heights to rise.
    /// </summary>
    static Station[] Waist(Measures m) => [new(m.Pelvis - .12f, .090f, .070f), new(m.Pelvis + .055f, .096f, .074f)];

    /// <summary>
    /// Sews the soft shirt and lays the creases on its sleeves. The cloth goes out as well, because
    /// the caller hems its cuffs; the neck hole comes in from the caller.
    /// </summary>
    static Field SoftShirt(Tailor t, out Draft cloth, Field hole)
    {
        var m = t.Measures;
        float w = m.Girth, hem = m.Pelvis + .005f;
        // The radius falls from .050 to .036 between .86 and .95 of the arm, which gathers the
        // sleeve above the cuff. The cut follows at .98.
        var sleeves = t.RoundSleeves((-.05f, .058f * w), (.10f, .060f * w), (.42f, .056f * w), (.70f, .056f * w), (.86f, .050f * w),
            (.95f, .036f * w), (1.02f, .034f * w));
        var field = Tuck(m, t.Upper(.010f, sleeves,
            [.. Waist(m), new(m.Spine + .025f, .136f * w, .108f * w), new(m.Chest + .03f, .150f * w, .110f * w)]));
        cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, p.Y - hem), t.Sleeve(p, .98f * m.Arm)), hole(p)), t.Above(hem - .05f));
        var on = t.On(field);
        foreach (var arm in t.Joints.Arms)
        {
            Vector3 e = arm.Elbow + V(0, 0, .10f), s = arm.Shoulder + V(0, 0, .08f), d = arm.Direction, q = arm.Palm;
            // Three creases around the elbow, at their own distances along the arm; size changes
            // their thickness and their reach across it.
            foreach (var (at, size) in (ReadOnlySpan<(float, float)>)[(-.030f, 1), (.004f, 1.2f), (.044f, .9f)])
                on.Fold(.0042f * size, [e + d * (at + .020f) + q * (.036f * size), e + d * at + q * .004f, e + d * (at - .016f) - q * (.024f * size)]);
            on.Fold(.0040f, [s + d * .045f + q * .042f, s + d * .070f + q * .010f, s + d * .110f - q * .006f]);
        }
        return field;
    }

    /// <summary>Two leaves of cloth that fall from the neck down to their points.</summary>
    static void TurnedCollar(Tailor t, Field field)
    {
        var neck = t.Mannequin.NeckLine;
        float throat = neck.Collar(field, 0, 1, ShirtCollar, .007f, ShirtThroat).Y;
        foreach (float x in (float[])[1, -1])
        {
            // The tip of the leaf: on the shirt's front, .052 below the collar's edge at the
            // throat.
            var point = field.Front(x * .046f * t.Measures.Girth, throat - .052f);
            // A point of the collar on this leaf's side: a = 0 is 4 degrees from the throat, a = 1
            // is 150 degrees, towards the nape.
            Vector3 Seam(float a, float v, float gap) => neck.Collar(field, x * Lerp(4, 150, a), v, ShirtCollar, gap, ShirtThroat);
            Vector3 At(float a, float b)
            {
                // The gap is .0105 where the standing collar has .0070, so the leaf folds over
                // outside it.
                var top = Seam(a, 1, .0105f);
                // The lower edge runs from just under the fold down to the tip, then back up to
                // the collar's foot, which it reaches at a = .62. Both branches give the tip at a
                // = .30, so the edge has a corner there but no break.
                var low = a < .30f
                    ? Vector3.Lerp(top + V(x * .004f, -.012f, .004f), point, Smooth(0, .30f, a))
                    : Vector3.Lerp(point, Seam(a, -.15f, .014f), Smooth(.30f, .62f, a));
                var p = Vector3.Lerp(top, low, b);
                float d = field(p);
                // Pushes the leaf out where it would come too close to the shirt: at a distance of
                // .002 the point moves .0035 along the normal.
                return d < .0055f ? p + field.Normal(p) * (.0055f - d) : p;
            }

            var leaf = t.Draft();
            leaf.Grid(14, 4, (a, b) => leaf.Add(At(a, b), Vector3.UnitY, Vector3.One, Paint.Main));
            t.Trim(Stuff.Cloth, leaf.SmoothNormals().Away(V(0, t.Measures.Neck, -.03f)));
            // The seam uses the same function at b = 1, so it stays on the leaf's lower edge
            // however that is shaped.
            t.Trim(Stuff.Cloth, t.Draft().Tube([.. Enumerable.Range(0, 15).Select(i => At(i / 14f, 1))], .0011f, V(.74f, .63f, .50f), 4, 20, line: 0)
                .Each((ref v) => v.Paint = Paint.Main));
        }
    }
}
