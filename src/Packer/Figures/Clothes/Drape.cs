using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>
/// The long lower part of a skirt, a gown or an apron: rings around both legs, far cheaper than a field.
/// It hangs on joints that follow the legs but keep a lap's shape.
/// </summary>
public sealed class Drape
{
    const float AxisZ = -.006f;

    readonly Mannequin mannequin;
    readonly Measures m;
    readonly Curve width, depth, forward;

    /// <param name="stations">By height, the lowest first.</param>
    public Drape(Mannequin mannequin, params Station[] stations)
    {
        (this.mannequin, m) = (mannequin, mannequin.Measures);
        (Bottom, Top) = (stations[0].At, stations[^1].At);
        width = new([.. stations.Select(s => (s.At, s.Width))]);
        depth = new([.. stations.Select(s => (s.At, s.Depth))]);
        forward = new([.. stations.Select(s => (s.At, s.Forward))]);
    }

    public float Top { get; }
    public float Bottom { get; }
    /// <summary>The angles that it covers; an apron is only the front.</summary>
    public float From { get; init; } = -180;
    public float To { get; init; } = 180;
    public int Pleats { get; init; }
    public float PleatDepth { get; init; }
    /// <summary>Whether it lies on the thighs of who sits, instead of going around them as a flat lap.</summary>
    public bool LiesOnThighs { get; init; }
    /// <summary>The garment that it grows out of: the first ring lies on it, with its weights, so that no gap opens between them.</summary>
    public Field? Starts { get; init; }

    float Phase(float angle) => angle / 360 * Pleats - MathF.Floor(angle / 360 * Pleats);

    /// <summary>The point at an angle (0 = front) and a height.</summary>
    public Vector3 At(float angle, float y)
    {
        float t = Clamp01((Top - y) / (Top - Bottom));
        var d = Direction(angle);
        float reach = 1 / MathF.Sqrt(Sq(d.X / width.At(y)) + Sq(d.Z / depth.At(y)));
        if (Pleats > 0)
        {
            // Soft knife pleats: a long rise and a short fall, deeper towards the hem.
            float phase = Phase(angle), zigzag = (phase < .72f ? phase / .72f : (1 - phase) / .28f) - .5f;
            reach *= 1 + zigzag * PleatDepth * Smooth(0, .5f, t);
        }
        var p = V(d.X * reach, y, AxisZ + d.Z * reach + forward.At(y));
        if (Starts == null || t >= .25f)
            return p;
        var onGarment = Starts.Meet(V(0, y, AxisZ) + d * .24f, -d, .24f) + d * .0010f;
        return Vector3.Lerp(onGarment, p, Smooth(.02f, .25f, t));
    }

    Vector3 Normal(float angle, float y)
    {
        var n = Vector3.Normalize(Vector3.Cross(At(angle + 1.5f, y) - At(angle - 1.5f, y),
            At(angle, MathF.Min(Top, y + .01f)) - At(angle, MathF.Max(Bottom, y - .01f))));
        return Vector3.Dot(n, Direction(angle)) < 0 ? -n : n;
    }

    public Surface On => (Vector3 p, out Vector3 n) =>
    {
        float y = Math.Clamp(p.Y, Bottom, Top), angle = Deg(MathF.Atan2(p.X, p.Z - AxisZ - forward.At(y)));
        n = Normal(angle, y);
        return At(angle, y);
    };

    public Weights Weigh(Vector3 p)
    {
        float hip = Smooth(m.Hip + .05f, m.Hip - .10f, p.Y - p.Z * .22f), knee = Smooth(m.Knee + .09f, m.Knee - .09f, p.Y);
        float left = Smooth(-.10f, .10f, p.X), own = Starts == null ? 1 : Smooth(.01f, .14f, (Top - p.Y) / (Top - Bottom));
        var weights = new Weights();
        if (hip < 1)
            weights.Add(mannequin.Weights.OnWaist(p), (1 - hip) * own);
        foreach (var joints in mannequin.Joints.Sides)
        {
            float share = hip * own * (joints.Side == Side.Left ? left : 1 - left);
            weights.Add((LiesOnThighs ? joints.Thigh : joints.Skirt).Index, share * (1 - knee));
            weights.Add((LiesOnThighs ? joints.Calf : joints.SkirtLow).Index, share * knee);
        }
        if (own < 1)
            weights.Add(mannequin.Weights.At(p), 1 - own);
        return weights;
    }

    public Draft Build(Tailor tailor, int rows, int columnsPerPleat = 6, int smoothColumns = 44, Paint paint = Paint.Main)
    {
        var draft = tailor.Draft();
        float share = (To - From) / 360;
        int columns = Pleats > 0 ? (int)(Pleats * share) * (draft.Coarse > 1.3f ? Math.Max(4, columnsPerPleat * 2 / 3) : columnsPerPleat)
            : draft.Steps((int)(smoothColumns * share), 10);
        return tailor.Cloth(draft.Grid(columns, draft.Steps(rows, 7), (a, t) =>
        {
            // The rows are closer where the hips bend the cloth.
            t = MathF.Pow(t, 1.4f);
            float angle = Lerp(From, To, a), y = Lerp(Top, Bottom, t), phase = Phase(angle);
            // The folds are drawn: a warm line in each valley, and a shade where a jacket hangs over the cloth.
            float valley = Pleats > 0 ? Smooth(.17f, .02f, MathF.Min(phase, 1 - phase)) * Smooth(.02f, .20f, t) : 0;
            float under = Starts == null ? Smooth(.20f, .02f, t) : 0;
            var tone = Vector3.Lerp(Vector3.One, V(.78f, .68f, .57f), MathF.Max(valley * .8f, under));
            return draft.Add(At(angle, y), Normal(angle, y), tone, paint, 1 - .35f * valley - .3f * under);
        }, flip: true).Bind(Weigh));
    }

    public Trimmings Trim(Tailor tailor) => new(tailor, On, Weigh);
}
