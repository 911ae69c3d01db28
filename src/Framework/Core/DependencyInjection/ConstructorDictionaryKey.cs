using Quorvel.Core.Reflection;

namespace Quorvel.Core.DependencyInjection;

/// <summary>A constructor as a key: its type, and those of its parameters in their order.</summary>
public readonly record struct ConstructorDictionaryKey(Type Type, Type[] Parameters)
{
    ConstructorKey Key => new(Type, Parameters);

    public bool Equals(ConstructorDictionaryKey other) => Key == other.Key;

    public override int GetHashCode() => Key.GetHashCode();
}
