using System.Numerics;
using System.Xml.Linq;
using Ginkgo;

namespace Packer;

/// <summary>Packs the materials of assets/materials: named colours and numbers, as shaders know them.</summary>
public static class MaterialPacker
{
    public static IEnumerable<PackedAsset> Pack(string folder, ValueReader reader)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal))
        {
            foreach (var element in Source.Read(file, reader.Faults)?.Elements() ?? [])
                yield return PackedAsset.Compress(AssetKind.Material, element.Attribute("name")?.Value ?? "", Write(element, reader));
        }
    }

    static byte[] Write(XElement element, ValueReader reader)
    {
        var material = new Material("") { Pattern = element.Attribute("pattern")?.Value ?? "" };
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is "name" or "pattern")
                continue;
            try
            {
                material.Set(attribute.Name.LocalName, ReadValue(attribute.Value, reader));
            }
            catch (FormatException exception)
            {
                reader.Faults.Add(attribute, exception.Message);
            }
        }
        return material.Write();
    }

    static Vector4 ReadValue(string text, ValueReader reader) =>
        float.TryParse(text, out var number) ? new(number, 0, 0, 0) : reader.ReadColor(text) is var color ? new(color.R, color.G, color.B, color.A) : default;
}
