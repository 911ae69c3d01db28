/*
 * Flattens a tree of nodes into a list of records that name their parents by index, and packs that
 * list and the clips of the nodes as assets. Compile walks the tree twice in the same order:
 * Number gives out the places, then Add reads the members, works out each rectangle from that of
 * the parent and appends the record. A node's number in places is therefore also its index in
 * compiled, and both links and PlaceOf rest on that. Faults and words gather in the reader on the
 * way.
 */
using System.Xml.Linq;

namespace Packer;

/// <summary>Turns a tree of nodes into the form in which a template lies in its archive.</summary>
public sealed class TemplateCompiler
{
    /// <summary>Attributes that speak of the node itself, besides its placement.</summary>
    static readonly HashSet<string> ofNodes =
        new(["name", "hidden", "when", "template", "look", "space", "ground", "words"], StringComparer.OrdinalIgnoreCase);

    readonly string path;
    readonly ValueReader reader;
    readonly PictureTable pictures;
    /// <summary>
    /// Number fills this completely before Add turns the first reference into a link.
    /// </summary>
    readonly Dictionary<Node, int> places = [];
    readonly List<TemplateNode> compiled = [];

    TemplateCompiler(string path, ValueReader reader, PictureTable pictures)
    {
        this.path = path;
        this.reader = reader;
        this.pictures = pictures;
    }

    /// <summary>Gives the template and its clips.</summary>
    public static IEnumerable<PackedAsset> Compile(string path, Node root, ValueReader reader, PictureTable pictures)
    {
        var compiler = new TemplateCompiler(path, reader, pictures);
        compiler.Number(root);
        compiler.Add(root, parent: -1, Placement.Design, isFlat: true);
        // The template is written at once, but the clips only while the caller enumerates the
        // result. By then compiled is full, which PlaceOf needs.
        return compiler.places.Keys.SelectMany(compiler.CompileClips)
            .Prepend(PackedAsset.Compress(AssetKind.Template, path, TemplateFormat.Write(compiler.compiled)));
    }

    /// <summary>Gives every node its place first, since components refer to nodes that come later.</summary>
    void Number(Node node)
    {
        // Count is read before the node is entered, so the root gets 0 and its first child 1.
        places[node] = places.Count;
        // Clips need a component that plays them. The Animator goes to the end, so that the
        // indexes of the other components stay as they are, and it must be there before links are
        // made from those indexes.
        if (node.Clips.Count > 0 && !node.Components.Exists(PlaysClips))
            node.Components.Add(new(typeof(Animator), node.Clips[0].Element, []));
        foreach (var child in node.Children)
            Number(child);
    }

    void Add(Node node, int parent, Vector2 parentSize, bool isFlat)
    {
        // Only "3d" leaves the flat layout; a node that says nothing goes on as its parent does.
        isFlat = node.Settings.Text("space") is { } space ? space != "3d" : isFlat;
        // Members are read before the placement, because a sprite among them gives the node its
        // natural size.
        var components = node.Components
            .Select(component => new TemplateComponent(component.Type.FullName!, ReadMembers(node, component))).ToList();
        CheckNames(node);

        var placement = new Placement(node.Settings, parentSize, NaturalSize(components), reader);
        // The transform must be at index 0: PlaceOf reads it there, and ToLink adds 1 to a
        // component's index because of it. ToRect also sets placement.Size, so it has to run
        // before the children are given that size; ToSpace leaves the design size.
        components.Insert(0, isFlat
            ? new(nameof(RectTransform), placement.ToRect())
            : new(nameof(Transform), placement.ToSpace()));
        var place = compiled.Count;
        compiled.Add(new(node.Name, parent, node.Settings.Text("hidden") == "true", isFlat ? Layers.UI : Layers.Default, components));
        foreach (var child in node.Children)
            Add(child, place, placement.Size, isFlat);
    }

