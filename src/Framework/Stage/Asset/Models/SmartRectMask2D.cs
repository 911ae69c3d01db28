/*
 * Pairs RectMask2D with a handle class of its own, adding no members to SmartComponent's.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(RectMask2D))]
public class SmartRectMask2D(RectMask2D @object, Dispatcher dispatcher) : SmartComponent<RectMask2D>(@object, dispatcher)
{
    public new delegate SmartRectMask2D Factory(RectMask2D @object);
}
