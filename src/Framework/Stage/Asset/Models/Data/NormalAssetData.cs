using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>An asset that is no atlas.</summary>
public class NormalAssetData : ITable<NormalAssetData>
{
    public NormalAssetData() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public NormalAssetData(NormalAssetData source) => AssetData = source.AssetData is { } data ? new(data) : null;

    public static TableSerializer<NormalAssetData> Serializer { get; } = new(table => new Read(table),
        Field.Of((NormalAssetData data) => data.AssetData));

    public virtual AssetBaseData? AssetData { get; set; }

    sealed class Read(TableView table) : NormalAssetData
    {
        public override AssetBaseData? AssetData { get => table.Table<AssetBaseData>(0); set => throw new NotMutableException(); }
    }
}
