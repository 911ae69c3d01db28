namespace Quorvel.Core.DependencyInjection;

/// <summary>Makes objects of types that have no function of their own for that.</summary>
public interface IReflectionResolver
{
    bool IsTarget(Type type);

    object? Resolve(Type type, IArgument[] arguments);

    /// <summary>A function, as code, that does the same without making code at run time.</summary>
    string AotHint(Type type);

    /// <summary>The types that it may ask the container for meanwhile.</summary>
    IEnumerable<Type> PossibleResolve(Type type);
}
