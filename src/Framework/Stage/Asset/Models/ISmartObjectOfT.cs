/*
 * Gives a handle's Object its engine type, hiding the untyped one that may be null.
 */
namespace Quorvel.Stage.Core.Asset.Models;

/// <inheritdoc/>
public interface ISmartObject<out T> : ISmartObject where T : class
{
    new T Object { get; }
}
