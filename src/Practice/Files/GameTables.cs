using Game.Data;
using Quorvel.Core.Serialization;

namespace Practice.Files;

/// <summary>The game's tables, which the packer leaves beside the archives.</summary>
public sealed class GameTables(string assetFolder)
{
    readonly Dictionary<Type, object> known = [];

    /// <summary>All rows of a table, in the order of its file.</summary>
    public List<T> Read<T>() => File.OpenRead(Path.Combine(assetFolder, "tables", typeof(T).Name)).DeserializeBytes<List<T>>()!;

    /// <summary>The rows of a table by their key. They stay in memory.</summary>
    public IReadOnlyDictionary<int, T> Rows<T>()
    {
        if (!known.TryGetValue(typeof(T), out var rows))
        {
            var key = typeof(T).GetFields().First(field => field.IsDefined(typeof(KeyAttribute), false));
            known[typeof(T)] = rows = Read<T>().ToDictionary(row => (int)key.GetValue(row)!);
        }
        return (IReadOnlyDictionary<int, T>)rows;
    }

    /// <exception cref="KeyNotFoundException">There is none.</exception>
    public T Row<T>(int key) =>
        Rows<T>().TryGetValue(key, out var row) ? row : throw new KeyNotFoundException($"{typeof(T).Name} has no row {key}");
}
