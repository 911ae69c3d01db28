/*
 * Copies in two passes. The first walks down from the source, makes each object with its
 * components, sets plain values at once and only notes references, since their targets may not
 * have a copy yet. The second runs once the whole tree exists and sets the noted references. The
 * lists carry the pairs from one pass to the other and are not emptied, so each copy needs an
 * instance of its own.
 */
namespace Ginkgo;

/// <summary>Copies a tree of objects; references that point into the tree point into the copy afterwards.</summary>
sealed class TreeCopy
{
    readonly List<(SceneObject From, SceneObject To)> objects = [];
    readonly List<(Component From, Component To)> components = [];
    readonly List<(ComponentMember Member, Component To, object Value)> references = [];

    public SceneObject Of(SceneObject source)
    {
        var copy = Copy(source, parent: null);
        if (references.Count > 0)
            PointInside();
        return copy;
    }

    SceneObject Copy(SceneObject source, Transform? parent)
    {
        var copy = SceneObject.MakeAsleep(source.Name, parent, source.Transform is RectTransform);
        copy.Layer = source.Layer;
        copy.IsActive = source.IsActive;
        copy.Template = source.Template;
        copy.Transform.CopyPlace(source.Transform);
        if (copy.Transform is RectTransform rect)
            rect.CopyRect((RectTransform)source.Transform);
        objects.Add((source, copy));
        // Paired here so that a reference to a transform finds its counterpart too.
        components.Add((source.Transform, copy.Transform));

        foreach (var component in source.Components)
        {
            var type = ComponentType.Of(component.GetType());
            var made = copy.Attach(type.Create());
            components.Add((component, made));
            foreach (var member in type.Members)
                CopyMember(member, component, made);
        }
        foreach (var child in source.Transform.Children)
            Copy(child.SceneObject, copy.Transform);
        return copy;
    }

    void CopyMember(ComponentMember member, Component from, Component to)
    {
        var value = member.Get(from);
        if (member.IsReference)
        {
            if (value != null)
                references.Add((member, to, value));
        }
        else if (!Equals(value, member.Get(to)))
        {
            // Reached only if the new component doesn't hold an equal value already, which spares
            // needless setter calls. Arrays are cloned, or both components would write to the same
            // one.
            member.Set(to, value is Array array ? array.Clone() : value);
        }
    }

    void PointInside()
    {
        // Keys are compared by identity, so a type's own Equals can't mix up two sources.
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        foreach (var (from, to) in objects)
            copies[from] = to;
        foreach (var (from, to) in components)
            copies[from] = to;
        foreach (var (member, to, value) in references)
            member.Set(to, value is Array array ? Inside(array) : copies.GetValueOrDefault(value, value));

        // Works on a clone, which leaves the source's array as it was. With A inside the tree and
        // X outside, [A, null, X] becomes [copy of A, null, X].
        Array Inside(Array array)
        {
            var result = (Array)array.Clone();
            for (var i = 0; i < result.Length; i++)
            {
                if (result.GetValue(i) is { } item)
                    result.SetValue(copies.GetValueOrDefault(item, item), i);
            }
            return result;
        }
    }
}
