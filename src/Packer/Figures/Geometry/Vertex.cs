namespace Packer.Figures.Geometry;

/// <summary>One corner of a surface, with all that light and movement need to know there.</summary>
public struct Vertex
{
    public Vector3 Place, Normal, Colour;
    public Vector2 Picture;
    public float Alpha;
    /// <summary>The share of open sky: 0 in a deep fold.</summary>
    public float Light;
    public float Gloss;
    /// <summary>How wide the outline is here; 0 marks what is drawn on a surface and has none.</summary>
    public float Line;
    public Paint Paint;
    public Weights Weights;
}
