using System.Xml.Linq;

namespace Packer;

/// <summary>Where an element is read: which values its parameters have, and from where its paths are counted.</summary>
/// <param name="Slot">What stands inside the element that uses this pattern.</param>
public sealed record Scope(Node? Root, IReadOnlyDictionary<string, Setting> Parameters, Slot? Slot)
{
    /// <summary>Whether the words written here are samples. What others put inside a pattern has words of its own.</summary>
    public bool HasSampleWords { get; init; }

    /// <summary>Reads an attribute; null if all of it is a parameter without a value.</summary>
    public Setting? Read(XAttribute attribute)
    {
        var match = Pattern.Parameter().Match(attribute.Value);
        if (match.Length == attribute.Value.Length && match.Success)
            return Parameters.GetValueOrDefault(match.Groups[1].Value);
        var text = Pattern.Parameter().Replace(attribute.Value, found => Parameters.GetValueOrDefault(found.Groups[1].Value)?.Text ?? "");
        return new(text, attribute, Root);
    }

    public Settings Read(XElement element)
    {
        var settings = new Settings();
        foreach (var attribute in element.Attributes())
        {
            if (Read(attribute) is { } setting)
                settings[attribute.Name.LocalName] = setting;
        }
        return settings;
    }

    /// <summary>A scope for each word of an element's lists, or as many as "count" says. What it holds is written out in each.</summary>
    public IEnumerable<Scope> Repeat(XElement element, FaultList faults)
    {
        var settings = Read(element);
        var lists = settings.Where(setting => setting.Key != "count").ToDictionary(setting => setting.Key, setting => setting.Value.Words);
        if (!int.TryParse(settings.Text("count"), out var count))
            count = lists.Count == 0 ? 0 : lists.Values.Max(list => list.Length);
        if (lists.Values.Any(list => list.Length != count))
            faults.Add(element, "its lists are not of the same length");
        for (var i = 0; i < count; i++)
        {
            var row = new Settings();
            foreach (var (name, setting) in Parameters)
                row[name] = setting;
            foreach (var (name, list) in lists)
                row[name] = settings[name] with { Text = list.ElementAtOrDefault(i) ?? "" };
            row["i"] = new($"{i}", null, Root);
            row["n"] = new($"{i + 1}", null, Root);
            yield return this with { Parameters = row };
        }
    }
}

/// <summary>The elements inside the use of a pattern; "children" marks where they go.</summary>
public sealed class Slot(XElement element, Scope scope)
{
    public XElement Element => element;
    public Scope Scope => scope;
    public bool IsFilled { get; set; }
}
