/*
 * Wraps a Toggle component, with its state, change event and group reached through Ensure.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Toggle))]
public class SmartToggle(Toggle @object, Dispatcher dispatcher) : SmartComponent<Toggle>(@object, dispatcher)
{
    public new delegate SmartToggle Factory(Toggle @object);

    public ValueEvent<bool> OnValueChanged
    {
        get => Ensure(() => Object.OnValueChanged);
        // Assigns a whole event object; to add a listener, get the event and add to that.
        set => Ensure(() => Object.OnValueChanged = value);
    }

    public SmartToggleGroup? Group
    {
        get => Ensure(() => Object.Group).ToSmart<SmartToggleGroup>();
        // Null is passed on as no group.
        set => Ensure(() => Object.Group = value?.Object);
    }

    public bool IsOn { get => Ensure(() => Object.IsOn); set => Ensure(() => Object.IsOn = value); }
}
