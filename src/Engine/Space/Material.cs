using System.Numerics;

namespace Ginkgo;

/// <summary>How a surface looks: named colours and numbers, a pattern, a picture.</summary>
public sealed class Material(string name) : IAsset
{
    readonly Dictionary<string, Vector4> values = [];

    public string Name => name;

    /// <summary>A variant of the shader that draws a pattern: "STRIPES", "CHECK", "LEAVES".</summary>
    public string Pattern { get; set; } = "";

    public Texture? Texture { get; set; }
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
        var copy = new Material(name) { Pattern = Pattern, Texture = Texture, TextureOffset = TextureOffset };
        foreach (var (value, numbers) in values)
            copy.values[value] = numbers;
        return copy;
    }

    /// <summary>The material as it lies in archives; textures are given at run time.</summary>
    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Pattern);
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
        var material = new Material(entry.Name) { Pattern = reader.ReadString() };
        for (var count = reader.ReadByte(); count > 0; count--)
            material.Set(reader.ReadString(), ValueFormat.Read(reader) is Vector4 numbers ? numbers : default);
        return material;
    }
}
