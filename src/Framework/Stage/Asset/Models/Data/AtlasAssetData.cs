using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>An atlas with the names of its sprites.</summary>
public class AtlasAssetData : ITable<AtlasAssetData>
{
    public AtlasAssetData() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public AtlasAssetData(AtlasAssetData source)
    {
        AssetData = source.AssetData is { } data ? new(data) : null;
        Sprites = ManifestCloneHelpers.Clone(source.Sprites, item => new SpriteData(item));
    }

    public static TableSerializer<AtlasAssetData> Serializer { get; } = new(table => new Read(table),
        Field.Of((AtlasAssetData data) => data.AssetData), Field.Of((AtlasAssetData data) => data.Sprites));

    public virtual AssetBaseData? AssetData { get; set; }

    public virtual IList<SpriteData>? Sprites { get; set; }

    sealed class Read(TableView table) : AtlasAssetData
    {
        public override AssetBaseData? AssetData { get => table.Table<AssetBaseData>(0); set => throw new NotMutableException(); }

        public override IList<SpriteData>? Sprites { get => table.Tables<SpriteData>(1); set => throw new NotMutableException(); }
    }
}
