using Quorvel.Core.Serialization;

namespace Practice.Files;

/// <summary>The game's tables, which the packer leaves beside the archives.</summary>
public sealed class GameTables(string assetFolder)
{
    /// <summary>All rows of a table, in the order of its file.</summary>
    public List<T> Read<T>() => File.OpenRead(Path.Combine(assetFolder, "tables", typeof(T).Name)).DeserializeBytes<List<T>>();
}
