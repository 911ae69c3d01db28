/*
 * Narrows Object to the component class T, so that derived handles reach its members without
 * casting.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <inheritdoc/>
public abstract class SmartComponent<T>(Component @object, Dispatcher dispatcher) : SmartComponent(@object, dispatcher) where T : Component
{
    public new T Object => (T)(object)base.Object;
}
