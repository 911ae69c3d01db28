using System.Xml.Linq;

namespace Packer;

/// <summary>An object of a template on its way from the source to the archive.</summary>
public sealed class Node(string name, XElement place, Settings settings)
{
    public string Name => name;

    /// <summary>The element that asked for it.</summary>
    public XElement Place => place;

    /// <summary>What the element says: places, sizes, and values for whichever component has a member of that name.</summary>
    public Settings Settings => settings;

    /// <summary>Those settings that a control or a style has already made use of.</summary>
    public HashSet<string> Used { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What texts stand on here: "paper" or "dark".</summary>
    public string Ground { get; set; } = "dark";

    /// <summary>The words here are there to be looked at: code replaces them, and nobody needs them in the other script.</summary>
    public bool HasSampleWords { get; set; }

    /// <summary>What "set" elements above say about nodes below this one.</summary>
    public List<(string Path, Settings Settings)> Changes { get; } = [];

    public List<NodeComponent> Components { get; } = [];

    /// <summary>Movements of this node and those below it.</summary>
    public List<(XElement Element, Scope Scope)> Clips { get; } = [];

    public List<Node> Children { get; } = [];

    /// <summary>The first node at a path, as the game will find it; "" is this one.</summary>
    public Node? Find(string path)
    {
        if (path is "" or ".")
            return this;
        var (first, rest) = Split(path);
        return Children.Where(child => child.Name == first).Select(child => child.Find(rest)).FirstOrDefault(found => found != null);
    }

    public static (string First, string Below) Split(string path, char divider = '/') =>
        path.IndexOf(divider) is var end and >= 0 ? (path[..end], path[(end + 1)..]) : (path, "");
}
