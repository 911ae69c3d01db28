namespace Quorvel.Core.Hashing;

/// <summary>Gives 1, 2, 3 and so on, whatever the value.</summary>
public sealed class AutoIncrementHasher<T> : IHasher<T>
{
    int _id;

    public int Get(T value) => Interlocked.Increment(ref _id);
}
