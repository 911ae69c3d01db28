using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Asset;

/// <summary>One source of assets.</summary>
public interface IAssetStoreManager
{
    void Load();

    /// <summary>Fails if it can't serve the name; another store is asked then.</summary>
    Task<SmartObject[]> GetAssetsAsync(string name);
}
