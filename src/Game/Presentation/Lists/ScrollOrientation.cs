namespace Game;

/// <summary>Where a list has its first line, and to where it runs.</summary>
public enum ScrollOrientation
{
    TopToDown,

    /// <summary>Runs down as well, but opens at its end, as a chat does.</summary>
    DownToTop,

    LeftToRight,

    /// <summary>Runs to the right as well, but opens at its end.</summary>
    RightToLeft,
}
