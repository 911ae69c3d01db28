namespace Ginkgo;

/// <summary>An effect whose colours run from corner to corner.</summary>
public abstract class ColoredTextEffect<T>(T settings) : TextEffect<T>(settings) where T : struct
{
    public Color VertexTopLeft
    {
        get => Colors.TopLeft;
        set => Colors = Colors with { TopLeft = value };
    }

    public Color VertexTopRight
    {
        get => Colors.TopRight;
        set => Colors = Colors with { TopRight = value };
    }

    public Color VertexBottomLeft
    {
        get => Colors.BottomLeft;
        set => Colors = Colors with { BottomLeft = value };
    }

    public Color VertexBottomRight
    {
        get => Colors.BottomRight;
        set => Colors = Colors with { BottomRight = value };
    }

    protected abstract CornerColors Colors { get; set; }
}
