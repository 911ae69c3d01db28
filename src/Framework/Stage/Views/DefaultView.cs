/*
 * Supplies a view whose context is a new object named "Context", ready at once as nothing is
 * loaded.
 */
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Views;

/// <summary>An empty view.</summary>
public class DefaultView(SmartSceneObject.FactoryByName smartSceneObjectFactory, Lazy<LayerManager> layerManager) : View(layerManager)
{
    protected override Task<SmartSceneObject> BuildContext() => Task.FromResult(smartSceneObjectFactory("Context"));
}
