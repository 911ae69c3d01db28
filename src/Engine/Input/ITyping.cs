namespace Ginkgo;

/// <summary>A component that takes text while it has the focus, from any input method.</summary>
public interface ITyping : IFocusable
{
    /// <summary>Where the caret stands in the window, in design units.</summary>
    Rect CaretArea { get; }

    /// <summary>Finished text.</summary>
    void OnText(string text);

    /// <summary>Text that an input method is still working on; empty when it has ended.</summary>
    void OnComposition(string text, int caret);
}
