namespace Quorvel.Core.Comparers;

/// <summary>Compares with two functions.</summary>
public sealed class GenericEqualityComparer<T>(Func<T, T, bool> equalsFunc, Func<T, int> getHashCodeFunc) : EqualityComparer<T>
{
    public override bool Equals(T? x, T? y) => equalsFunc(x!, y!);
    public override int GetHashCode(T obj) => getHashCodeFunc(obj);
}
