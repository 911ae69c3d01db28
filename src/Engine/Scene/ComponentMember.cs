/*
 * Wraps one property or field behind a common name, type, getter and setter, so callers need not
 * care which it is. ComponentType asks CanHold first and builds a wrapper only for types that
 * pass; IsReference then tells values that point at scene nodes from plain ones.
 */
using System.Reflection;

namespace Ginkgo;

/// <summary>A field or property of a component that templates set and clones take over.</summary>
public sealed class ComponentMember
{
    /// <summary>
    /// The constructor sets one of these two and the other stays null; Get and Set branch on that.
    /// </summary>
    readonly PropertyInfo? property;
    readonly FieldInfo? field;

    internal ComponentMember(PropertyInfo property)
    {
        this.property = property;
        Name = property.Name;
        Type = property.PropertyType;
    }

    internal ComponentMember(FieldInfo field)
    {
        this.field = field;
        Name = field.Name;
        Type = field.FieldType;
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>The value may point into the tree that is being copied.</summary>
    internal bool IsReference =>
        typeof(SceneObject).IsAssignableFrom(ElementType(Type)) || typeof(Component).IsAssignableFrom(ElementType(Type));

    public object? Get(Component component) => property != null ? property.GetValue(component) : field!.GetValue(component);

    public void Set(Component component, object? value)
    {
        if (property != null)
            property.SetValue(component, value);
        else
            field!.SetValue(component, value);
    }

    internal static bool CanHold(Type type)
    {
        type = ElementType(type);
        return type.IsValueType || type == typeof(string) || typeof(IAsset).IsAssignableFrom(type)
            || type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);
    }

    /// <summary>
    /// Strips one array level only: int[] counts as int, but int[][] becomes int[], which CanHold
    /// refuses.
    /// </summary>
    static Type ElementType(Type type) => type.IsArray ? type.GetElementType()! : type;
}
