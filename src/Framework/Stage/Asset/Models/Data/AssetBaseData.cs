using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>What a manifest knows of every asset.</summary>
public class AssetBaseData : ITable<AssetBaseData>
{
    public AssetBaseData() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public AssetBaseData(AssetBaseData source)
    {
        Name = source.Name;
        Hash = source.Hash;
        Exists = source.Exists;
        Dependencies = ManifestCloneHelpers.Clone(source.Dependencies, text => text);
    }

    public static TableSerializer<AssetBaseData> Serializer { get; } = new(table => new Read(table),
        Field.Of((AssetBaseData data) => data.Name),
        Field.Of((AssetBaseData data) => data.Hash),
        Field.Flag((AssetBaseData data) => data.Exists),
        Field.Of((AssetBaseData data) => data.Dependencies));

    public virtual string? Name { get; set; }

    public virtual string? Hash { get; set; }

    /// <summary>False for a sprite that lies only inside its atlas.</summary>
    public virtual bool Exists { get; set; }

    /// <summary>What has to be loaded before it.</summary>
    public virtual IList<string>? Dependencies { get; set; }

    sealed class Read(TableView table) : AssetBaseData
    {
        public override string? Name { get => table.Text(0); set => throw new NotMutableException(); }

        public override string? Hash { get => table.Text(1); set => throw new NotMutableException(); }

        public override bool Exists { get => table.Flag(2); set => throw new NotMutableException(); }

        public override IList<string>? Dependencies { get => table.Texts(3); set => throw new NotMutableException(); }
    }
}
