/*
 * Fetches the template through the asset manager and returns a fresh instance of it, which the
 * base class then takes as the view's context.
 */
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Views;

/// <summary>Shows a copy of a template.</summary>
public class TemplateView(string resource, AssetManager assetManager, Lazy<LayerManager> layerManager) : View(layerManager)
{
    protected override async Task<SmartSceneObject> BuildContext() =>
        SmartObjectEx.Instantiate(await assetManager.GetAssetAsync<SmartSceneObject>(resource))!;
}
