using Packer.Figures.Geometry;

namespace Packer.Figures.Clothes;

/// <summary>Lays cords, knots, folds and leaves on one surface of a garment, and lets them hang on the same joints.</summary>
public sealed class Trimmings(Tailor tailor, Surface on, Func<Vector3, Weights> weights)
{
    static readonly Vector3 fold = new(.62f, .58f, .56f);

    public Surface Surface => on;

    public void Cord(float radius, params Vector3[] way) => tailor.Trim(Stuff.Gold, tailor.Draft().Cord(on, radius, Palette.Gold, way), weights);

    /// <summary>A cord of cloth in one of the garment's colours.</summary>
    public void Cord(float radius, Paint paint, float tone, params Vector3[] way) =>
        tailor.Trim(Stuff.Cloth, tailor.Draft().Cord(on, radius, new(tone), way).Each((ref v) => v.Paint = paint), weights);

    /// <summary>A knotted button: a bead with a loop to each side.</summary>
    public void Knot(Vector3 at, Vector3 across, float size = 1, Vector3? bead = null)
    {
        var o = on(at, out var n);
        across = Vector3.Normalize(across - n * Vector3.Dot(across, n)) * size;
        var up = Vector3.Cross(n, across);
        var loops = tailor.Draft();
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
            loops.Cord(on, .0019f * size, Palette.Gold, o + across * (x * .003f), o + across * (x * .014f) + up * .0045f, o + across * (x * .021f),
                o + across * (x * .014f) - up * .0045f, o + across * (x * .003f));
        tailor.Trim(Stuff.Gold, loops, weights);
        tailor.Trim(bead == null ? Stuff.Gold : Stuff.Cloth, tailor.Draft().Bead(o + n * .003f, new(.0052f * size), bead ?? Palette.Gold, 8), weights);
    }

    public void Button(Vector3 at, float size, Vector3 colour, Stuff stuff = Stuff.Gold)
    {
        var p = on(at, out var n);
        tailor.Trim(stuff, tailor.Draft().Bead(p + n * .001f, new Vector3(size, size, size * .7f), colour, 8), weights);
    }

    /// <summary>A drawn fold, seam or crease. Folds are dark; <paramref name="paint"/> may make them light.</summary>
    public void Fold(float width, Vector3[] way, Paint paint = Paint.Main, Vector3? tone = null) =>
        tailor.Trim(Stuff.Cloth, tailor.Draft().Stroke(on, width, tone ?? (paint == Paint.Main ? fold : Vector3.One), way).Each((ref v) => v.Paint = paint), weights);

    /// <summary>The house's leaf in the garment's third colour.</summary>
    public void Leaf(Vector3 at, float size, float turn, float tone = 1) =>
        tailor.Trim(Stuff.Cloth, tailor.Draft().Leaf(on, at, size, turn, new(tone)).Each((ref v) => v.Paint = Paint.Third), weights);
}
