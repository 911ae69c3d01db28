/*
 * Lets handles for special kinds of texture expose the texture by its own type.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

public abstract class SmartTexture<T>(T @object, Dispatcher dispatcher) : SmartTexture(@object, dispatcher) where T : Texture
{
    /// <summary>
    /// The cast relies on the constructor, which accepts only a T.
    /// </summary>
    public new T Object => (T)base.Object;
}
