namespace Ginkgo;

/// <summary>The nine places within a rectangle to which texts, rows and cells can hold.</summary>
public enum Alignment
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

public static class AlignmentShares
{
    /// <summary>Of the free width, how much lies to the left: 0, a half or 1.</summary>
    public static float Left(this Alignment alignment) => (int)alignment % 3 / 2f;

    /// <summary>Of the free height, how much lies above: 0, a half or 1.</summary>
    public static float Above(this Alignment alignment) => (int)alignment / 3 / 2f;
}
