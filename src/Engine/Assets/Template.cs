namespace Ginkgo;

/// <summary>A tree of objects that an archive describes, and of which the game makes as many living copies as it likes.</summary>
public sealed class Template : IAsset
{
    readonly Lazy<TemplateBuilder> built;

    Template(string name, Archive archive, TemplateNode[] nodes)
    {
        Name = name;
        built = new(() => new(name, archive, nodes));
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

    internal static Template Read(Archive archive, ArchiveEntry entry) => new(entry.Name, archive, TemplateFormat.Read(archive.Open(entry)));
}
