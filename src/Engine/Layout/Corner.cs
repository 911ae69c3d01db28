/*
 * Tells a grid where its first cell lies; the zero default is UpperLeft.
 */
namespace Ginkgo;

public enum Corner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}
