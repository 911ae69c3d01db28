/*
 * Wraps a TextMesh component, whose Content is read and written as Text through Ensure.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(TextMesh))]
public class SmartTextMesh(TextMesh @object, Dispatcher dispatcher) : SmartComponent<TextMesh>(@object, dispatcher)
{
    public string Text { get => Ensure(() => Object.Content); set => Ensure(() => Object.Content = value); }
}
