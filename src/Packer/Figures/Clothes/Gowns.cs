/*
 * Makes each dress from two parts that meet at the height join: an upper sewn from a field, and a
 * Drape from there to the hem. The Drape receives the same field as Starts, so its first ring lies
 * on the upper and takes its weights. Collar, hems, knots and leaves follow, placed on the field
 * above the join and through the skirt's trimmings below it.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What covers the whole figure in one piece.</summary>
static class Gowns
{
    /// <summary>Slim, to below the knee, with a high collar and a slanted edge.</summary>
    public static void Cheongsam(Tailor t)
    {
        var m = t.Measures;
        float join = m.Hip + .115f;
        var field = t.Upper(.0075f, t.RoundSleeves((-.05f, .0440f), (.10f, .0445f), (.20f, .0425f), (.34f, .0425f)));
        var hole = t.Mannequin.NeckLine.Hole();
        // Cloth stays where the value is positive, so Min demands both conditions and Max accepts
        // either. The trunk goes 12 mm below the join, under the beginning of the skirt.
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, p.Y - join + .012f), MathF.Max(t.Sleeve(p, .21f * m.Arm), t.Flank(p))), hole(p)),
            t.Above(join - .06f), cell: .0145f);
        // Stations go from the lowest to the highest, since Drape takes its bottom from the first
        // and its top from the last.
        var skirt = new Drape(t.Mannequin, new(.235f, .122f, .108f), new(m.Knee, .122f, .108f), new(m.Hip - .12f, .134f, .112f, -.004f),
            new(m.Hip + .02f, .139f, .116f, -.010f), new(join, .112f, .094f, -.003f))
        { Starts = field };
        skirt.Build(t, 16);
        t.Collar(field, .036f, .0070f);
        // The test gets the middle of each open edge. Neck and lower edge have theirs near x = 0
        // and drop out; the sleeve ends, far to the side, keep their gold.
        t.Hem(cloth, field, .0055f, .0050f, Palette.Gold, stuff: Stuff.Gold, only: p => MathF.Abs(p.X) > .08f);

        var on = t.On(field);
        Vector3 P(float x, float y) => field.Front(x, y);
        float n = m.Neck;
        // The slanted edge runs from the throat to the side of the chest; two of the knots sit on
        // its first and third points, so they move with it.
        Vector3[] edge = [P(0, n - .080f), P(.030f, n - .090f), P(.062f, n - .100f), P(.086f, n - .126f), P(.096f, m.Chest + .05f)];
        on.Cord(.0018f, edge);
        on.Knot(edge[0], V(1, -.2f, 0), 1.05f, Palette.Red);
        on.Knot(edge[2], V(.4f, -1, 0), 1.05f, Palette.Red);
        on.Leaf(P(-.055f, m.Chest + .050f), .034f, 30);
        on.Leaf(P(-.025f, m.Chest + .020f), .026f, -16, .88f);

        var below = skirt.Trim(t);
        // 25 points at 15 degrees go from -180 to 180, so the last meets the first and the cord
        // closes, 3 mm above the hem.
        below.Cord(.0020f, [.. Enumerable.Range(0, 25).Select(i => skirt.At(i * 15 - 180, skirt.Bottom + .003f))]);
        foreach (var (angle, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
            [(-22, .42f, .050f, 24), (6, .36f, .042f, -20), (-44, .33f, .036f, 52), (20, .52f, .030f, -48)])
            below.Leaf(skirt.At(angle, y), size, turn);
    }

    /// <summary>The scholar's long gown with turned-back cuffs.</summary>
    public static void Gown(Tailor t)
    {
        var m = t.Measures;
        // Widths and radii scale with the girth, heights do not.
        float w = m.Girth, join = m.Hip + .05f;
        var sleeves = t.RoundSleeves((-.05f, .060f * w), (.10f, .062f * w), (.45f, .056f * w), (.80f, .052f * w), (1, .054f * w));
        var field = t.Upper(.013f, sleeves,
            new(join - .06f, .162f * w, .132f * w), new(m.Spine, .146f * w, .116f * w), new(m.Chest + .03f, .152f * w, .114f * w));
        var hole = t.Mannequin.NeckLine.Hole();
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, p.Y - join + .012f), t.Sleeve(p, .97f * m.Arm, .12f)), hole(p)), t.Above(join - .06f));
        // Nine pleats take 40 degrees each. PleatDepth is the whole swing, so .035 moves the cloth
        // by 1.75 % either way, fading in from nothing at the join; there the skirt still fits the
        // upper.
        var skirt = new Drape(t.Mannequin, new(.105f, .215f * w, .176f * w), new(m.Knee, .190f * w, .160f * w), new(m.Hip - .10f, .172f * w, .142f * w),
            new(join, .165f * w, .134f * w))
        { Starts = field, Pleats = 9, PleatDepth = .035f };
        skirt.Build(t, 16);
        // With a cord of cloth the collar's edges take its own tone and the main paint instead of
        // gold.
        t.Collar(field, .036f, .0090f, -.010f, 1.35f, Stuff.Cloth);
        t.Hem(cloth, field, .0060f, .0050f, Vector3.One, Paint.Second, only: p => MathF.Abs(p.X) > .2f);
        // The cuffs are placed from the same .97 * Arm at which the sleeves are cut; change both
        // together.
        t.ArmBands(sleeves, .97f * m.Arm - .016f, .034f, .0035f, Vector3.One, Paint.Second);
        Tops.ElbowFolds(t, t.On(field), 1.15f);
        var on = t.On(field);
        // The knots follow the slanted opening: each lies 20 mm lower than the one before, further
        // to the side, and points more steeply down.
        foreach (var (i, x) in (ReadOnlySpan<(int, float)>)[(0, 0), (1, .062f), (2, .098f)])
            on.Knot(field.Front(x * w, m.Neck - .078f - i * .020f), V(1, -.4f * i, 0), 1.15f);
        on.Cord(.0013f, field.Front(0, m.Neck - .076f), field.Front(.062f * w, m.Neck - .100f), field.Front(.098f * w, m.Neck - .135f), field.Front(.112f * w, m.Chest));
        var below = skirt.Trim(t);
        // 33 points at 11.25 degrees make the full turn, with the last on the first.
        below.Cord(.0022f, [.. Enumerable.Range(0, 33).Select(i => skirt.At(i * 11.25f - 180, skirt.Bottom + .003f))]);
        foreach (var (angle, y, size, turn) in (ReadOnlySpan<(float, float, float, float)>)
            [(28, .20f, .058f, 16), (12, .16f, .042f, -34), (42, .27f, .040f, 40)])
            below.Leaf(skirt.At(angle, y), size, turn, .95f);
    }
}
