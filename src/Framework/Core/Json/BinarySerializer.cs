using System.Collections;
using Quorvel.Core.Help;

namespace Quorvel.Core.Json;

/// <summary>Reads and writes table files: one list of flat records in the MS-NRBF format.</summary>
public sealed class BinarySerializer : ISerializer
{
    /// <param name="source">A list of one record class with public fields of int, long, bool and string.</param>
    public Stream Serialize<T>(T source)
    {
        var stream = new MemoryStream();
        using (var writer = new TableWriter(stream, RecordClass<T>()))
            writer.Write((IList)source!);
        stream.Position = 0;
        return stream;
    }

    /// <summary>Reads a list of just the record class that is asked for; null if null was written. The stream stays open.</summary>
    public T? Deserialize<T>(Stream stream)
    {
        var rows = (IList)Activator.CreateInstance<T>()!;
        using var reader = new TableReader(stream, RecordClass<T>());
        return reader.ReadInto(rows) ? (T)rows : default;
    }

    static Type RecordClass<T>() =>
        typeof(T) is { IsConstructedGenericType: true } list && list.GetGenericTypeDefinition() == typeof(List<>)
            ? list.GetGenericArguments()[0]
            : throw new NotSupportedException($"Table files hold lists of records, not {typeof(T)}");
}
