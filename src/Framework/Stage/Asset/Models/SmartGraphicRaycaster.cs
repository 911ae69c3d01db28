/*
 * Pairs GraphicRaycaster with a handle class of its own, adding no members to those of
 * SmartComponent.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(GraphicRaycaster))]
public class SmartGraphicRaycaster(GraphicRaycaster @object, Dispatcher dispatcher) : SmartComponent<GraphicRaycaster>(@object, dispatcher)
{
    public new delegate SmartGraphicRaycaster Factory(GraphicRaycaster @object);
}
