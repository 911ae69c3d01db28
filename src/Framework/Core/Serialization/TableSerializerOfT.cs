namespace Quorvel.Core.Serialization;

/// <summary>Reads and writes tables of one class.</summary>
/// <param name="read">Gives an object that looks its properties up in the file.</param>
public sealed class TableSerializer<T>(Func<TableView, T> read, params Field[] fields) : TableSerializer(fields) where T : class, ITable<T>
{
    public T Read(TableView table) => read(table);

    /// <summary>Reads a file whose root is such a table. Only what is asked for is read, then and each time.</summary>
    public T Parse(byte[] file) => file.Length switch
    {
        >= int.MaxValue / 2 => throw new ArgumentOutOfRangeException(nameof(file), "Buffer must be <= 1GB in size."),
        <= 8 => throw new ArgumentException("Buffer is too small to be valid!"),
        _ => new TableBytes(file).Table<T>(0),
    };
}
