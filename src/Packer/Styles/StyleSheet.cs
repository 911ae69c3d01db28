using System.Xml.Linq;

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

        // A node with a size of its own takes neither width nor height from its style.
        var hasSize = node.Settings.ContainsKey("size") || node.Settings.ContainsKey("box");
        foreach (var attribute in Chain(style).SelectMany(Settings))
        {
            var (setting, ground) = Node.Split(attribute.Name.LocalName, '.');
            if ((ground == "" || ground == node.Ground) && !(hasSize && setting is "width" or "height"))
                node.Settings.TryAdd(setting, new(attribute.Value, attribute, null));
        }

        if (HasLooks(style))
            node.Settings.TryAdd("look", new(NameOf(style), null, null));
    }

    public IEnumerable<PackedAsset> Pack(ValueReader reader) =>
        styles.Values.Where(HasLooks).Select(style => PackedAsset.Compress(AssetKind.Style, NameOf(style),
            StyleFormat.Write(Looks(style, reader.Faults).GroupBy(look => look.State)
                .Select(look => (look.Key, ReadMembers(look.Select(setting => setting.Setting), reader))))));

    /// <summary>What a style says about states. Its own picture is that of the normal state, to which the control returns.</summary>
    IEnumerable<(ControlState State, XAttribute Setting)> Looks(XElement style, FaultList faults)
    {
        foreach (var element in Chain(style))
        {
            if (element.Attribute("sprite") is { } sprite)
                yield return (ControlState.Normal, sprite);
            foreach (var look in element.Elements())
            {
                if (!Enum.TryParse<ControlState>(look.Name.LocalName, ignoreCase: true, out var state))
                    faults.Add(look, $"controls have no state \"{look.Name}\"");
                foreach (var setting in look.Attributes())
                    yield return (state, setting);
            }
        }
    }

    static IEnumerable<TemplateMember> ReadMembers(IEnumerable<XAttribute> settings, ValueReader reader)
    {
        var members = new Dictionary<string, TemplateMember>();
        foreach (var setting in settings)
        {
            var property = typeof(StateLook).GetProperties()
                .FirstOrDefault(member => member.Name.Equals(setting.Name.LocalName, StringComparison.OrdinalIgnoreCase));
            if (property is not null)
                members.TryAdd(property.Name, new(property.Name, reader.Read(new(setting.Value, setting, null), property.PropertyType)));
            else
                reader.Faults.Add(setting, $"the look of a state has no \"{setting.Name}\"");
        }
        return members.Values;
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

    /// <summary>The settings of a style, first those that hold on one ground only: color.paper="ink".</summary>
    static IEnumerable<XAttribute> Settings(XElement style) =>
        style.Attributes().Where(attribute => attribute.Name.LocalName is not ("name" or "base"))
            .OrderByDescending(attribute => attribute.Name.LocalName.Contains('.'));

    static string NameOf(XElement style) => $"{style.Name.LocalName}/{style.Attribute("name")?.Value ?? "default"}";
}
