/*
 * Passes a canvas's render mode and sorting settings on to the engine object through the inherited
 * Ensure. Nothing is stored here, so a read also shows what other code has set on the canvas.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Canvas))]
public class SmartCanvas(Canvas @object, Dispatcher dispatcher) : SmartComponent<Canvas>(@object, dispatcher)
{
    public new delegate SmartCanvas Factory(Canvas @object);

    public RenderMode RenderMode { get => Ensure(() => Object.RenderMode); set => Ensure(() => Object.RenderMode = value); }

    public bool overrideSorting { get => Ensure(() => Object.OverrideSorting); set => Ensure(() => Object.OverrideSorting = value); }

    public int sortingOrder { get => Ensure(() => Object.SortingOrder); set => Ensure(() => Object.SortingOrder = value); }
}