    /// <summary>What is said at the component itself, and by its node about members that this component is the first to have.</summary>
    List<TemplateMember> ReadMembers(Node node, NodeComponent component)
    {
        var settings = new Dictionary<ComponentMember, Setting>();
        foreach (var (name, setting) in component.Settings)
        {
            if (FindMember(component, name) is { } member)
                settings[member] = setting;
            else
                reader.Faults.Add(setting.Place ?? (XObject)component.Place, $"{component.Type.Name} has no \"{name}\"");
        }
        // The node's settings are entered after the component's own, so they win where both give
        // the same member.
        foreach (var (name, setting) in node.Settings)
        {
            // If two components both have a "color", the node's "color" goes to the first in the
            // list alone; the second can only get one in its own "add".
            if (IsForComponents(node, name) && node.Components.Find(other => FindMember(other, name) != null) == component)
                settings[FindMember(component, name)!] = setting;
        }

        var members = settings.Select(setting => new TemplateMember(setting.Key.Name, Read(setting.Value, setting.Key.Type))).ToList();
        if (PlaysClips(component) && node.Clips.Count > 0)
            members.AddRange(NameClips(node));

        // Each option is noted as a text of its own: "Easy|Hard" gives two entries, both with the
        // place and root of the whole setting.
        var options = settings.Where(setting => setting.Key.Name == nameof(Dropdown.Options));
        reader.Words.AddRange(options.SelectMany(setting => setting.Value.Words.Select(word => setting.Value with { Text = word })));
        if (!component.Type.IsAssignableTo(typeof(Text)))
            return members;
        // Sample words are marked in the template and not noted in the reader's list.
        if (node.HasSampleWords)
            members.Add(new(nameof(Text.IsSample), true));
        else
            reader.Words.AddRange(settings.Where(setting => setting.Key.Name == nameof(Text.Content)).Select(setting => setting.Value));
        return members;
    }

    static bool PlaysClips(NodeComponent component) => component.Type.IsAssignableTo(typeof(ClipPlayer));

    IEnumerable<TemplateMember> NameClips(Node node)
    {
        var clips = node.Clips.Select(clip => new AssetLink(AssetKind.Clip, PathOf(node, clip.Element))).ToArray();
        yield return new(nameof(ClipPlayer.Clips), clips);
        // Without an opening clip, Find gives a default pair whose Element is null, and no Opening
        // is written. Of several, the first counts.
        if (node.Clips.Find(clip => clip.Element.Attribute("opening")?.Value == "true").Element is { } opening)
            yield return new(nameof(Animator.Opening), opening.Attribute("name")?.Value);
    }

    /// <summary>
    /// Uses the same PathOf as NameClips, or the links would miss their clips. A clip "open" on the
    /// root of "shop/Main" lies at "shop/Main/open", one on node 3 at "shop/Main/3/open".
    /// </summary>
    IEnumerable<PackedAsset> CompileClips(Node node) => node.Clips.Select(clip =>
        PackedAsset.Compress(AssetKind.Clip, PathOf(node, clip.Element),
            new ClipCompiler(node, clip.Scope, PlaceOf, reader).Compile(clip.Element).Write()));

    /// <summary>The clips of a template lie below it, those of its nodes by their numbers.</summary>
    string PathOf(Node node, XElement clip) => places[node] == 0
        ? $"{path}/{clip.Attribute("name")?.Value}"
        : $"{path}/{places[node]}/{clip.Attribute("name")?.Value}";

    /// <summary>
    /// Gives the anchored position that Add worked out. Nodes in space have no such member and
    /// yield zero.
    /// </summary>
    Vector3 PlaceOf(Node node)
    {
        var transform = compiled[places[node]].Components[0];
        var position = transform.Members.FirstOrDefault(member => member.Name == nameof(RectTransform.AnchoredPosition3D));
        return position?.Value is Vector3 place ? place : Vector3.Zero;
    }

    void CheckNames(Node node)
    {
        foreach (var (name, setting) in node.Settings)
        {
            // A setting that no component takes would otherwise vanish silently, so it is noted as
            // a fault.
            if (IsForComponents(node, name) && !node.Components.Exists(component => FindMember(component, name) != null))
                reader.Faults.Add(setting.Place ?? (XObject)node.Place, $"<{node.Place.Name.LocalName}> has no \"{name}\"");
        }
    }

    static bool IsForComponents(Node node, string name) =>
        !node.Used.Contains(name) && !ofNodes.Contains(name) && !Placement.Names.Contains(name);

    static ComponentMember? FindMember(NodeComponent component, string name) =>
        ComponentType.Of(component.Type).Members.FirstOrDefault(member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// References become numbers only here, where places is complete; in lists this reaches the
    /// items themselves, but not lists inside them.
    /// </summary>
    object? Read(Setting setting, Type type) => reader.Read(setting, type) switch
    {
        NodeReference reference => reference.ToLink(places),
        object?[] list => list.Select(item => item is NodeReference reference ? reference.ToLink(places) : item).ToArray(),
        var value => value,
    };

    /// <summary>A picture is as large as it was drawn, unless somebody says otherwise.</summary>
    Vector2? NaturalSize(IEnumerable<TemplateComponent> components) =>
        components.SelectMany(component => component.Members).Select(member => member.Value).OfType<AssetLink>()
            .Where(link => link.Kind == AssetKind.Sprite).Select(link => pictures.Find(link.Path)?.Size).FirstOrDefault();
}
