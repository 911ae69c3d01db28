/*
 * Turns a table file, found by the name of its row type, into a list that later reads share; a
 * missing or undecodable file comes out as a TableException.
 */
using Quorvel.Core.Serialization;

namespace Game;

/// <summary>Reads table files, each once.</summary>
public sealed class TableFiles(Func<string, byte[]?> open)
{
    /// <summary>
    /// A failed Decode adds nothing here, so the next Read opens the file again.
    /// </summary>
    readonly Dictionary<Type, object> files = [];

    public IReadOnlyList<T> Read<T>()
    {
        if (!files.TryGetValue(typeof(T), out var rows))
            files.Add(typeof(T), rows = Decode<T>());
        return (IReadOnlyList<T>)rows;
    }

    /// <summary>A table that whoever runs another server needn't have.</summary>
    public IReadOnlyList<T> ReadIfThere<T>() => open(typeof(T).Name) == null ? [] : Read<T>();

    List<T> Decode<T>()
    {
        var name = typeof(T).Name;
        var bytes = open(name) ?? throw new TableException(name, "no archive holds it");
        try
        {
            return Serializer.Binary.Deserialize<List<T>>(new MemoryStream(bytes)) ?? throw new TableException(name, "it holds no list");
        }
        catch (Exception error) when (error is not TableException)
        {
            // Keeps the decoder's exception as the inner one.
            throw new TableException(name, error.Message, error);
        }
    }
}
