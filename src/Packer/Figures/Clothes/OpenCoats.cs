/*
 * Builds four coats on a Tailor, which collects the finished parts, so the methods return nothing.
 * Each passes its hem, sleeve length, thickness, sleeve radius and a front function to Sew, and
 * gets back the field, which is the coat's smooth surface, and the cloth meshed from it. Sewing
 * comes first, because hems follow the open edges of the cloth, while lapels, buttons and folds
 * are placed by points on the field. In the front functions a positive value keeps cloth and a
 * negative one cuts it away.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>Coats that are open or buttoned in front, with sleeves.</summary>
static class OpenCoats
{
    /// <summary>Knitted, open in front, with broad ribs on all edges.</summary>
    public static void Cardigan(Tailor t)
    {
        var m = t.Measures;
        float hem = m.Hip + .035f;
        // Half the width of the opening is .036 up to the chest and grows to .066 at the neck. The
        // buttons at x = .052 therefore sit on cloth beside the straight part of the edge.
        var (field, cloth) = Sew(t, hem, .92f, .0185f, .052f, p => MathF.Abs(p.X) - .036f - .030f * Smooth(m.Chest, m.Neck, p.Y));
        t.Hem(cloth, field, .020f, .0085f, new(.90f), Paint.Main);
        var on = t.On(field);
        for (int i = 0; i < 4; i++)
            on.Button(field.Front(.052f, Lerp(m.Chest - .01f, hem + .03f, i / 3f)), .0062f, Palette.Linen, Stuff.Cloth);
        Tops.ElbowFolds(t, on, 1.1f);
    }

    /// <summary>Closed up to the neck, with a drawn zip, two pockets and a low collar.</summary>
    public static void Windbreaker(Tailor t)
    {
        var m = t.Measures;
        float hem = m.Hip + .030f, w = m.Girth;
        var (field, cloth) = Sew(t, hem, .98f, .0200f, .060f, _ => 1);
        t.Collar(field, .030f, .0150f, -.012f, .92f, Stuff.Cloth);
        // Hem asks with the mean of an edge's points. The bottom edge passes by its height and the
        // cuffs by their distance from the middle; the neck edge fails both, as the collar already
        // stands there.
        t.Hem(cloth, field, .030f, .0065f, new(.84f), Paint.Main, only: p => p.Y < m.Chest || MathF.Abs(p.X) > .2f);
        var on = t.On(field);
        on.Fold(.0060f, [field.Front(0, m.Neck - .045f), field.Front(0, m.Chest), field.Front(0, hem)], Paint.Second);
        foreach (float x in (float[])[1, -1])
            on.Fold(.0062f, [field.Front(x * .070f * w, m.Spine + .055f), field.Front(x * .088f * w, m.Spine + .020f), field.Front(x * .104f * w, m.Spine - .015f)]);
        Tops.ElbowFolds(t, on, 1.2f);
    }

    /// <summary>Buttoned once at the waist, with lapels.</summary>
    public static void Suit(Tailor t)
    {
        var m = t.Measures;
        float hem = m.Hip - .030f, w = m.Girth, button = m.Spine + .030f;
        // Below the button V turns negative, so the value is positive and the front stays closed.
        // Above it the gap widens with height: at w = 1, .10 over the button, it reaches .042 to
        // either side. Behind, the -1 keeps all cloth.
        var (field, cloth) = Sew(t, hem, .96f, .0190f, .056f, p => MathF.Abs(p.X) - V(p, button, w));
        t.Hem(cloth, field, .0042f, .0042f, new(.70f), Paint.Main);
        Lapels(t, field, button, w);
        var on = t.On(field);
        on.Button(field.Front(.006f, button - .012f), .0072f, new(.16f, .12f, .14f), Stuff.Cloth);
        on.Fold(.0034f, [field.Front(.004f, button - .02f), field.Front(.002f, m.Pelvis), field.Front(.004f, hem + .01f)]);
        foreach (float x in (float[])[1, -1])
            on.Fold(.0052f, [field.Front(x * .056f * w, m.Pelvis - .005f), field.Front(x * .082f * w, m.Pelvis - .003f), field.Front(x * .108f * w, m.Pelvis + .003f)]);
        Tops.ElbowFolds(t, on, 1.1f);

        float V(Vector3 p, float low, float width) => p.Z < 0 ? -1 : (p.Y - low) * .42f * width;
    }

    /// <summary>To below the knee, double-breasted, with a belt.</summary>
    public static void Overcoat(Tailor t)
    {
        var m = t.Measures;
        float w = m.Girth, join = m.Hip + .06f;
        // The top ends .012 below the join, so it overlaps the skirt that begins there and no gap
        // shows between them. The slope of .36 is less than the .42 in Lapels, which puts the
        // leaves slightly outside the cut edge.
        var (field, cloth) = Sew(t, join - .012f, .98f, .0225f, .062f, p => p.Z < 0 ? 1 : MathF.Abs(p.X) - (p.Y - m.Chest - .02f) * .36f * w);
        var skirt = new Drape(t.Mannequin, new(m.Knee - .07f, .222f * w, .190f * w), new(m.Hip - .10f, .188f * w, .158f * w), new(join, .172f * w, .142f * w))
        {
            Starts = field,
        };
        skirt.Build(t, 12);
        // Bands go on the neck opening and the cuffs only. The lower edge has its middle under the
        // chest and is refused, since the skirt carries on from there.
        t.Hem(cloth, field, .0048f, .0048f, new(.72f), Paint.Main, only: p => p.Y > m.Chest || MathF.Abs(p.X) > .2f);
        Lapels(t, field, m.Chest + .02f, w);
        var on = t.On(field);
        foreach (float x in (float[])[.038f, -.038f])
            for (int i = 0; i < 3; i++)
                on.Button(field.Front(x * w, Lerp(m.Chest - .005f, m.Pelvis + .02f, i / 2f)), .0072f, Palette.Gold);
        // 25 points at steps of 15 degrees run from 0 to 360, so the last repeats the first and
        // the belt closes.
        on.Cord(.0072f, Paint.Main, .78f, [.. Enumerable.Range(0, 25).Select(i => Direction(i * 15) * V(.20f, 0, .18f) + V(0, m.Spine - .012f, 0))]);
        var below = skirt.Trim(t);
        below.Fold(.0050f, [skirt.At(9, join), skirt.At(8, m.Hip - .1f), skirt.At(7, skirt.Bottom + .01f)]);
        below.Leaf(skirt.At(34, skirt.Bottom + .10f), .055f, 20);
        below.Leaf(skirt.At(20, skirt.Bottom + .07f), .040f, -30, .9f);
        Tops.ElbowFolds(t, on, 1.2f);
    }

    /// <summary>
    /// Shared cut of the coats: front says where the cloth opens, length is a share of the arm,
    /// sleeve a radius that is reduced to .88 for female measures. Callers need both results, the
    /// cloth for Hem and the field for everything laid on top.
    /// </summary>
    static (Field, Draft) Sew(Tailor t, float hem, float length, float thick, float sleeve, Func<Vector3, float> front)
    {
        var m = t.Measures;
        float w = m.Girth, s = sleeve * (m.Female ? .88f : 1);
        var sleeves = t.RoundSleeves((-.05f, s * 1.03f), (.10f, s * 1.05f), (.45f, s), (.80f, s * .94f), (1, s * .90f));
        var field = t.Upper(thick, sleeves,
            new(hem - .05f, .176f * w, .148f * w), new(m.Spine, .152f * w, .124f * w), new(m.Chest + .03f, .158f * w, .120f * w));
        var hole = t.Mannequin.NeckLine.Hole(-.1f, .088f * w);
        // The smallest value wins, so any one cut can remove cloth. The front cut counts only
        // before z = -.01 and within .14 of the middle, whatever front returns, which spares back
        // and sleeves. The box starts .05 below the hem, so the cut ends the cloth and not the
        // box.
        var cloth = t.Sew(field, p => MathF.Min(MathF.Min(t.Trunk(p, p.Y - hem), t.Sleeve(p, length * m.Arm, .12f)),
            MathF.Min(p.Z > -.01f ? MathF.Max(front(p), MathF.Abs(p.X) - .14f) : 1, hole(p))), t.Above(hem - .05f));
        return (field, cloth);
    }

    /// <summary>Two leaves of cloth, turned back from the edge of the opening.</summary>
    static void Lapels(Tailor t, Field field, float low, float w)
    {
        var m = t.Measures;
        float top = m.Neck - .020f;
        var lapels = t.Draft();
        foreach (float x in (float[])[1, -1])
        {
            var leaf = t.Draft();
            leaf.Grid(12, 3, (a, b) =>
            {
                // Here a runs up the leaf and b outwards. The .42 must match the slope in Suit, or
                // the leaf leaves its edge. The width grows from 0 at the lowest point to .040 * w
                // at a = .55; between .72 and .80 it drops to .022 * w, which makes the notch.
                float y = Lerp(low, top, a), inner = (y - low) * .42f * w, wide = .040f * w * Smooth(0, .55f, a) * (a > .72f && a < .80f ? .55f : 1);
                var p = field.Front(x * (inner + wide * b), y);
                // The leaf stands .0042 off the coat at its inner edge and .0062 at the outer one,
                // so it doesn't sink into the cloth.
                return leaf.Add(p + field.Normal(p) * (.0042f + .002f * b), field.Normal(p), new(.92f), Paint.Main, Lerp(1, .92f, b), line: .8f);
            });
            lapels.Append(leaf.SmoothNormals().Away(V(0, m.Chest, -.05f)));
        }
        t.Trim(Stuff.Cloth, lapels);
    }
}
