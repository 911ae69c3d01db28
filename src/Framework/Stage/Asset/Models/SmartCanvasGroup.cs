/*
 * Lets any thread read and set a canvas group's alpha; each access waits until the main thread has
 * carried it out.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(CanvasGroup))]
public class SmartCanvasGroup(CanvasGroup @object, Dispatcher dispatcher) : SmartComponent<CanvasGroup>(@object, dispatcher)
{
    public new delegate SmartCanvasGroup Factory(CanvasGroup @object);

    public float Alpha { get => Ensure(() => Object.Alpha); set => Ensure(() => Object.Alpha = value); }
}
