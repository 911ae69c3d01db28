using System.Xml.Linq;

namespace Packer;

/// <summary>Packs the materials of assets/materials: named colours and numbers, as shaders know them, and pictures.</summary>
public sealed class MaterialPacker(string folder, FaultList faults)
{
    static readonly string[] ownAttributes = ["name", "pattern", "picture", "back", "count", "from"];

    readonly Row[] rows =
        [.. Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal)
            .SelectMany(file => Source.Read(file, faults)?.Elements() ?? [])
            .SelectMany(Row.WriteOut)];

    /// <summary>
    /// One material. An element with a "count" stands for as many,
    /// each with its number for "{n}", counted "from" 1 or another one.
    /// </summary>
    sealed record Row(XElement Element, int Number)
    {
        public string Name => this["name"];

        public string this[string attribute] => Element.Attribute(attribute) is { } found ? TextOf(found) : "";

        public string TextOf(XAttribute attribute) => attribute.Value.Replace("{n}", $"{Number}");

        public static IEnumerable<Row> WriteOut(XElement element) =>
            Enumerable.Range((int?)element.Attribute("from") ?? 1, (int?)element.Attribute("count") ?? 1)
                .Select(number => new Row(element, number));
    }

    public IEnumerable<string> Names => rows.Select(row => row.Name);

    /// <summary>Until everything is downloaded, nothing that is shown needs pictures on its surface.</summary>
    public IEnumerable<PackedAsset> Pack(ValueReader reader, bool isForBoot) => rows.Where(row => !isForBoot || row["picture"] == "")
        .Select(row => PackedAsset.Compress(AssetKind.Material, row.Name,
            Read(row, reader).Write(FindPicture(row, "picture", reader), FindPicture(row, "back", reader))));

    static string FindPicture(Row row, string attribute, ValueReader reader) =>
        row.Element.Attribute(attribute) is { } place
        && reader.Read(new(row.TextOf(place), place, null), typeof(Sprite)) is AssetLink picture
            ? picture.Path
            : "";

    static Material Read(Row row, ValueReader reader)
    {
        var material = new Material(row.Name) { Pattern = row["pattern"] };
        foreach (var attribute in row.Element.Attributes().Where(attribute => !ownAttributes.Contains(attribute.Name.LocalName)))
        {
            try
            {
                if (float.TryParse(attribute.Value, out var number))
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
