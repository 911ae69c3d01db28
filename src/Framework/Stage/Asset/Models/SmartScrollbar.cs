/*
 * Lets any thread read and set a scrollbar's value, waiting for the main thread each time.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Scrollbar))]
public class SmartScrollbar(Scrollbar @object, Dispatcher dispatcher) : SmartComponent<Scrollbar>(@object, dispatcher)
{
    public new delegate SmartScrollbar Factory(Scrollbar @object);

    public float Value { get => Ensure(() => Object.Value); set => Ensure(() => Object.Value = value); }
}
