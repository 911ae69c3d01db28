using Packer.Figures.Geometry;
using Packer.Figures.Head;

namespace Packer.Figures.Body;

/// <summary>One sex's body with all that anything made for it asks: shape, joints, weights, chart.</summary>
public sealed class Mannequin
{
    public Mannequin(Measures measures)
    {
        Measures = measures;
        Skeleton = new(measures);
        Shape = new(Skeleton);
        Weights = new(Shape);
        Head = new(measures);
        Face = new(Head, Skeleton);
        NeckLine = new(Shape);
        Chart = new(Shape, Head);
    }

    public Measures Measures { get; }
    public Skeleton Skeleton { get; }
    public BodyShape Shape { get; }
    public BodyWeights Weights { get; }
    public HeadShape Head { get; }
    public Face Face { get; }
    public NeckLine NeckLine { get; }
    public Chart Chart { get; }

    public IEnumerable<Part> Skin(float coarse) =>
        [new(Stuff.Skin, new BodySkin(Shape, Weights, Head.Distance, coarse).Build()), .. new HeadSkin(Face, coarse).Build()];
}
