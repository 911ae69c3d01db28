namespace Packer;

/// <summary>A member that refers to a node, or to the first component of some type on it.</summary>
public sealed record NodeReference(Node Node, Type Type)
{
    bool IsTransform => Type.IsAssignableTo(typeof(Transform));

    public bool IsKnown => Type == typeof(SceneObject) || IsTransform || ComponentIndex >= 0;

    int ComponentIndex => Node.Components.FindIndex(component => component.Type.IsAssignableTo(Type));

    /// <summary>The same as a template holds it, once every node has its place.</summary>
    public NodeLink ToLink(IReadOnlyDictionary<Node, int> places) =>
        new(places[Node], Type == typeof(SceneObject) ? -1 : IsTransform ? 0 : ComponentIndex + 1);
}
