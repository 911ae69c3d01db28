namespace Quorvel.Core.Serialization;

/// <summary>A table in a file. It finds a field each time it is asked for it, and remembers none.</summary>
public readonly struct TableView
{
    readonly TableBytes bytes;
    readonly int start;
    readonly int layout;
    readonly int last;

    public TableView(TableBytes bytes, int start)
    {
        (this.bytes, this.start) = (bytes, start);
        layout = unchecked(start - bytes.Int(start));
        var length = bytes.Short(layout);
        ArgumentOutOfRangeException.ThrowIfLessThan(length, 4);
        last = length / 2 - 3;
    }

    public bool Flag(int index) => Find(index) is { } place && bytes.Byte(place) != 0;

    public string? Text(int index) => Find(index) is { } place ? bytes.Text(place) : null;

    public T? Table<T>(int index) where T : class, ITable<T> => Find(index) is { } place ? bytes.Table<T>(place) : null;

    public IList<string>? Texts(int index) =>
        Find(index) is { } place ? new VectorReader<string>(bytes, place, (bytes, item) => bytes.Text(item)) : null;

    public IList<T>? Tables<T>(int index) where T : class, ITable<T> =>
        Find(index) is { } place ? new VectorReader<T>(bytes, place, (bytes, item) => bytes.Table<T>(item)) : null;

    /// <summary>A table that may be of two classes: its kind has the first number, its place the next.</summary>
    public TUnion? Union<TUnion, TFirst, TSecond>(int index, Func<TFirst, TUnion> first, Func<TSecond, TUnion> second)
        where TUnion : Union<TFirst, TSecond> where TFirst : class, ITable<TFirst> where TSecond : class, ITable<TSecond>
    {
        if (last <= index || Find(index) is not { } kind || Find(index + 1) is not { } place)
            return null;
        return bytes.Byte(kind) switch
        {
            1 => first(bytes.Table<TFirst>(place)),
            2 => second(bytes.Table<TSecond>(place)),
            var other => throw new InvalidOperationException($"Exception parsing union '{typeof(TUnion)}'. Discriminator = {other}"),
        };
    }

    int? Find(int index)
    {
        if (index > last)
            return null;
        var distance = bytes.Short(checked(layout + 4 + 2 * index));
        return distance == 0 ? null : checked(start + distance);
    }
}
