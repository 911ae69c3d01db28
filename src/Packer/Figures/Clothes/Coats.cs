using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What is worn over a top.</summary>
static class Coats
{
    /// <summary>The dark sleeveless jacket with gold knots down the middle.</summary>
    public static void Vest(Tailor t)
    {
        var m = t.Measures;
        float w = m.Girth, hem = m.Hip + .015f;
        t.Hang = t.Mannequin.Weights.OnTrunk;
        var field = t.Upper(.021f, t.RoundSleeves((-.08f, .066f * w), (.05f, .068f * w), (.20f, .066f * w)),
            new(hem - .05f, .176f * w, .146f * w), new(m.Spine, .156f * w, .126f * w), new(m.Chest + .03f, .160f * w, .122f * w));
        var hole = t.Mannequin.NeckLine.Hole(-.95f, .090f * w);
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(p.Y - hem, t.Armhole(p)), hole(p)), t.Above(hem - .05f));
        t.Hem(cloth, field, .0048f, .0050f, Palette.Gold, stuff: Stuff.Gold);
        var on = t.On(field);
        float top = m.Neck - .050f;
        on.Cord(.0013f, field.Front(0, top), field.Front(0, m.Chest), field.Front(0, hem + .004f));
        for (int i = 0; i < 4; i++)
            on.Knot(field.Front(0, Lerp(top - .030f, hem + .055f, i / 3f)), Vector3.UnitX, 1.45f);
    }

    /// <summary>The tailor's waistcoat: deep V, pointed hem, buttons, a watch chain.</summary>
    public static void Waistcoat(Tailor t)
    {
        var m = t.Measures;
        float w = m.Girth, hem = m.Pelvis - .030f;
        t.Hang = t.Mannequin.Weights.OnTrunk;
        var field = t.Upper(.0175f, t.RoundSleeves((-.08f, .052f * w), (.05f, .054f * w), (.20f, .052f * w)),
            new(hem - .05f, .150f * w, .122f * w), new(m.Spine, .140f * w, .112f * w), new(m.Chest + .03f, .152f * w, .114f * w));
        float Neck(Vector3 p) => p.Z < 0
            ? SoftMax(MathF.Abs(p.X) - .066f * w, m.Neck - .004f - p.Y, .045f)
            : MathF.Max(m.Chest + .020f - p.Y, MathF.Abs(p.X) - .060f * w * Smooth(m.Chest - .02f, m.Neck, p.Y) - .006f);
        float Points(Vector3 p) => p.Z > 0 ? .022f * Smooth(.06f, 0, MathF.Abs(MathF.Abs(p.X) - .028f)) : 0;
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(p.Y - hem + Points(p), t.Armhole(p)), Neck(p)), t.Above(hem - .07f));
        t.Hem(cloth, field, .0066f, .0062f, new(.66f), Paint.Main);
        var on = t.On(field);
        for (int i = 0; i < 4; i++)
            on.Button(field.Front(.006f, Lerp(m.Chest, hem + .050f, i / 3f)), .0062f, Palette.Gold);
        on.Cord(.0011f, field.Front(.006f, m.Spine + .03f), field.Front(.050f * w, m.Spine + .006f), field.Front(.088f * w, m.Spine + .030f));
        on.Fold(.0035f, [field.Front(0, m.Chest + .01f), field.Front(0, m.Spine), field.Front(0, hem + .004f)]);
        foreach (float x in (float[])[1, -1])
            on.Fold(.0050f, [field.Front(x * .055f * w, hem + .062f), field.Front(x * .075f * w, hem + .064f), field.Front(x * .094f * w, hem + .070f)]);
    }

    /// <summary>The shoulders and arms under one loose cloth, open in front.</summary>
    public static void Shawl(Tailor t) => Shawl(t, t.Measures.Chest - .030f, .52f, 1);

    /// <summary>The same down to the hips and the hands.</summary>
    public static void Cape(Tailor t) => Shawl(t, t.Measures.Pelvis - .010f, .80f, 1.12f);

    static void Shawl(Tailor t, float hem, float length, float wide)
    {
        var m = t.Measures;
        var raw = t.Upper(.020f, t.RoundSleeves((-.05f, .060f), (.10f, .064f), (.30f, .070f), (.55f, .078f * wide), (length + .18f, .082f * wide)),
            new(hem - .06f, .165f * wide, .134f * wide), new(m.Chest + .05f, .165f, .126f), new(m.ShoulderY - .05f, .150f, .096f));
        Field field = p => raw(p) + .0030f * MathF.Sin(MathF.Atan2(p.X, p.Z + .03f) * 16) * Smooth(m.ShoulderY, m.Chest - .02f, p.Y);
        var hole = t.Mannequin.NeckLine.Hole(-.5f, .080f);
        float Open(Vector3 p) => MathF.Abs(p.X) - (p.Z > -.01f ? .046f + .020f * Smooth(m.Neck, m.Chest, p.Y) : -1);
        float Droop(Vector3 p) => p.Y - hem - (p.Z > 0 ? .05f * Smooth(.10f, .02f, MathF.Abs(p.X)) : 0);
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, Droop(p)), t.Sleeve(p, length * m.Arm, .13f)), MathF.Min(Open(p), hole(p))),
            t.Above(hem - .06f), cell: .0150f, shade: .7f);
        t.Hem(cloth, field, .0075f, .0070f, Palette.Gold * V(.93f, .86f, .60f), stuff: Stuff.Gold);
    }

    /// <summary>A bib and a long front, tied behind the neck and the back.</summary>
    public static void Apron(Tailor t)
    {
        var m = t.Measures;
        // Tunics stand off the hips, and it hangs over them.
        float w = m.Female ? .90f : 1.06f, f = m.Female ? .97f : 1.09f, top = m.Spine - .01f;
        var front = new Drape(t.Mannequin, new(m.Knee - .02f, .210f * f, .184f * f), new(m.Hip - .10f, .178f * f, .150f * f), new(m.Hip + .045f, .168f * f, .145f * f),
            new(top, .148f * w, .122f * w))
        {
            From = -60, To = 60, LiesOnThighs = true,
        };
        front.Build(t, 12);
        var field = t.Upper(.024f, t.RoundSleeves((-.08f, .05f), (.2f, .05f)),
            new(m.Hip, .150f * w, .124f * w), new(m.Spine, .140f * w, .112f * w), new(m.Chest + .03f, .142f * w, .112f * w));
        float Bib(Vector3 p) => MathF.Min(MathF.Min(p.Z, .085f * w - MathF.Abs(p.X) + .06f * (m.Chest - p.Y)),
            MathF.Min(m.Chest + .060f - p.Y, p.Y - top + .016f));
        t.Sew(field, Bib, (V(-.2f, top - .05f, 0), V(.2f, m.Neck, .26f)), cell: .0150f, shade: .4f);
        var on = t.On(field);
        foreach (float x in (float[])[1, -1])
            on.Cord(.0045f, Paint.Second, 1, field.Front(x * .075f * w, m.Chest + .050f), field.Front(x * .070f * w, m.ShoulderY + .01f),
                V(x * .070f * w, m.Neck - .015f, -.01f), field.Front(x * .062f * w, m.Chest + .08f, -1), field.Front(x * .020f, top + .004f, -1));
        // The band lies on the bib in front and is tied close behind.
        var waist = t.Upper(.016f, t.RoundSleeves((-.08f, .05f), (.2f, .05f)));
        t.On(p => Lerp(waist(p), field(p), Smooth(-.03f, .07f, p.Z)))
            .Cord(.0080f, Paint.Main, .80f, [.. Enumerable.Range(0, 37).Select(i => Direction(i * 10) * .15f + V(0, top, 0))]);
        var leaves = front.Trim(t);
        leaves.Leaf(front.At(-14, m.Hip - .13f), .055f, 18);
        leaves.Leaf(front.At(10, m.Hip - .17f), .040f, -30, .9f);
    }
}
