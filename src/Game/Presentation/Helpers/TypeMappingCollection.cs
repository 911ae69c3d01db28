namespace Game;

/// <summary>A map with two keys that can also be searched by one of them, in the order in which the pairs came.</summary>
public sealed class TypeMappingCollection<TKey1, TKey2, TValue>
    where TKey1 : notnull
    where TKey2 : notnull
{
    readonly OrderedDictionary<(TKey1, TKey2), TValue> mDictionary = [];

    public TValue? this[TKey1 t1, TKey2 t2]
    {
        get => mDictionary.GetValueOrDefault((t1, t2));
        set => mDictionary[(t1, t2)] = value!;
    }

    public TValue? Key1First(TKey1 key) => First((key1, _) => key1.Equals(key));

    public TValue? Key2First(TKey2 key) => First((_, key2) => key2.Equals(key));

    public TValue? First(Func<TKey1, TKey2, bool> fits) =>
        mDictionary.FirstOrDefault(entry => fits(entry.Key.Item1, entry.Key.Item2)).Value;

    public TValue? Key1Last(TKey1 key) => Last((key1, _) => key1.Equals(key));

    public TValue? Key2Last(TKey2 key) => Last((_, key2) => key2.Equals(key));

    public TValue? Last(Func<TKey1, TKey2, bool> fits) => mDictionary.LastOrDefault(entry => fits(entry.Key.Item1, entry.Key.Item2)).Value;

    public void Clean() => mDictionary.Clear();
}
