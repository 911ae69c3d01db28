/*
 * Builds hats, glasses, hair ornaments and beards, mostly in head units that head.At, Skull and
 * Face turn into places, so the pieces fit heads of other sizes. Each piece is shaped in a draft,
 * gets its paint and goes last through OnHead, which binds it rigidly to the head joint; the
 * glasses are trimmed directly, as gold. Pieces with different paint on one ornament are separate
 * drafts, because Each repaints a whole draft. Leaf serves both the pin and the peony.
 */
using Packer.Figures.Geometry;
using Packer.Figures.Head;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>What is worn on the head.</summary>
static class Headwear
{
    /// <summary>A flat cap: a soft disc over a band, and a short peak.</summary>
    public static void Cap(Tailor t)
    {
        var head = t.Mannequin.Head;
        var top = Fields.Ellipsoid(head.At(0, 26.6f, .4f), V(14.8f, 5.3f, 15.6f) * head.Unit, Euler(9, 0, 0));
        var band = Fields.Ellipsoid(head.At(0, 22.6f, -1.2f), V(13.0f, 5.2f, 14.8f) * head.Unit, Euler(6, 0, 0));
        // The soft minimum melts disc and band into one body, without a crease where they cross.
        Field field = p => SoftMin(top(p), band(p), .014f);
        float line = head.Origin.Y + 20.4f * head.Unit;
        // The crown is kept above a plane that rises by 6 mm for each 10 cm forward, so the cap's
        // edge is higher over the brow than at the neck.
        var crown = SurfaceNet.Build(t.Coarse, field, head.Centre - V(.15f, .05f, .16f), head.Centre + V(.15f, .18f, .16f), .0105f,
            p => p.Y - line - (p.Z - head.Origin.Z) * .06f);
        OnHead(t, crown.Shade(field, .7f, .01f).Each((ref v) => v.Paint = Paint.Main), hides: true);

        var peak = t.Draft();
        peak.Grid(peak.Steps(18, 10), 4, (u, v) =>
        {
            // u becomes x from -1 to 1 and an angle of 62 degrees to either side. Outside that
            // range the root below would be NaN.
            float x = u * 2 - 1, a = Rad(x * 62);
            var start = head.At(MathF.Sin(a) * 11.6f, 21.6f + .9f * MathF.Cos(a), MathF.Cos(a) * 12.0f - .8f);
            // The peak is 58 mm deep in the middle and nothing at its ends. Its fall grows with
            // the square of v, as v is multiplied in twice: 5.5 mm halfway and 22 mm at the rim.
            return peak.Add(start + V(MathF.Sin(a) * .008f, -.022f * v, .058f * MathF.Sqrt(1 - x * x) * MathF.Cos(a * .6f)) * v, Vector3.UnitY, new(.82f), Paint.Main);
        });
        // The normals are turned away from a point well below the head, so that the nearly flat
        // peak faces upwards.
        OnHead(t, peak.SmoothNormals().Away(head.Centre - V(0, .2f, 0)));
        OnHead(t, t.Draft().Bead(head.At(0, 31.9f, -.4f), V(.008f, .004f, .008f), new(.8f)).Each((ref v) => v.Paint = Paint.Main));
    }

