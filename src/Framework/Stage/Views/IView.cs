using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Views;

/// <summary>A screen or a pop-up.</summary>
public interface IView
{
    /// <summary>What its layer holds.</summary>
    SmartSceneObject Context { get; }

    Task Load();
    Task Show();
    Task Hide();
}
