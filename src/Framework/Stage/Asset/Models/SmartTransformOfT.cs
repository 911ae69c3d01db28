/*
 * Lets handles for special kinds of transform expose the engine object by its own type.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <inheritdoc/>
public abstract class SmartTransform<T>(T @object, Dispatcher dispatcher) : SmartTransform(@object, dispatcher) where T : Transform
{
    /// <summary>
    /// The cast relies on the constructor, which accepts only a T.
    /// </summary>
    public new T Object => (T)base.Object;
}
