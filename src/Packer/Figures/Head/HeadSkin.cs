using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Head;

/// <summary>The skin of the head: face, ears, eyelids, and the stroke that stands for the nose.</summary>
public sealed class HeadSkin(Face face, float coarse)
{
    readonly HeadShape head = face.Head;
    readonly Joints joints = face.Joints;

    public IEnumerable<Part> Build()
    {
        var skin = head.Skin(coarse).Bind(Weigh).Each((ref v) =>
        {
            var q = head.InUnits(v.Place);
            v.Light = 1 - .5f * Smooth(6.5f, 1, q.Y) * Smooth(8.5f, 2, q.Z); // under the jaw
        });
        skin.Drop(v => IsUnderHair(head.InUnits(v.Place)));
        var eyes = new Eyes(face, coarse);
        foreach (var side in Side.Both)
        {
            skin.Append(head.Ear(side, coarse).Bind(joints.Sides[side.Index].Ear.Index));
            skin.Append(eyes.Lids(side));
        }
        yield return new(Stuff.Skin, skin.Each((ref v) => v.Gloss = .24f)); // faces get a little more light than the rest
        yield return new(Stuff.Drawn, new Features(face, coarse).Nose());
    }

    /// <summary>Every hairdo covers crown and back.</summary>
    static bool IsUnderHair(Vector3 q) => q.Y > 24.8f || q.Y > 9 && q.Z < -3.5f;

    /// <summary>Jaw, cheeks and nose take the skin around them along, softly.</summary>
    Weights Weigh(Vector3 p)
    {
        var q = head.InUnits(p);
        float front = Smooth(0, 5, q.Z), jaw = Smooth(6, 1, q.Y) * Smooth(1, 7, q.Z);
        float cheek = .8f * front * MathF.Exp(-.5f * (Sq(MathF.Abs(q.X) - 6.4f) + Sq(q.Y - 7.4f)) / 4) * (1 - jaw);
        float nose = front * MathF.Exp(-.5f * (Sq(q.X) / 1.2f + Sq(q.Y - 7.6f) / 1.6f));
        var weights = new Weights();
        weights.Add(joints.Head.Index, MathF.Max(0, 1 - jaw - cheek - nose));
        weights.Add(joints.Jaw.Index, jaw);
        weights.Add(joints.Sides[Side.Of(p).Index].Cheek.Index, cheek);
        weights.Add(joints.Nose.Index, nose);
        return weights;
    }
}
