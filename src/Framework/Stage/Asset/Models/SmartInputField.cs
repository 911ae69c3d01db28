/*
 * Lets any thread read and set an input field's text and state and get at its events, waiting for
 * the main thread each time.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(InputField))]
public class SmartInputField(InputField @object, Dispatcher dispatcher) : SmartComponent<InputField>(@object, dispatcher)
{
    public string Text { get => Ensure(() => Object.Content); set => Ensure(() => Object.Content = value); }

    public void SetTextWithoutNotify(string input) => Ensure(() => Object.SetSilently(input));

    /// <summary>
    /// The event is fetched on the main thread, but handlers are added on the caller's.
    /// </summary>
    public ValueEvent<string> OnEndEdit => Ensure(() => Object.OnEndEdit);

    public ValueEvent<string> OnValueChanged => Ensure(() => Object.OnValueChanged);

    /// <summary>
    /// The engine's own text, so calls on it aren't moved to the main thread.
    /// </summary>
    public Ginkgo.Text? TextComponent => Ensure(() => Object.TextComponent);

    public bool Interactable { get => Ensure(() => Object.Interactable); set => Ensure(() => Object.Interactable = value); }

    public bool Enabled { get => Ensure(() => Object.Enabled); set => Ensure(() => Object.Enabled = value); }
}
