namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on an engine object.</summary>
public interface ISmartObject
{
    object? Object { get; }
}
