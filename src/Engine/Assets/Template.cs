namespace Ginkgo;

/// <summary>A tree of objects that an archive describes, and of which the game makes as many living copies as it likes.</summary>
public sealed class Template : IAsset
{
    readonly Archive archive;
    readonly Lazy<TemplateBuilder> built;

    /// <summary>The description that it is built from, until it is built.</summary>
    TemplateNode[] nodes;

    Template(string name, Archive archive, TemplateNode[] nodes)
    {
        Name = name;
        this.archive = archive;
        this.nodes = nodes;
        built = new(Build);
    }

    public string Name { get; }

    /// <summary>The sleeping tree from which the copies are made.</summary>
    public SceneObject Source => built.Value.Root;

    /// <summary>Makes a living copy.</summary>
    public SceneObject Create(Transform? parent = null)
    {
        var copy = Source.Clone(parent);
        if (copy.Transform is RectTransform { Canvas: null })
            copy.AddComponent<LoneSheet>();
        return copy;
    }

    /// <summary>Reads the assets that it is built with, so that nobody waits for them later. Any thread may do that.</summary>
    public IAsset[] ReadAssets() =>
        [.. nodes.SelectMany(node => node.Components)
            .SelectMany(component => component.Members)
            .SelectMany(member => LinksIn(member.Value))
            .Select(archive.Find).OfType<IAsset>()];

    static IEnumerable<AssetLink> LinksIn(object? value) => value switch
    {
        AssetLink link => [link],
        object?[] parts => parts.SelectMany(LinksIn),
        _ => [],
    };

    TemplateBuilder Build()
    {
        var builder = new TemplateBuilder(Name, archive, nodes);
        nodes = [];
        return builder;
    }

    internal static Template Read(Archive archive, ArchiveEntry entry) =>
        new(entry.Name, archive, TemplateFormat.Read(archive.Open(entry)));
}
