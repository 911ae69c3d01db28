/*
 * Wraps a Texture, and is the base of SmartTexture<T> for special kinds of texture.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Texture))]
public class SmartTexture(Texture @object, Dispatcher dispatcher) : SmartObject<Texture>(@object, dispatcher)
{
    public new delegate SmartTexture Factory(Texture @object);
}
