/*
 * Gives Object its engine class T, sparing callers the cast.
 */
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <inheritdoc/>
public class SmartObject<T>(T? @object, Dispatcher dispatcher) : SmartObject(@object, dispatcher), ISmartObject<T> where T : class
{
    public new T Object => (T)base.Object!;
}
