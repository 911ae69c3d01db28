using Quorvel.Core.Comparers;

namespace Quorvel.Core.Reflection;

/// <summary>The types of a method's parameters, as a key.</summary>
public readonly struct Parameters(Type[] parameters) : IEquatable<Parameters>
{
    static readonly EnumerableComparer<Type> comparer = new();

    readonly Type[] _parameters = parameters;

    public static implicit operator Parameters(Type[] parameters) => Get(parameters);

    public static Parameters Get(Type[] parameters) => new(parameters);

    public bool Equals(Parameters other) => comparer.Equals(_parameters, other._parameters);

    public override bool Equals(object? obj) => obj is Parameters other && Equals(other);

    public override int GetHashCode() => comparer.GetHashCode(_parameters);
}
