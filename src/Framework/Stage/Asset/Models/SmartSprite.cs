/*
 * Wraps a Sprite and gives its Area as a read-only Rect, read anew through Ensure at each call.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Sprite))]
public sealed class SmartSprite(Sprite @object, Dispatcher dispatcher) : SmartObject<Sprite>(@object, dispatcher)
{
    public new delegate SmartSprite Factory(Sprite @object);

    public Rect Rect => Ensure(() => Object.Area);
}
