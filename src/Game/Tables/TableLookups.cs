namespace Game;

/// <summary>The ways in which rows become a table. They differ in what a repeated key does.</summary>
public static class TableLookups
{
    /// <summary>A repeated key is an error.</summary>
    public static Table<T> Unique<T>(this IEnumerable<T> rows, Func<T, int> key)
    {
        var table = new Table<T>();
        foreach (var row in rows)
            if (!table.TryAdd(key(row), row))
                throw new TableException(typeof(T).Name, $"key {key(row)} occurs twice");
        return table;
    }

    /// <summary>The first row with a key stays.</summary>
    public static Table<T> KeepFirst<T>(this IEnumerable<T> rows, Func<T, int> key)
    {
        var table = new Table<T>();
        foreach (var row in rows)
            table.TryAdd(key(row), row);
        return table;
    }

    /// <summary>The last row with a key stays, in the place of the first.</summary>
    public static Table<T> KeepLast<T>(this IEnumerable<T> rows, Func<T, int> key)
    {
        var table = new Table<T>();
        foreach (var row in rows)
            table[key(row)] = row;
        return table;
    }

    /// <summary>Divides the rows by an outer key and makes a table of each part.</summary>
    public static Table<TPart> Nested<T, TPart>(this IEnumerable<T> rows, Func<T, int> outer, Func<IEnumerable<T>, TPart> inner)
    {
        var table = new Table<TPart>();
        foreach (var part in rows.GroupBy(outer))
            table.Add(part.Key, inner(part));
        return table;
    }
}
