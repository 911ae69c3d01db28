using Packer.Figures.Geometry;
using Packer.Figures.Head;

namespace Packer.Figures.Body;

/// <summary>One sex's body with all that anything made for it asks: shape, joints, weights, chart.</summary>
public sealed class Mannequin
{
    /// <summary>The lightest skin of the house. Everybody's own colour is a factor on it.</summary>
    static readonly Vector3 skinTone = Numbers.Hex("FAE4CF");

    public Mannequin(Measures measures)
    {
        Measures = measures;
        Joints = new(measures);
        Shape = new(Joints);
        Weights = new(Shape);
        Head = new(measures);
        Face = new(Head, Joints);
        NeckLine = new(Shape);
        Chart = new(Shape, Head);
    }

    public Measures Measures { get; }
    public Joints Joints { get; }
    public BodyShape Shape { get; }
    public BodyWeights Weights { get; }
    public HeadShape Head { get; }
    public Face Face { get; }
    public NeckLine NeckLine { get; }
    public Chart Chart { get; }

    public IEnumerable<Part> Skin(float coarse)
    {
        Part[] parts = [new(Stuff.Skin, new BodySkin(Shape, Weights, Head.Distance, coarse).Build()), .. new HeadSkin(Face, coarse).Build()];
        foreach (var part in parts.Where(part => part.Stuff == Stuff.Skin))
            part.Draft.Each((ref v) => v.Colour *= skinTone);
        return parts;
    }
}
