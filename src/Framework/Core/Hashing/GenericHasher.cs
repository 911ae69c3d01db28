/*
 * Caches what another hasher gives and keeps a map in each direction, both under one lock. The
 * inner hasher is thus asked once for each value that it hashes without a clash.
 */
namespace Quorvel.Core.Hashing;

/// <summary>Remembers the hash of each value, and finds the value by it.</summary>
public sealed class GenericHasher<T>(IHasher<T> hasher) where T : notnull
{
    readonly Lock changing = new();
    readonly Dictionary<T, int> _dictionary = [];
    readonly Dictionary<int, T> _hashDictionary = [];

    public int Get(T value)
    {
        lock (changing)
        {
            if (_dictionary.TryGetValue(value, out var known))
                return known;
            var hash = hasher.Get(value);
            // Goes before the write to _dictionary, so a clash throws with both maps unchanged.
            if (!_hashDictionary.TryAdd(hash, value))
                throw new Exception("Hash has already existed.");
            return _dictionary[value] = hash;
        }
    }

    public T GetValue(int hash)
    {
        lock (changing)
            return _hashDictionary.TryGetValue(hash, out var value) ? value : throw new Exception("Hash not found");
    }
}
