namespace Quorvel.Core.DependencyInjection;

public enum Lifetime
{
    /// <summary>One object for the whole container.</summary>
    Singleton,

    /// <summary>A new object each time.</summary>
    Transient,
}
