/*
 * Gives a scroll rect's change event and switches the component on or off, through the main
 * thread.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(ScrollRect))]
public class SmartScrollRect(ScrollRect @object, Dispatcher dispatcher) : SmartComponent<ScrollRect>(@object, dispatcher)
{
    public new delegate SmartScrollRect Factory(ScrollRect @object);

    /// <summary>
    /// Handlers are added to the fetched event on the caller's thread.
    /// </summary>
    public ValueEvent<Vector2> onValueChanged
    {
        get => Ensure(() => Object.OnValueChanged);
        set => Ensure(() => Object.OnValueChanged = value);
    }

    public bool Enable { set => Ensure(() => Object.Enabled = value); }
}