    /// <summary>A round crown with a ribbon, and a wide brim that dips in front and behind. It sits back on the head, or nobody would see the face below it.</summary>
    public static void StrawHat(Tailor t)
    {
        var head = t.Mannequin.Head;
        var tilt = Euler(-15, 0, 0);
        // A place on the untilted hat, turned around the head's centre. Brim, crown, ribbon and
        // cord all use it, so they stay together when the tilt or the dip changes.
        Vector3 At(float angle, float radius, float y)
        {
            var d = Direction(angle);
            // The brim sinks only beyond radius 13, and the square of d.Z treats front and back
            // alike: at 21.5 it drops 1.96 units there, but .85 at the sides.
            float dip = radius > 13 ? (radius - 13) * (.10f + .13f * d.Z * d.Z) : 0;
            return head.Centre + Vector3.Transform(head.At(d.X * radius, y - dip, d.Z * radius * 1.06f - .8f) - head.Centre, tilt);
        }

        // Turns a profile into a closed ring of straw. The grid has one step fewer than the
        // profile has points, so v * (Length - 1) lands on an index, and rounding absorbs the
        // float error.
        Draft Straw(params (float Radius, float Up)[] profile) => t.Draft().With(straw => straw.Grid(straw.Steps(44, 24), profile.Length - 1, (u, v) =>
        {
            var (radius, up) = profile[(int)MathF.Round(v * (profile.Length - 1))];
            return straw.Add(At(u * 360, radius, up), Vector3.UnitY, Vector3.One, Paint.Main);
        }, closed: true)).SmoothNormals().Away(head.Centre);

        // Below the brim hair and face stay free.
        OnHead(t, Straw((21.5f, 20.5f), (18.5f, 20.9f), (15.5f, 21.1f), (13.5f, 21.4f)));
        // The crown passes through the brim's inner ring (13.5, 21.4) and starts a little below
        // it, so no light shows between them. It ends at radius .1, which keeps the points of the
        // top ring apart.
        OnHead(t, Straw((13.4f, 20.9f), (13.5f, 21.4f), (13.2f, 24), (12.4f, 28.5f), (10.4f, 31.4f), (6, 32.7f), (.1f, 33.0f)), hides: true);
        // The ribbon runs about .1 units outside the crown, enough to lie over the straw.
        OnHead(t, t.Draft().With(ribbon => ribbon.Grid(ribbon.Steps(40, 24), 1, (u, v) =>
            ribbon.Add(At(u * 360, Lerp(13.6f, 13.3f, v), Lerp(21.6f, 24.2f, v)), Vector3.Transform(Direction(u * 360), tilt), Vector3.One, Paint.Second, line: .3f), closed: true)));
        // The cord repeats the radius and height of the brim's outer ring; keep the two equal.
        OnHead(t, t.Draft().Ring([.. Enumerable.Range(0, 36).Select(i => At(i * 10, 21.5f, 20.5f))], .0028f, new(.84f), 5, 60, .5f).Each((ref v) => v.Paint = Paint.Main));
    }

    /// <summary>
    /// Two round rims, a bridge and two arms, placed by the eyes of this face. The depth is read
    /// from the face's surface at the eye and brought back into head units, then 1.6 is added to
    /// clear it.
    /// </summary>
    public static void Glasses(Tailor t)
    {
        var head = t.Mannequin.Head;
        var style = t.Mannequin.Face.Style;
        const float Radius = 2.75f;
        float middle = style.EyeX + .1f, z = head.InUnits(head.Face(style.EyeX, style.EyeY)).Z + 1.6f, y = style.EyeY - .25f;
        var frame = t.Draft();
        foreach (float x in (float[])[1, -1])
        {
            frame.Ring([.. Enumerable.Range(0, 24).Select(i =>
            {
                float a = i * MathF.Tau / 24, px = middle + MathF.Cos(a) * Radius;
                // Outside the eye's centre the rim bends back with the face, by .55 for each unit:
                // its outermost point is 2.85 units out and lies 1.57 further back. The arm starts
                // at nearly that depth, 1.51.
                return head.At(x * px, y + MathF.Sin(a) * Radius, z - .55f * MathF.Max(0, px - style.EyeX));
            })], .20f * head.Unit, Vector3.One, 6, 26);
            // The arm widens to pass the side of the head, then turns in and down at its end,
            // behind the ear.
            frame.Tube([head.At(x * (middle + Radius), y + .4f, z - .55f * Radius), head.At(x * 10.3f, y + .4f, 3), head.At(x * 10.9f, y + .1f, -1),
                head.At(x * 10.6f, y - 1.6f, -3.4f)], .17f * head.Unit, Vector3.One, 5, 10);
        }
        // The distance from the nose's middle to each rim's inner side. It has to stay positive,
        // or the rims would cross.
        float gap = middle - Radius;
        frame.Tube([head.At(-gap, y + .5f, z), head.At(0, y + 1, z + .25f), head.At(gap, y + .5f, z)], .18f * head.Unit, Vector3.One, 5, 6);
        t.Trim(Stuff.Gold, frame.Each((ref v) => v.Paint = Paint.Main), t.Joints.Head);
    }

