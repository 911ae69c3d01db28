namespace Ginkgo;

/// <summary>One object of a template.</summary>
/// <param name="Parent">Its parent's place in the template; -1 for the root, which comes first.</param>
/// <param name="Components">The first one is the transform.</param>
public sealed record TemplateNode(string Name, int Parent, bool IsHidden, int Layer, IReadOnlyList<TemplateComponent> Components);

/// <summary>A component class and the members that the template sets, in this order.</summary>
public sealed record TemplateComponent(string Class, IReadOnlyList<TemplateMember> Members);

/// <param name="Value">A plain value, a link, or an array of them.</param>
public sealed record TemplateMember(string Name, object? Value);

/// <summary>Stands for an asset in any archive.</summary>
public sealed record AssetLink(AssetKind Kind, string Path);

/// <summary>Stands for another object of the same template, or for a component on it.</summary>
/// <param name="Component">Its place among the components; -1 for the object itself.</param>
public sealed record NodeLink(int Node, int Component);
