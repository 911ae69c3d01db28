using System.Numerics;

namespace Ginkgo;

/// <summary>How a surface looks: named colours and numbers, a pattern, a picture.</summary>
public sealed class Material(string name) : IAsset
{
    readonly Dictionary<string, Vector4> values = [];

    public string Name => name;

    /// <summary>A variant of the shader that draws a pattern: "STRIPES", "CHECK", "LEAVES".</summary>
    public string Pattern { get; set; } = "";

    /// <summary>Shown by those parts of a mesh that are pictures.</summary>
    public Sprite? Picture { get; set; }

    /// <summary>Shown by them from behind, if that is another picture.</summary>
    public Sprite? Back { get; set; }

    /// <summary>How far the picture has moved across the surface; 1 is its whole size.</summary>
    public Vector2 TextureOffset { get; set; }

    public bool Has(string value) => values.ContainsKey(value);

    public Vector4 Get(string value, Vector4 otherwise = default) => values.GetValueOrDefault(value, otherwise);

    public void Set(string value, Vector4 numbers) => values[value] = numbers;

    public Color GetColor(string value) => Get(value, Vector4.One) is var c ? new(c.X, c.Y, c.Z, c.W) : default;

    public void SetColor(string value, Color color) => values[value] = new(color.R, color.G, color.B, color.A);

    public float GetNumber(string value) => Get(value).X;

    public void SetNumber(string value, float number) => values[value] = new(number, 0, 0, 0);

    /// <summary>A copy of one's own, whose changes nobody else sees.</summary>
    public Material Clone()
    {
        var copy = new Material(name) { Pattern = Pattern, Picture = Picture, Back = Back, TextureOffset = TextureOffset };
        foreach (var (value, numbers) in values)
            copy.values[value] = numbers;
        return copy;
    }

    /// <summary>The material as it lies in archives; there, its pictures are names.</summary>
    public byte[] Write(string picture = "", string back = "")
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Pattern);
        writer.Write(picture);
        writer.Write(back);
        writer.Write((byte)values.Count);
        foreach (var (value, numbers) in values)
        {
            writer.Write(value);
            ValueFormat.Write(writer, numbers);
        }
        return stream.ToArray();
    }

    internal static Material Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.Open(entry));
        var material = new Material(entry.Name) { Pattern = reader.ReadString(), Picture = ReadPicture(), Back = ReadPicture() };
        for (var count = reader.ReadByte(); count > 0; count--)
            material.Set(reader.ReadString(), ValueFormat.Read(reader) is Vector4 numbers ? numbers : default);
        return material;

        Sprite? ReadPicture() => reader.ReadString() is { Length: > 0 } picture ? ArchiveTable.Find<Sprite>(picture) : null;
    }
}
