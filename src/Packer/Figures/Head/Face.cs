using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>
/// A face that can be drawn on: its features are thin coloured shells on the head. No texture, so they are always sharp,
/// and a node can move every edge.
/// </summary>
public sealed class Face
{
    public static readonly Vector3 Ink = Hex("241620"), Line = Hex("C98563");

    public Face(HeadShape head, Joints joints)
    {
        (Head, Joints) = (head, joints);
        Style = joints.Measures.Female ? FaceStyle.Woman : FaceStyle.Man;
        PlaceJoints();
    }

    public HeadShape Head { get; }
    public Joints Joints { get; }
    /// <summary>The sex's own face, by which the joints lie; pieces may be drawn in another style.</summary>
    public FaceStyle Style { get; }

    void PlaceJoints()
    {
        Joints.Mouth.Rest = Joints.MouthLow.Rest = Head.Face(0, Style.MouthY);
        Joints.Nose.Rest = Head.Face(0, 7.6f);
        Joints.Jaw.Rest = Head.Face(0, 1.5f);
        foreach (var joints in Joints.Sides)
        {
            float x = joints.Side.Sign;
            joints.Eye.Rest = joints.Pupil.Rest = Head.Face(x * Style.EyeX, Style.EyeY);
            joints.UpperLid.Rest = Head.Face(x * Style.EyeX, Style.Upper(0));
            joints.LowerLid.Rest = Head.Face(x * Style.EyeX, Style.Lower(0));
            joints.Brow.Rest = Head.Face(x * Style.BrowX, Style.BrowY);
            joints.Cheek.Rest = Head.Face(x * 6.4f, 7.6f);
            joints.MouthEnd.Rest = Head.Face(x * Style.MouthWidth, Style.MouthY);
            joints.Ear.Rest = Head.At(x * 10.1f, 10.7f, -1.1f);
        }
    }

    /// <summary>How a pupil slides along the face for a step to the side and a step up; a straight way would sink into the head.</summary>
    public (Vector3 Across, Vector3 Up) Gaze(Side side)
    {
        float x = side.Sign * Style.EyeX, y = Style.EyeY;
        Vector3 across = Head.Face(x + 1, y) - Head.Face(x - 1, y), up = Head.Face(x, y + 1) - Head.Face(x, y - 1);
        return (across / across.X, up / up.Y);
    }

    /// <summary>Adds a point of a feature. Its lift is also its gloss: by that, the order of the layers holds from every side.</summary>
    public int Put(Draft draft, float x, float y, float lift, Vector3 colour, Weights weights, float alpha = 1, Paint paint = Paint.None)
    {
        var p = Head.Face(x, y, lift, out var n);
        int i = draft.Add(p, n, colour, paint, gloss: lift, alpha: alpha, line: 0);
        draft.Span[i].Weights = weights;
        return i;
    }

    /// <summary>A sheet whose edge is a curve: from far away it needs few columns.</summary>
    public static void Sheet(Draft draft, int columns, int rows, Func<float, float, int> at, bool flip = false)
    {
        if (draft.Coarse > 1.2f)
            (columns, rows) = (Math.Max(6, (int)(columns / draft.Coarse / 1.1f)), Math.Max(1, (int)MathF.Round(rows / draft.Coarse)));
        draft.Grid(columns, rows, at, flip);
    }

    /// <summary>A brush stroke, thickest in its middle, that hangs on one joint.</summary>
    public void Stroke(Draft draft, Joint joint, float thick, Vector3 colour, float alpha, int steps, params Vector2[] way)
    {
        var points = way.Select(p => V(p.X, p.Y, 0)).ToArray();
        // The brush always lies to the left of its way, so both sides of the face turn alike.
        Sheet(draft, steps, 1, (t, b) =>
        {
            var d = points.Heading(t);
            var p = points.Along(t) + V(-d.Y, d.X, 0) * ((b - .5f) * thick * MathF.Sqrt(MathF.Max(0, 1 - Sq(2 * t - 1))));
            return Put(draft, p.X, p.Y, .06f, colour, Weights.Of(joint.Index), alpha);
        });
    }
}
