using System.Numerics;

namespace Ginkgo;

/// <summary>A picture on a page: where it lies there, how large it is by nature, and how it may be stretched.</summary>
/// <remarks>
/// A graphic's rectangle is the body of the picture. Shadows and rims reach beyond it by <see cref="Margin"/>;
/// where a picture doesn't fill its body, the margin is negative. All measures are design units.
/// </remarks>
public sealed class Sprite : IAsset
{
    readonly byte[] alphas = [];
    readonly int alphaColumns;

    /// <summary>A whole texture as a picture.</summary>
    public Sprite(string name, Texture texture) : this(name, texture, new(0, 0, texture.Width, texture.Height), new(texture.Width, texture.Height), default, default) { }

    public Sprite(string name, Texture texture, Rect area, Vector2 size, Borders margin, Borders slice)
    {
        (Name, Texture, Area, Size, Margin, Slice) = (name, texture, area, size, margin, slice);
        UvBottomLeft = new(area.X / texture.Width, area.Top / texture.Height);
        UvTopRight = new(area.Right / texture.Width, area.Y / texture.Height);
    }

    internal Sprite(string name, Texture texture, Rect area, Vector2 size, Borders margin, Borders slice, byte[] alphas, int alphaColumns)
        : this(name, texture, area, size, margin, slice) => (this.alphas, this.alphaColumns) = (alphas, alphaColumns);

    public string Name { get; }
    public Texture Texture { get; }

    /// <summary>Its place on the page in pixels, counted from the upper left corner.</summary>
    public Rect Area { get; }
    public Vector2 UvBottomLeft { get; }
    public Vector2 UvTopRight { get; }

    /// <summary>The natural size of the body.</summary>
    public Vector2 Size { get; }

    /// <summary>How far the picture reaches beyond the body.</summary>
    public Borders Margin { get; }

    /// <summary>The borders that keep their size when the picture is stretched, counted from the edges of the picture, not of the body.</summary>
    public Borders Slice { get; }

    public bool IsSliced => Slice != default;

    /// <summary>How much of the picture covers a point, from 0 to 1; (0, 0) is the body's lower left corner, (1, 1) its upper right one.</summary>
    public float AlphaAt(Vector2 place)
    {
        if (alphaColumns == 0)
            return 1;
        var rows = alphas.Length / alphaColumns;
        var column = Math.Clamp((int)(place.X * alphaColumns), 0, alphaColumns - 1);
        var row = Math.Clamp((int)((1 - place.Y) * rows), 0, rows - 1);
        return alphas[row * alphaColumns + column] / 255f;
    }
}
