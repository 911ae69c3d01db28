namespace Ginkgo;

/// <summary>Which of its material's colours a corner of a mesh takes; its own colour is multiplied with it.</summary>
public enum Paint : byte
{
    None,
    Main,

    /// <summary>The main colour in lantern light: creases, strands of hair.</summary>
    Bright,
    Second,
    Third,
}
