/*
 * Reads and sets a canvas scaler's mode and its two numbers from any thread, each access being a
 * separate, blocking trip to the main thread.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(CanvasScaler))]
public class SmartCanvasScaler(CanvasScaler @object, Dispatcher dispatcher) : SmartComponent<CanvasScaler>(@object, dispatcher)
{
    public new delegate SmartCanvasScaler Factory(CanvasScaler @object);

    public ScaleMode UIScaleMode { get => Ensure(() => Object.UIScaleMode); set => Ensure(() => Object.UIScaleMode = value); }

    public float ScaleFactor { get => Ensure(() => Object.ScaleFactor); set => Ensure(() => Object.ScaleFactor = value); }

    /// <summary>
    /// Spelt without the "s" that the engine's own ReferencePixelsPerUnit has.
    /// </summary>
    public float ReferencePixelPerUnit
    {
        get => Ensure(() => Object.ReferencePixelsPerUnit);
        set => Ensure(() => Object.ReferencePixelsPerUnit = value);
    }
}
