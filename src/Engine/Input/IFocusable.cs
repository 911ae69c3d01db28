namespace Ginkgo;

/// <summary>A component that can have the player's keys; a press on it or on something below it gives them to it.</summary>
public interface IFocusable
{
    bool TakesFocus { get; }

    void OnKey(KeyEvent key);

    void OnFocusGained();

    /// <summary>Comes before the control that took the focus hears of its press.</summary>
    void OnFocusLost();
}
