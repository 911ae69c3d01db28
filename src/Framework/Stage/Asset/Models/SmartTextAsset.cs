/*
 * Wraps a TextAsset and gives its text, read-only, through Ensure at each call.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(TextAsset))]
public sealed class SmartTextAsset(TextAsset @object, Dispatcher dispatcher) : SmartObject<TextAsset>(@object, dispatcher)
{
    public new delegate SmartTextAsset Factory(TextAsset @object);

    public string Text => Ensure(() => Object.Text);
}
