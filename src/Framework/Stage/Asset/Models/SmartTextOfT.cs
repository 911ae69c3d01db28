/*
 * Lets handles for special kinds of text expose their component by its own type.
 */
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

public abstract class SmartText<T>(T @object, Dispatcher dispatcher) : SmartText(@object, dispatcher) where T : Ginkgo.Text
{
    /// <summary>
    /// The cast relies on the constructor, which accepts only a T.
    /// </summary>
    public new T Object => (T)base.Object;
}
