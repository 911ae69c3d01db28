using System.Numerics;

namespace Ginkgo;

/// <summary>A picture on a page: where it lies there, how large it is by nature, and how it may be stretched.</summary>
/// <remarks>
/// A graphic's rectangle is the body of the picture. Shadows and rims reach beyond it by <see cref="Margin"/>;
/// where a picture doesn't fill its body, the margin is negative. All measures are design units.
/// </remarks>
public sealed class Sprite : IAsset
{
    readonly SpriteData data;

    /// <summary>A whole texture as a picture.</summary>
    public Sprite(string name, Texture texture)
        : this(name, texture, new SpriteData("", new(0, 0, texture.Width, texture.Height), new(texture.Width, texture.Height))) { }

    public Sprite(string name, Texture texture, SpriteData data)
    {
        Name = name;
        Texture = texture;
        this.data = data;
        UvBottomLeft = new(data.Area.X / texture.Width, data.Area.Top / texture.Height);
        UvTopRight = new(data.Area.Right / texture.Width, data.Area.Y / texture.Height);
    }

    public string Name { get; }
    public Texture Texture { get; }

    /// <summary>Its place on the page in pixels, counted from the upper left corner.</summary>
    public Rect Area => data.Area;
    public Vector2 UvBottomLeft { get; }
    public Vector2 UvTopRight { get; }

    /// <summary>The natural size of the body.</summary>
    public Vector2 Size => data.Size;

    /// <summary>How far the picture reaches beyond the body.</summary>
    public Borders Margin => data.Margin;

    /// <summary>Where a body's own places lie on the page: the place's x and y times the second pair, plus the first.</summary>
    internal Vector4 PlaceOnPage
    {
        get
        {
            var low = new Vector2(-Margin.Left, -Margin.Bottom) / Size;
            var share = (UvTopRight - UvBottomLeft) / (Vector2.One + new Vector2(Margin.Width, Margin.Height) / Size);
            return new(UvBottomLeft - low * share, share.X, share.Y);
        }
    }

    /// <summary>The borders that keep their size when the picture is stretched, counted from its edges, not from the body's.</summary>
    public Borders Slice => data.Slice;

    /// <summary>Whether one sees nothing of what lies behind it.</summary>
    public bool IsOpaque => data.IsOpaque;

    public bool IsSliced => Slice != default;

    internal static Sprite Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.Open(entry));
        var data = SpriteData.Read(reader);
        // A picture's second name may lie in another archive than its page.
        var page = archive.Find(new(AssetKind.Texture, data.Page)) as Texture2D
            ?? throw new InvalidDataException($"its page \"{data.Page}\" is missing");
        return new(entry.Name, page, data);
    }

    /// <summary>The picture by itself, without the rest of its page.</summary>
    public Pixels ReadPixels()
    {
        var page = new Pixels(Texture.Width, Texture.Height, ((Texture2D)Texture).Read());
        return page.Cut((int)Area.X, (int)Area.Y, (int)Area.Width, (int)Area.Height);
    }

    /// <summary>
    /// How much of the picture covers a point, from 0 to 1;
    /// (0, 0) is the body's lower left corner, (1, 1) its upper right one.
    /// </summary>
    public float AlphaAt(Vector2 place)
    {
        var (alphas, columns) = (data.Alphas, data.AlphaColumns);
        if (columns == 0)
            return 1;
        var rows = alphas.Length / columns;
        var column = Math.Clamp((int)(place.X * columns), 0, columns - 1);
        var row = Math.Clamp((int)((1 - place.Y) * rows), 0, rows - 1);
        return alphas[row * columns + column] / 255f;
    }
}
