/*
 * Builds the whole sleeping tree within the constructor, in two passes over the flat node list.
 * The first makes each object with its components, the second sets their members, so that a link
 * can point to an object that comes later in the list. Each value passes through Convert, which
 * finds what a link stands for and fits the rest to the member's type.
 */
namespace Ginkgo;

/// <summary>Builds the sleeping tree of a template.</summary>
sealed class TemplateBuilder
{
    readonly string template;
    readonly Archive archive;
    readonly SceneObject[] objects;

    public TemplateBuilder(string template, Archive archive, TemplateNode[] nodes)
    {
        (this.template, this.archive) = (template, archive);
        objects = new SceneObject[nodes.Length];
        for (var i = 0; i < nodes.Length; i++)
            objects[i] = Make(nodes[i]);
        for (var i = 0; i < nodes.Length; i++)
            SetMembers(nodes[i], objects[i]);
        Root.Template = template;
    }

    public SceneObject Root => objects[0];

    SceneObject Make(TemplateNode node)
    {
        // Works only because a parent precedes its children in the list: its object has been made
        // by now.
        var parent = node.Parent < 0 ? null : objects[node.Parent].Transform;
        var made = SceneObject.MakeAsleep(node.Name, parent, hasRect: node.Components[0].Class == nameof(RectTransform));
        made.Layer = node.Layer;
        made.IsActive = !node.IsHidden;
        foreach (var component in node.Components.Skip(1))
            made.AddComponent(component.Class);
        return made;
    }

    void SetMembers(TemplateNode node, SceneObject made)
    {
        // A class that this program lacks was logged and left out, so that places can't be trusted after it.
        if (made.Components.Length != node.Components.Count - 1)
            return;
        for (var i = 0; i < node.Components.Count; i++)
        {
            // The node counts its transform as component 0, while the object lists only the
            // others: component 3 of the node is Components[2] here.
            var component = i == 0 ? made.Transform : made.Components[i - 1];
            var members = ComponentType.Of(component.GetType()).Members;
            foreach (var (name, value) in node.Components[i].Members)
            {
                if (members.FirstOrDefault(member => member.Name == name) is { } member)
                    member.Set(component, Convert(value, member.Type));
                else
                    Log.Error($"template \"{template}\": {component.GetType().Name} has no \"{name}\"");
            }
        }
    }

    object? Convert(object? value, Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The order of the cases matters: a list becomes an array only where the member is one,
        // otherwise its parts are passed as they are to a constructor of the type. Enums need
        // their own case, since ChangeType can't make them from an int.
        return value switch
        {
            null => null,
            AssetLink link => archive.Find(link),
            NodeLink link => Find(link),
            object?[] list when type.IsArray => ToArray(list, type.GetElementType()!),
            object?[] parts => Activator.CreateInstance(type, parts),
            string name when type == typeof(Font) => Font.Find(name),
            int whole when type.IsEnum => Enum.ToObject(type, whole),
            _ when type.IsInstanceOfType(value) => value,
            _ => System.Convert.ChangeType(value, type),
        };
    }

    Array ToArray(object?[] list, Type elementType)
    {
        var array = Array.CreateInstance(elementType, list.Length);
        for (var i = 0; i < list.Length; i++)
            array.SetValue(Convert(list[i], elementType), i);
        return array;
    }

    /// <summary>
    /// Counts as the node does: -1 is the object, 0 its transform, 2 is Components[1].
    /// </summary>
    object Find(NodeLink link) => link.Component switch
    {
        < 0 => objects[link.Node],
        0 => objects[link.Node].Transform,
        _ => objects[link.Node].Components[link.Component - 1],
    };
}
