using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Asset;

/// <summary>Loads assets by name, and gives everybody the same handles on them.</summary>
public interface IAssetLoader
{
    /// <summary>The first handle of this class.</summary>
    Task<T> LoadAssetTaskAsync<T>(string name) where T : SmartObject;

    Task<SmartObject[]> LoadAssetsTaskAsync(string name);
}
