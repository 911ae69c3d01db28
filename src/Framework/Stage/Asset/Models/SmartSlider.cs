/*
 * Wraps a Slider component, with its value and its change event reached through Ensure.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Slider))]
public class SmartSlider(Slider @object, Dispatcher dispatcher) : SmartComponent<Slider>(@object, dispatcher)
{
    public new delegate SmartSlider Factory(Slider @object);

    public float Value { get => Ensure(() => Object.Value); set => Ensure(() => Object.Value = value); }

    public ValueEvent<float> OnValueChanged
    {
        get => Ensure(() => Object.OnValueChanged);
        // Assigns a whole event object; to add a listener, get the event and add to that.
        set => Ensure(() => Object.OnValueChanged = value);
    }
}
