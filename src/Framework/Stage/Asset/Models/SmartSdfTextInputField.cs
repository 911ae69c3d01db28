/*
 * Lets any thread read and set an SDF input field's text, which the engine calls Content.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(SdfTextInputField))]
public class SmartSdfTextInputField(SdfTextInputField @object, Dispatcher dispatcher)
    : SmartComponent<SdfTextInputField>(@object, dispatcher)
{
    public string Text { get => Ensure(() => Object.Content); set => Ensure(() => Object.Content = value); }
}
