namespace Quorvel.Core.DependencyInjection;

/// <param name="Assemblies">Those whose types are admitted; none means any.</param>
public sealed record GenericRegistration(
    IReadOnlyList<System.Reflection.Assembly> Assemblies, Func<Type, bool> Predicate, Registry Registry) : IGenericRegistration
{
    public bool IsTarget(Type type) => Predicate(type);
}