    /// <summary>Two leaves of the ginkgo and a pearl.</summary>
    public static void LeafPin(Tailor t)
    {
        var head = t.Mannequin.Head;
        // Both leaves face the same direction, halfway between their azimuths of 46 and 58, so
        // they look like one piece.
        Vector3 a = head.Skull(46, 38, 3.9f), b = head.Skull(58, 22, 3.6f), o = Direction(52, 28);
        OnHead(t, Leaf(t, a, V(.25f, 1, -.1f), o, 6.2f * head.Unit, 1).Append(Leaf(t, b, V(1, -.25f, -.1f), o, 5.0f * head.Unit, .90f)).Each((ref v) => v.Paint = Paint.Main));
        OnHead(t, t.Draft().Bead(Vector3.Lerp(a, b, .45f) + o * .004f, new(.0072f), Hex("FFF7E6")));
    }

    /// <summary>A leaf with some thickness, standing off the hair.</summary>
    static Draft Leaf(Tailor t, Vector3 foot, Vector3 up, Vector3 outward, float size, float tone)
    {
        // Makes up, outward and x perpendicular to each other. The projection needs up at length 1
        // first, and outward must not be parallel to it, or nothing would be left to normalize.
        up = Vector3.Normalize(up);
        outward = Vector3.Normalize(outward - up * Vector3.Dot(outward, up));
        var x = Vector3.Cross(up, outward);
        var leaf = t.Draft();
        leaf.Grid(leaf.Steps(34, 14), 3, (u, r) =>
        {
            var q = Ornaments.LeafEdge(u) * r;
            // The sides bend towards the head and the far end away from it: at q = (.5, .5) the
            // fold is .08 - .025 = .055 of the size, inwards.
            float fold = .16f * MathF.Abs(q.X) - .10f * q.Y * q.Y;
            // The tone goes from .72 at the foot to at most 1.08 at the edge, and the sine along u
            // draws ribs that fade towards the foot.
            return leaf.Add(foot + (x * q.X + up * q.Y - outward * fold) * size, outward, new(tone * Lerp(.72f, 1.08f, r * (.86f + .14f * MathF.Sin(u * 46)))));
        });
        return leaf.Tube([foot, foot - up * size * .35f, foot - up * size * .62f + x * size * .12f], size * .045f, new(tone * .8f), 5, 5);
    }

