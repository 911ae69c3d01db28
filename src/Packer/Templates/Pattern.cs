using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Packer;

/// <summary>A piece of XML that stands for a tree of nodes: a template, or a control with a tag of its own.</summary>
public sealed partial record Pattern(string Name, XElement Element)
{
    /// <summary>The names that stand in braces: values that whoever uses the pattern may give.</summary>
    public IReadOnlySet<string> Parameters { get; } = Element.DescendantsAndSelf().Attributes()
        .SelectMany(attribute => Parameter().Matches(attribute.Value)
            .Select(match => match.Groups[1].Value)
            .Where(name => !IsRepeated(name, attribute.Parent!)))
        .ToHashSet(StringComparer.OrdinalIgnoreCase);

    /// <summary>"{title}", but not the "{0}" of a text that code fills in.</summary>
    [GeneratedRegex(@"\{([a-zA-Z]\w*)\}")]
    public static partial Regex Parameter();

    /// <summary>Whether a repetition around an element gives the value, and not whoever uses the pattern.</summary>
    static bool IsRepeated(string name, XElement element) => element.Ancestors("repeat").Any(repeat => repeat.Attribute(name) != null);
}
