/*
 * Reads and sets a graphic's material and colour from any thread, waiting for the main thread.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Graphic))]
public class SmartGraphic(Graphic @object, Dispatcher dispatcher) : SmartComponent<Graphic>(@object, dispatcher)
{
    /// <summary>
    /// Setting null passes null on to the engine.
    /// </summary>
    public SmartMaterial? material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    public Color color { get => Ensure(() => Object.Color); set => Ensure(() => Object.Color = value); }
}