    /// <summary>Petals in three rings around a golden heart.</summary>
    public static void Peony(Tailor t)
    {
        var head = t.Mannequin.Head;
        // x and y span the plane of the flower across o. This works while o is not vertical.
        Vector3 centre = head.Skull(54, 26, 3.4f), o = Direction(54, 26), x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, o)), y = Vector3.Cross(o, x);
        var flower = t.Draft();
        // From the outer ring to the inner one the petals become fewer, shorter, higher and
        // lighter.
        foreach (var (count, reach, lift, tone) in (ReadOnlySpan<(int, float, float, float)>)[(7, 5.2f, .2f, .86f), (6, 3.8f, 1.1f, .96f), (5, 2.4f, 1.9f, 1.06f)])
            for (int i = 0; i < count; i++)
            {
                // Adding reach turns each ring by another part of a step (.2, .8 and .4), so
                // petals do not line up from ring to ring.
                float a = (i + reach) * MathF.Tau / count;
                var d = x * MathF.Cos(a) + y * MathF.Sin(a);
                var petal = t.Draft().Bead(Vector3.Zero, V(1.15f, .30f, 1.15f) * (reach * .52f * head.Unit), new(tone), 10);
                // The petal is flat in Y, and that axis is tipped towards the flower's middle, so
                // its outer end rises and the rings form a cup. Turning comes before moving, as it
                // was made at the origin.
                petal.Move(Matrix4x4.CreateFromQuaternion(Frame(Vector3.UnitY, Vector3.UnitZ, o - d * .45f, d))
                    * Matrix4x4.CreateTranslation(centre + (d * (reach * .55f) + o * lift) * head.Unit));
                flower.Append(petal);
            }
        OnHead(t, flower.Each((ref v) => v.Paint = Paint.Main));
        // The heart lies 2.4 units out, above the innermost ring's 1.9.
        OnHead(t, t.Draft().Bead(centre + o * (2.4f * head.Unit), new(1.0f * head.Unit), Palette.Gold));
        OnHead(t, Leaf(t, centre + (x * -2 - y * 3) * head.Unit, -y * .6f - x, o, 4.2f * head.Unit, 1).Each((ref v) => v.Paint = Paint.Second));
    }

    /// <summary>
    /// Both halves start at the same point in the middle, so they join, and thin out from .62 units
    /// to .10 at the corners of the mouth.
    /// </summary>
    public static void Moustache(Tailor t)
    {
        var head = t.Mannequin.Head;
        var beard = t.Draft();
        foreach (float x in (float[])[1, -1])
            beard.Tube([head.Face(0, 5.75f, .25f), head.Face(x * 1.2f, 5.95f, .45f), head.Face(x * 2.5f, 5.35f, .40f), head.Face(x * 3.7f, 4.55f, .20f)],
                s => head.Unit * Lerp(.62f, .10f, MathF.Pow(s, 1.6f)), Vector3.One, 7, 9, .8f);
        OnHead(t, beard.Each((ref v) => v.Paint = Paint.Main));
    }

    /// <summary>A moustache and a goatee that ends in a point.</summary>
    public static void Beard(Tailor t)
    {
        Moustache(t);
        var head = t.Mannequin.Head;
        var beard = t.Draft();
        // The goatee swells from 1.9 to 2.7 units over its first quarter, then narrows to .12.
        // Both formulas give 2.7 at s = .25, so there is no step.
        beard.Tube([head.Face(0, 2.6f, -.4f), head.At(0, .6f, 9.6f), head.At(0, -2.2f, 9.9f), head.At(0, -5.6f, 9.2f)],
            s => head.Unit * (s < .25f ? Lerp(1.9f, 2.7f, s * 4) : Lerp(2.7f, .12f, MathF.Pow((s - .25f) / .75f, 1.3f))), Vector3.One, 10, 12, .62f);
        // Thin strands in front of the goatee; .5 and -.45 differ so that they are not quite
        // symmetrical.
        foreach (float x in (float[])[.5f, -.45f])
            beard.Tube([head.At(x * 1.2f, .9f, 11.0f), head.At(x * 1.1f, -1.6f, 11.2f), head.At(x * .5f, -4.2f, 10.1f)], .10f * head.Unit, new(.76f), 4, 6);
        OnHead(t, beard.Each((ref v) => v.Paint = Paint.Main));
    }

    /// <summary>
    /// Gives the whole draft to the head joint alone, so it moves stiffly with the head. With hides
    /// it becomes cloth, as for the crowns of hats, otherwise a trimming on that joint. Paint has
    /// to be set before this call.
    /// </summary>
    static void OnHead(Tailor t, Draft draft, bool hides = false)
    {
        draft.Bind(t.Joints.Head.Index);
        if (hides)
            t.Cloth(draft);
        else
            t.Trim(Stuff.Cloth, draft, t.Joints.Head);
    }
}
