/*
 * Lets any thread work with a dropdown's choice, options, template and item text. The properties
 * and SetValueWithoutNotify wait for the main thread through Ensure; ClearOptions, AddOptions and
 * RefreshShownValue call the engine directly on the caller's thread.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Dropdown))]
public class SmartDropdown(Dropdown @object, Dispatcher dispatcher) : SmartComponent<Dropdown>(@object, dispatcher)
{
    public new delegate SmartDropdown Factory(Dropdown @object);

    public int Value { get => Ensure(() => Object.Value); set => Ensure(() => Object.Value = value); }

    public void SetValueWithoutNotify(int input) => Ensure(() => Object.SetSilently(input));

    /// <summary>
    /// Reading gives null if there is no template, but setting needs a handle.
    /// </summary>
    public SmartRectTransform? Template
    {
        get => Ensure(() => Object.Template).ToSmart();
        set => Ensure(() => Object.Template = value!.Object);
    }

    /// <summary>
    /// Only fetching or replacing the event goes to the main thread; what the caller does with it
    /// stays on the caller's thread.
    /// </summary>
    public ValueEvent<int> OnValueChanged
    {
        get => Ensure(() => Object.OnValueChanged);
        set => Ensure(() => Object.OnValueChanged = value);
    }

    public string[] Options { get => Ensure(() => Object.Options); set => Ensure(() => Object.Options = value); }

    /// <summary>On the main thread only, as the two below.</summary>
    public void ClearOptions() => Object.ClearOptions();

    public void AddOptions(IEnumerable<string> options) => Object.AddOptions(options);

    public void RefreshShownValue() => Object.RefreshShownValue();

    public bool Interactable { get => Ensure(() => Object.Interactable); set => Ensure(() => Object.Interactable = value); }

    /// <summary>
    /// The engine's own text, not a handle, so calls on it aren't moved to the main thread.
    /// </summary>
    public Ginkgo.Text? ItemText { get => Ensure(() => Object.ItemText); set => Ensure(() => Object.ItemText = value); }
}
