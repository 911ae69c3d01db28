namespace Packer.Figures.Geometry;

/// <summary>Which of its wearer's colours a vertex takes; its own colour is multiplied with it.</summary>
public enum Paint : byte
{
    None,
    Main,
    /// <summary>The main colour in lantern light: creases, strands of hair.</summary>
    Bright,
    Second,
    Third,
}
