/*
 * Reads and sets a layout element's preferred and minimum height from any thread, each access
 * waiting for the main thread on its own.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(LayoutElement))]
public class SmartLayoutElement(LayoutElement @object, Dispatcher dispatcher) : SmartComponent<LayoutElement>(@object, dispatcher)
{
    public float PreferredHeight { get => Ensure(() => Object.PreferredHeight); set => Ensure(() => Object.PreferredHeight = value); }

    public float MinHeight { get => Ensure(() => Object.MinHeight); set => Ensure(() => Object.MinHeight = value); }
}
