namespace Game;

/// <summary>A table that can't be loaded: the game's files are damaged.</summary>
public sealed class TableException(string table, string cause, Exception? inner = null)
    : Exception($"Table {table} can't be loaded: {cause}", inner)
{
    public string Table => table;
}
