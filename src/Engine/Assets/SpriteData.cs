using System.Numerics;

namespace Ginkgo;

/// <summary>What an archive says about a sprite; see there for the measures.</summary>
/// <param name="Page">The texture on which it lies.</param>
public sealed record SpriteData(string Page, Rect Area, Vector2 Size, Borders Margin = default, Borders Slice = default)
{
    /// <summary>How much of each cell of the body is covered, in rows from the top; empty where all of it is.</summary>
    public byte[] Alphas { get; init; } = [];

    public int AlphaColumns { get; init; }

    /// <summary>Whether nothing can be seen through any pixel of the body.</summary>
    public bool IsOpaque { get; init; }

    public void Write(BinaryWriter writer)
    {
        writer.Write(Page);
        foreach (var value in (ReadOnlySpan<float>)[Area.X, Area.Y, Area.Width, Area.Height, Size.X, Size.Y])
            writer.Write(value);
        foreach (var borders in (ReadOnlySpan<Borders>)[Margin, Slice])
        {
            foreach (var value in (ReadOnlySpan<float>)[borders.Left, borders.Top, borders.Right, borders.Bottom])
                writer.Write(value);
        }
        writer.Write(IsOpaque);
        writer.Write((byte)AlphaColumns);
        writer.Write((ushort)Alphas.Length);
        writer.Write(Alphas);
    }

    public static SpriteData Read(BinaryReader reader)
    {
        var page = reader.ReadString();
        var area = new Rect(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        var size = new Vector2(reader.ReadSingle(), reader.ReadSingle());
        var margin = ReadBorders();
        var slice = ReadBorders();
        var isOpaque = reader.ReadBoolean();
        var columns = reader.ReadByte();
        var alphas = reader.ReadBytes(reader.ReadUInt16());
        return new(page, area, size, margin, slice) { IsOpaque = isOpaque, Alphas = alphas, AlphaColumns = columns };

        Borders ReadBorders() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
    }
}
