/*
 * Wraps a SkeletonImage component. The colour is read and written through the inherited Ensure,
 * while State hands out the bare component, so calls made on it bypass Ensure.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(SkeletonImage))]
public sealed class SmartSkeletonImage(SkeletonImage @object, Dispatcher dispatcher) : SmartComponent<SkeletonImage>(@object, dispatcher)
{
    public new delegate SmartSkeletonImage Factory(SkeletonImage @object);

    /// <summary>The component itself, which says what plays.</summary>
    public SkeletonImage State => Object;

    public Color Color { get => Ensure(() => Object.Color); set => Ensure(() => Object.Color = value); }
}
