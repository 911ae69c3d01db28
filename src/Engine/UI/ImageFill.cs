namespace Ginkgo;

/// <summary>From where an image fills, as far as its amount says.</summary>
public enum ImageFill
{
    Whole,
    FromLeft, FromRight, FromBottom, FromTop,
    Clockwise, Counterclockwise,
}
