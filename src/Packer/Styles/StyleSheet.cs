using System.Xml.Linq;
using Ginkgo;

namespace Packer;

/// <summary>What assets/styles says: named colours and numbers, the looks of every control, and what the controls are made of.</summary>
public sealed class StyleSheet
{
    readonly Dictionary<string, string> values = [];
    readonly Dictionary<(string Tag, string Name), XElement> styles = [];
    readonly Dictionary<string, Pattern> controls = [];

    public StyleSheet(string folder, FaultList faults)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal))
        {
            foreach (var element in Source.Read(file, faults)?.Elements() ?? [])
                Read(element, faults);
        }
        foreach (var (key, style) in styles)
        {
            if (style.Attribute("base") is { } below && !styles.ContainsKey((key.Tag, below.Value)))
                faults.Add(below, $"there is no style \"{below.Value}\" for <{key.Tag}>");
        }
    }

    public IReadOnlyDictionary<string, Pattern> Controls => controls;

    /// <summary>Names of colours and numbers, as texts.</summary>
    public IReadOnlyDictionary<string, string> Values => values;

    /// <summary>The styles that tell how states of a control look: these become assets.</summary>
    public IEnumerable<string> Names => styles.Values.Where(HasLooks).Select(NameOf);

    /// <summary>Adds what the style of a node says and the node itself doesn't.</summary>
    public void Apply(string tag, Node node, FaultList faults)
    {
        // Plain nodes have no looks, and to templates "style" is a parameter like others.
        if (tag is "node" or "use")
            return;
        var name = node.Settings.Text("style") ?? "";
        node.Used.Add("style");
        if (!styles.TryGetValue((tag, name), out var style))
        {
            if (name != "")
                faults.Add(node.Settings["style"].Place ?? (XObject)node.Place, $"there is no style \"{name}\" for <{tag}>");
            return;
        }
        foreach (var attribute in Chain(style).SelectMany(element => element.Attributes()).Where(IsSetting))
            node.Settings.TryAdd(attribute.Name.LocalName, new(attribute.Value, attribute, null));
        if (HasLooks(style))
            node.Settings.TryAdd("look", new(NameOf(style), null, null));
    }

    public IEnumerable<PackedAsset> Pack(ValueReader reader) =>
        styles.Values.Where(HasLooks).Select(style => PackedAsset.Compress(AssetKind.Style, NameOf(style),
            StyleFormat.Write(Chain(style).SelectMany(element => element.Elements()).GroupBy(look => look.Name.LocalName).Select(look => ReadLook(look, reader)))));

    static (ControlState State, IEnumerable<TemplateMember> Members) ReadLook(IGrouping<string, XElement> look, ValueReader reader)
    {
        if (!Enum.TryParse<ControlState>(look.Key, ignoreCase: true, out var state))
            reader.Faults.Add(look.First(), $"controls have no state \"{look.Key}\"");
        var members = new Dictionary<string, TemplateMember>();
        foreach (var attribute in look.SelectMany(element => element.Attributes()))
        {
            if (typeof(StateLook).GetProperties().FirstOrDefault(member => member.Name.Equals(attribute.Name.LocalName, StringComparison.OrdinalIgnoreCase)) is { } property)
                members.TryAdd(property.Name, new(property.Name, reader.Read(new(attribute.Value, attribute, null), property.PropertyType)));
            else
                reader.Faults.Add(attribute, $"the look of a state has no \"{attribute.Name}\"");
        }
        return (state, members.Values);
    }

    void Read(XElement element, FaultList faults)
    {
        var (tag, name) = (element.Name.LocalName, element.Attribute("name")?.Value ?? "");
        var isNew = tag switch
        {
            "color" or "number" => values.TryAdd(name, element.Attribute("value")?.Value ?? ""),
            "control" => controls.TryAdd(name, new(name, element)),
            _ => styles.TryAdd((tag, name), element),
        };
        if (!isNew)
            faults.Add(element, $"there is already a <{tag}> \"{name}\"");
    }

    bool HasLooks(XElement style) => Chain(style).Any(element => element.HasElements);

    /// <summary>A style, what it builds on, and at last the look that its control has without a style: what comes first wins.</summary>
    List<XElement> Chain(XElement style)
    {
        var chain = new List<XElement>();
        for (var at = style; at != null && !chain.Contains(at);)
        {
            chain.Add(at);
            at = styles.GetValueOrDefault((at.Name.LocalName, at.Attribute("base")?.Value ?? ""));
        }
        return chain;
    }

    static bool IsSetting(XAttribute attribute) => attribute.Name.LocalName is not ("name" or "base");

    static string NameOf(XElement style) => $"{style.Name.LocalName}/{style.Attribute("name")?.Value ?? "default"}";
}
