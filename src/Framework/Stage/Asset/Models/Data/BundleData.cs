using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>An archive: its file's name and checksum, and what it holds.</summary>
public class BundleData : ITable<BundleData>
{
    public BundleData() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public BundleData(BundleData source)
    {
        Name = source.Name;
        Hash = source.Hash;
        Assets = ManifestCloneHelpers.Clone(source.Assets, item => new Asset(item));
    }

    public static TableSerializer<BundleData> Serializer { get; } = new(table => new Read(table),
        Field.Of((BundleData data) => data.Name),
        Field.Of((BundleData data) => data.Hash),
        Field.Of((BundleData data) => data.Assets));

    public virtual string? Name { get; set; }

    public virtual string? Hash { get; set; }

    public virtual IList<Asset>? Assets { get; set; }

    sealed class Read(TableView table) : BundleData
    {
        public override string? Name { get => table.Text(0); set => throw new NotMutableException(); }

        public override string? Hash { get => table.Text(1); set => throw new NotMutableException(); }

        public override IList<Asset>? Assets { get => table.Tables<Asset>(2); set => throw new NotMutableException(); }
    }
}
