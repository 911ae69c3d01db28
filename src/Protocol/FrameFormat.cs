namespace Protocol;

/// <summary>How messages lie on the line: each stands behind a header, whose numbers are big-endian.</summary>
public static class FrameFormat
{
    public const int HeaderLength = 14, LargestFrame = 102400;

    /// <summary>Stands in the header of every frame.</summary>
    public const byte Marker = (byte)'e';

    /// <summary>The servers between which the gateway divides the messages.</summary>
    public const byte Hall = 1, CardTable = 2;
}
