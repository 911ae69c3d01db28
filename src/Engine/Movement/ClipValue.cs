namespace Ginkgo;

/// <summary>What a track of a clip changes on its node.</summary>
public enum ClipValue : byte
{
    Position,
    Rotation,
    Scale,

    /// <summary>Width and height of a rectangle.</summary>
    Size,
    Color,
    Alpha,

    /// <summary>Switched on above one half.</summary>
    Shown,

    /// <summary>Where a rectangle stands, counted from what it holds on to.</summary>
    AnchoredPosition,

    /// <summary>The number of one of the track's pictures.</summary>
    Sprite,
}
