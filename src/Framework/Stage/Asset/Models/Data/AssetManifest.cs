using Quorvel.Core.Serialization;

namespace Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>All assets of a folder: those of no archive, and the archives with theirs.</summary>
public class AssetManifest : ITable<AssetManifest>
{
    public AssetManifest() { }

    /// <summary>A copy of its own, which can be changed even if the other was read from a file.</summary>
    public AssetManifest(AssetManifest source)
    {
        Assets = ManifestCloneHelpers.Clone(source.Assets, item => new Asset(item));
        Bundles = ManifestCloneHelpers.Clone(source.Bundles, item => new BundleData(item));
    }

    public static TableSerializer<AssetManifest> Serializer { get; } = new(table => new Read(table),
        Field.Of((AssetManifest data) => data.Assets), Field.Of((AssetManifest data) => data.Bundles));

    public virtual IList<Asset>? Assets { get; set; }

    public virtual IList<BundleData>? Bundles { get; set; }

    sealed class Read(TableView table) : AssetManifest
    {
        public override IList<Asset>? Assets { get => table.Tables<Asset>(0); set => throw new NotMutableException(); }

        public override IList<BundleData>? Bundles { get => table.Tables<BundleData>(1); set => throw new NotMutableException(); }
    }
}
