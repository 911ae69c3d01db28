namespace Quorvel.Core.DependencyInjection;

/// <summary>Admits types when they are first asked for.</summary>
public interface IGenericRegistration
{
    bool IsTarget(Type type);

    /// <summary>The template for what it admits.</summary>
    Registry Registry { get; }
}
