using System.Globalization;
using System.Xml.Linq;
using Ginkgo;

namespace Packer;

/// <summary>Packs the materials of assets/materials: named colours and numbers, as shaders know them.</summary>
public sealed class MaterialPacker(string folder, FaultList faults)
{
    readonly XElement[] materials =
        [.. Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal).SelectMany(file => Source.Read(file, faults)?.Elements() ?? [])];

    public IEnumerable<string> Names => materials.Select(NameOf);

    public IEnumerable<PackedAsset> Pack(ValueReader reader) =>
        materials.Select(element => PackedAsset.Compress(AssetKind.Material, NameOf(element), Read(element, reader).Write()));

    static string NameOf(XElement element) => element.Attribute("name")?.Value ?? "";

    static Material Read(XElement element, ValueReader reader)
    {
        var material = new Material(NameOf(element)) { Pattern = element.Attribute("pattern")?.Value ?? "" };
        foreach (var attribute in element.Attributes().Where(attribute => attribute.Name.LocalName is not ("name" or "pattern")))
        {
            try
            {
                if (float.TryParse(attribute.Value, CultureInfo.InvariantCulture, out var number))
                    material.SetNumber(attribute.Name.LocalName, number);
                else
                    material.SetColor(attribute.Name.LocalName, reader.ReadColor(attribute.Value));
            }
            catch (FormatException exception)
            {
                reader.Faults.Add(attribute, exception.Message);
            }
        }
        return material;
    }
}
