namespace Quorvel.Stage.Core.Asset;

using Quorvel.Stage.Core.Asset.Models.Data;

/// <summary>Where an asset lies.</summary>
public sealed class AssetLoadData
{
    /// <summary>The archive that holds it; null if it lies in none.</summary>
    public string? BundleName { get; set; }

    public AssetBaseData? AssetData { get; set; }

    /// <summary>The atlas that it is a part of, if it is.</summary>
    public string? AtlasName { get; set; }
}
