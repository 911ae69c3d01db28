namespace Ginkgo;

/// <summary>A field that can have the player's keys.</summary>
public interface ITyping
{
    /// <summary>Whether a press gives it the keys.</summary>
    bool TakesFocus { get; }

    /// <summary>Where the caret stands in the window, in design units.</summary>
    Rect CaretArea { get; }

    void OnKey(KeyEvent key);

    /// <summary>Finished text, also from an input method.</summary>
    void OnText(string text);

    /// <summary>Text that an input method is still working on; empty when it has ended.</summary>
    void OnComposition(string text, int caret);

    void OnFocusGained();

    /// <summary>Comes before the control that took the focus hears of its press.</summary>
    void OnFocusLost();
}
