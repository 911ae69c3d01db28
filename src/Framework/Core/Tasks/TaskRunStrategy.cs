namespace Quorvel.Core.Tasks;

/// <summary>Where <see cref="TaskEx"/>.Run starts its work.</summary>
public enum TaskRunStrategy
{
    /// <summary>At once, on the calling thread.</summary>
    Direct,

    /// <summary>At once when the calling thread is a pool thread, else on the pool.</summary>
    Background,

    /// <summary>Always on the pool.</summary>
    New,
}
