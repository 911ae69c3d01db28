namespace Quorvel.Core.DependencyInjection;

/// <summary>How objects of one type come about.</summary>
public sealed class Registry
{
    public Registry() { }

    /// <summary>Follows a template in how long its objects live.</summary>
    public Registry(Registry template) => Lifetime = template.Lifetime;

    /// <summary>Makes an object; without it one of the container's resolvers does.</summary>
    public Func<Container, IArgument[], object?>? Resolver { get; init; }

    public Lifetime Lifetime { get; set; } = Lifetime.Transient;

    /// <summary>The one object, once it has been made.</summary>
    public object? Instance { get; set; }

    public Lock Mutex { get; } = new();
}
