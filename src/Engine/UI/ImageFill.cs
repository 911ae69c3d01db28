namespace Ginkgo;

/// <summary>From where an image fills, as far as its amount says.</summary>
public enum ImageFill
{
    Whole,
    Left, Right, Bottom, Top,
    Clockwise, Counterclockwise,
}
