using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>An entry of a list of assets.</summary>
public class Asset : ITable<Asset>
{
    public Asset() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public Asset(Asset source) => asset = source.asset?.Clone();

    public static TableSerializer<Asset> Serializer { get; } = new(table => new Read(table), Field.Of((Asset data) => data.asset));

    public virtual AssetDataSetUnion? asset { get; set; }

    sealed class Read(TableView table) : Asset
    {
        public override AssetDataSetUnion? asset
        {
            get => table.Union<AssetDataSetUnion, NormalAssetData, AtlasAssetData>(0, item => new(item), item => new(item));
            set => throw new NotMutableException();
        }
    }
}
