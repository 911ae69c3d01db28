/*
 * Expands the XML of one template into nodes with settings, components and clips. Build makes the
 * root and lets Use lay the pattern over it; Use calls Fill, which looks up the pattern behind a
 * tag and calls Use again on the same node, so a control adds no node of its own. AddAll then goes
 * through the child elements, and AddNode calls Fill for each new node. A Scope travels along with
 * the values of the parameters, and a Slot carries what the user of a pattern put inside it.
 */
using System.Xml.Linq;

namespace Packer;

/// <summary>
/// Turns the elements of a template into its tree of nodes: styles are applied,
/// controls, templates inside templates and repetitions are written out.
/// </summary>
public sealed class TreeBuilder(
    IReadOnlyDictionary<string, Pattern> controls, IReadOnlyDictionary<string, Pattern> templates, StyleSheet styles, FaultList faults)
{
    const int DeepestNesting = 50;

    const string ScreenMark = "Game.UIBase";

    /// <summary>What the root of a pattern says about the pattern, not about its node.</summary>
    static readonly string[] ofPatterns = ["name", "also", "tag", "is", "screen", "layer", "keep"];

    /// <summary>
    /// How many patterns are being written out around the current element; Fill raises it before
    /// Use and lowers it afterwards.
    /// </summary>
    int depth;

    public Node Build(Pattern template)
    {
        // The root starts without settings, so parameters have only the values that the template's
        // own attributes give them.
        var root = new Node(template.Name, template.Element, []);
        AddScreens(template.Element, root);
        Use(template, root, slot: null);
        return root;
    }

    /// <summary>Marks the root with the classes of its screens; the marks attach them and put the screen on its layer.</summary>
    void AddScreens(XElement template, Node root)
    {
        if (template.Attribute("screen") is not { } screens)
            return;
        foreach (var screen in screens.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // An unknown class is noted as a fault, but its mark is still added below.
            if (ComponentType.Find(screen) == null)
                faults.Add(screens, $"there is no component class \"{screen}\"");
            var settings = new Settings { ["ILClassName"] = new(screen, screens, root) };
            if (template.Attribute("layer") is { } layer)
                settings["LV"] = new(layer.Value, layer, root);
            if (template.Attribute("keep") is { Value: "true" } keep)
                settings["DestroyOnLoadScene"] = new("false", keep, root);
            root.Components.Add(new(ComponentType.Find(ScreenMark)!, template, settings));
        }
    }

    /// <summary>Makes a node what a pattern describes.</summary>
    void Use(Pattern pattern, Node node, Slot? slot)
    {
        // The scope shares the node's own Settings object, so what the loop below adds can be read
        // by the attributes after it.
        var inside = new Scope(node, node.Settings, slot);
        foreach (var attribute in pattern.Element.Attributes().Where(attribute => !ofPatterns.Contains(attribute.Name.LocalName)))
        {
            // The pattern only gives defaults. With title="OK" text="{title}", a user who says
            // title="Go" gets the text "Go", and one who says nothing gets "OK". The default has
            // to stand before the attribute that reads it.
            if (!node.Settings.ContainsKey(attribute.Name.LocalName) && inside.Read(attribute) is { } setting)
                node.Settings[attribute.Name.LocalName] = setting;
        }
        // Parameters are spent once they are filled in; the compiler would otherwise look for
        // component members of these names.
        node.Used.UnionWith(pattern.Parameters);
        Fill(node, pattern.Element, pattern.Element.Attribute("is")?.Value ?? "node", inside);
    }

    /// <summary>Gives a node what its tag stands for, and then what the element holds.</summary>
    void Fill(Node node, XElement element, string tag, Scope scope)
    {
        styles.Apply(tag, node, faults);
        node.Ground = node.Settings.Text("ground") ?? node.Ground;
        node.HasSampleWords = node.Settings.Text("words") switch { "sample" => true, "fixed" => false, _ => node.HasSampleWords };
        // New nodes take this flag from the scope and not from their parent, so what a user puts
        // inside a pattern keeps the user's flag.
        scope = scope with { HasSampleWords = node.HasSampleWords };
        if (FindPattern(tag, node, element) is { } pattern)
        {
            // Stops patterns that contain each other, which would otherwise recurse without end.
            // The node stays, but without the rest of its content.
            if (depth == DeepestNesting)
            {
                faults.Add(element, $"\"{pattern.Name}\" contains itself");
                return;
            }
            var slot = new Slot(element, scope);
            depth++;
            Use(pattern, node, slot);
            depth--;
            // The pattern had a "children" that has already written out the element's content.
            // Without one, the content goes directly below the node, after the pattern's own.
            if (slot.IsFilled)
                return;
        }
        AddAll(element, node, scope);
    }

    /// <summary>
    /// Gives null for a plain node, and also after a fault; Fill then treats the element as a plain
    /// node and still adds its content.
    /// </summary>
    Pattern? FindPattern(string tag, Node node, XElement element)
    {
        if (tag == "node")
            return null;
        var name = tag == "use" ? node.Settings.Text("template") ?? "" : tag;
        var pattern = (tag == "use" ? templates : controls).GetValueOrDefault(name);
        if (pattern == null)
            faults.Add(element, tag == "use" ? $"there is no template \"{name}\"" : $"there is no control <{name}>");
        return pattern;
    }

    void AddAll(XElement element, Node parent, Scope scope)
    {
        foreach (var child in element.Elements())
            Add(child, parent, scope);
    }

    void Add(XElement element, Node parent, Scope scope)
    {
        switch (element.Name.LocalName)
        {
            case "add":
                AddComponent(element, parent, scope);
                break;
            case "repeat":
                // A repetition makes no node of its own: its content is added to the same parent
                // once for each row.
                foreach (var row in scope.Repeat(element, faults))
                    AddAll(element, parent, row);
                break;
            case "children" when scope.Slot is { } slot:
                slot.IsFilled = true;
                // Read in the scope of whoever uses the pattern, so parameters and paths mean what
                // they mean there.
                AddAll(slot.Element, parent, slot.Scope);
                break;
            case "clip":
                parent.Clips.Add((element, scope));
                break;
            case "children" or "set":
                break;
            default:
                AddNode(element, parent, scope);
                break;
        }
    }

    /// <summary>
    /// A "when" that is empty, "false" or a lone parameter without a value drops the element and
    /// everything inside it. Otherwise the settings are completed first, then the node is filled.
    /// </summary>
    void AddNode(XElement element, Node parent, Scope scope)
    {
        // A part that nobody has asked for: <text when="{title}" text="{title}"/>
        if (element.Attribute("when") is { } when && scope.Read(when) is not { Text: not ("" or "false") })
            return;
        var settings = scope.Read(element);
        var tag = element.Name.LocalName;
        // An unnamed <text> is called "Text", and an unnamed "use" takes the name of its template.
        var name = settings.Text("name") ?? (tag == "use" ? settings.Text("template") : null) ?? char.ToUpperInvariant(tag[0]) + tag[1..];
        var node = new Node(name, element, settings) { Ground = parent.Ground, HasSampleWords = scope.HasSampleWords };

        // Hands changes down one level at a time. "Row/Title" reaches the child "Row" as "Title",
        // and there the child "Title" gets the values written over its own.
        foreach (var (path, changed) in parent.Changes)
        {
            var (first, rest) = Node.Split(path);
            if (first != name)
                continue;
            if (rest != "")
                node.Changes.Add((rest, changed));
            else
                changed.CopyTo(settings);
        }

        var changes = element.Elements("set").ToArray();
        foreach (var change in changes)
        {
            var changed = scope.Read(change);
            // Must happen before Fill, since the children look at these changes when they are
            // made. Taking "node" out keeps the path from being copied as a setting.
            node.Changes.Add((changed.Take("node"), changed));
            if (change.HasElements)
                faults.Add(change, "<set> only gives other values: what stands inside it would be lost");
        }

        parent.Children.Add(node);
        Fill(node, element, tag, scope);
        foreach (var change in changes)
        {
            // Checked only after Fill, because the nodes of a pattern do not exist before.
            if (node.Find(change.Attribute("node")?.Value ?? "") == null)
                faults.Add(change, $"\"{name}\" has no node \"{change.Attribute("node")?.Value}\"");
        }
    }

    void AddComponent(XElement element, Node node, Scope scope)
    {
        var settings = scope.Read(element);
        // "class" is taken out, so that only values for members remain for the compiler.
        var name = settings.Take("class");
        if (ComponentType.Find(name) is { } type)
            node.Components.Add(new(type, element, settings));
        else
            faults.Add(element, $"there is no component class \"{name}\"");
    }
}
