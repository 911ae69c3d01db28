namespace Quorvel.Core.Enum;

/// <summary>Such a class with something behind each value, by which they are compared.</summary>
public abstract class Enumeration<T, TValue>(TValue value, string name) : Enumeration<T>, IEquatable<Enumeration<T, TValue>>, IComparable
    where T : Enumeration<T, TValue>
{
    public string Name => name;

    public TValue Value => value;

    public bool Equals(Enumeration<T, TValue>? other) => other != null && EqualityComparer<TValue>.Default.Equals(Value, other.Value);

    // Each value is an object of its own, and so it is as a key.
    public sealed override bool Equals(object? obj) => ReferenceEquals(this, obj);

    public sealed override int GetHashCode() => base.GetHashCode();

    public int CompareTo(object? obj) => ((IComparable)Value!).CompareTo(((Enumeration<T, TValue>)obj!).Value);

    public override string ToString() => Name;

    /// <summary>Makes a value whose class takes two texts.</summary>
    protected static T C(string value, string name) => Reflection.Activator.CreateInstance<T>(value, name);
}
