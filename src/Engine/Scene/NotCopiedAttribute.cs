namespace Ginkgo;

/// <summary>Marks a member that belongs to one object alone: templates can't set it, and clones don't take it over.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
