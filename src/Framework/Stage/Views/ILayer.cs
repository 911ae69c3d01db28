namespace Quorvel.Stage.Core.Views;

/// <summary>A sheet over the whole window that holds one view. Those with higher numbers lie on top.</summary>
public interface ILayer
{
    string Name { get; }
    IView View { get; }
    int Index { get; set; }

    Task Show();
    Task Hide();

    /// <summary>Without a target it goes above all ordinary layers.</summary>
    void SetAbove(ILayer? targetLayer = null);
    void SetAbove<T>() where T : IView;

    /// <summary>Without a target it goes below all ordinary layers.</summary>
    void SetBelow(ILayer? targetLayer = null);
    void SetBelow<T>() where T : IView;

    void SetTop();
    void SetBottom();
}
