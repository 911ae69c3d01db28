using Game;

namespace GameTests;

/// <summary>Puts other rows into a table of the running game for a while.</summary>
sealed class Exchange<T> : IDisposable
{
    readonly Table<T> table;
    readonly KeyValuePair<int, T>[] own;

    public Exchange(Table<T> table, IEnumerable<(int Key, T Row)> others)
    {
        (this.table, own) = (table, [.. table]);
        Fill([.. others]);
    }

    public void Dispose() => Fill([.. own.Select(row => (row.Key, row.Value))]);

    void Fill((int Key, T Row)[] rows)
    {
        table.Clear();
        foreach (var (key, row) in rows)
            table.Add(key, row);
    }
}
