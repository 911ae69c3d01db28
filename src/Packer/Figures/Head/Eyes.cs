using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>Calm eyes: a large iris that nearly fills the opening, a warm trace of white, a lid that covers the upper rim.</summary>
public sealed class Eyes(Face face, float coarse)
{
    // What lies over what, in head units off the skin.
    const float White = .05f, Iris = .13f, Spark = .16f, Lid = .28f, Lash = .33f;

    /// <summary>The white of one eye, with its lashes and the fine lines around it.</summary>
    public Draft Eye(Side side, FaceStyle style)
    {
        var joints = face.Joints.Sides[side.Index];
        var draft = new Draft(coarse);
        bool flip = side == Side.Right;
        float X(float u) => side.Sign * (style.EyeX + u * style.EyeWidth);

        Face.Sheet(draft, 18, 6, (a, b) =>
        {
            float u = a * 2 - 1;
            var colour = Vector3.Lerp(Hex("FFF4E6"), Hex("D9B7A2"), Smooth(.45f, .95f, b));
            return face.Put(draft, X(u), Lerp(style.Lower(u), style.Upper(u), b), White, colour, Weights.Of(joints.Eye.Index), .92f);
        }, flip);

        // One shape, thin inside and thick outside; the wing lifts the outer corner.
        float tail = style.Wing ? .30f : 0;
        Face.Sheet(draft, 28, 2, (a, b) =>
        {
            float u = Lerp(-1.02f, 1 + tail, a), past = style.Wing ? Clamp01((u - 1) / tail) : 0;
            float thick = style.Lash * (.16f + .84f * Smooth(-1.02f, .1f, u)) * (u > 1 ? 1 - past : Lerp(1, .72f, Smooth(.55f, 1, u)));
            if (!style.Wing)
                thick *= 1 - .75f * Smooth(.55f, 1, u);
            float y = u > 1 ? style.Middle(1) + past * 1.25f : style.Upper(u);
            return face.Put(draft, X(u) + side.Sign * u * .25f * thick * b, y - .08f + thick * b, Lash, Face.Ink,
                WithLid(joints.UpperLid, joints.Eye, style.Open(u)));
        }, flip);

        float fold = style.Lash + (style.Lines ? 1.15f : 1);
        face.Stroke(draft, joints.Eye, .24f, Face.Line, .75f, 12,
            new(X(-.62f), style.Upper(-.62f) + fold - .35f), new(X(0), style.Upper(0) + fold - .20f), new(X(.68f), style.Upper(.68f) + fold - .45f));
        if (style.Lines)
            AddLines(draft, joints, style);
        return draft;
    }

    void AddLines(Draft draft, SideJoints joints, FaceStyle style)
    {
        float s = joints.Side.Sign;
        float X(float u) => s * (style.EyeX + u * style.EyeWidth);
        face.Stroke(draft, joints.Eye, .26f, Face.Line, .65f, 12,
            new(X(-.55f), style.Lower(-.5f) - .55f), new(X(.05f), style.Lower(0) - .85f), new(X(.7f), style.Lower(.6f) - .45f));
        face.Stroke(draft, joints.Eye, .26f, Face.Line, .7f, 4, new(s * 8.1f, 12.3f), new(s * 8.8f, 12.9f));
        face.Stroke(draft, joints.Eye, .26f, Face.Line, .7f, 4, new(s * 8.2f, 11.3f), new(s * 9.0f, 11.2f));
        face.Stroke(draft, joints.Cheek, .34f, Face.Line, .75f, 8, new(s * 2.2f, 6.9f), new(s * 3.6f, 5.6f), new(s * 3.8f, 4.0f));
    }

    /// <summary>The iris, dark above and light below, with two lights; both eyes have theirs on the same side.</summary>
    public Draft Pupil(Side side, FaceStyle style)
    {
        var draft = new Draft(coarse);
        var weights = Weights.Of(face.Joints.Sides[side.Index].Pupil.Index);
        var centre = new Vector2(side.Sign * (style.EyeX - .06f), style.EyeY - .12f);
        float[] rings = [0, .50f, .78f, 1], tones = [.55f, .55f, 1, .72f];
        draft.Grid(draft.Steps(26, 14), rings.Length - 1, (a, t) =>
        {
            int ring = (int)MathF.Round(t * (rings.Length - 1));
            var q = new Vector2(MathF.Cos(a * MathF.Tau), MathF.Sin(a * MathF.Tau)) * rings[ring];
            float tone = Lerp(1.15f, .38f, Smooth(-.95f, .15f, q.Y)) * tones[ring];
            var p = centre + q * style.Iris;
            return face.Put(draft, p.X, p.Y, Iris, new(tone), weights, paint: Paint.Main);
        }, flip: true, closed: true);

        void AddLight(Vector2 at, float radius, float alpha) => draft.Grid(14, 1, (a, r) =>
        {
            var p = centre + at + new Vector2(MathF.Cos(a * MathF.Tau), MathF.Sin(a * MathF.Tau)) * (radius * r);
            return face.Put(draft, p.X, p.Y, Spark, Vector3.One, weights, alpha);
        }, flip: true, closed: true);

        AddLight(new(-.46f, .42f), .50f, 1);
        AddLight(new(.52f, -.80f), .24f, .75f);
        return draft;
    }

    /// <summary>
    /// Patches of skin over the iris. Their edge hangs on the lid's joint while their far side stays: the joint only has to travel
    /// to the other lid, and the eye closes as a calm line.
    /// </summary>
    public Draft Lids(Side side)
    {
        var style = face.Style;
        var joints = face.Joints.Sides[side.Index];
        var draft = new Draft(coarse);
        float X(float u) => side.Sign * (style.EyeX + u * style.EyeWidth);
        float U(float a) => (a * 2 - 1) * 1.04f;

        Face.Sheet(draft, 20, 5, (a, b) => face.Put(draft, X(U(a)), style.Upper(U(a)) + b * 1.5f, Lerp(Lid, .02f, b * b * b * b), Vector3.One,
            WithLid(joints.UpperLid, joints.Eye, style.Open(U(a)) * (1 - b)), paint: Paint.Main), side == Side.Right);
        Face.Sheet(draft, 20, 5, (a, b) => face.Put(draft, X(U(a)), style.Lower(U(a)) - (1 - b) * 1.4f, Lerp(.02f, Lid, Smooth(0, .25f, b)),
            Vector3.One, WithLid(joints.LowerLid, joints.Eye, style.Open(U(a)) * b), paint: Paint.Main), side == Side.Right);
        return draft;
    }

    static Weights WithLid(Joint lid, Joint eye, float share)
    {
        var weights = new Weights();
        weights.Add(lid.Index, share);
        weights.Add(eye.Index, 1 - share);
        return weights;
    }
}
