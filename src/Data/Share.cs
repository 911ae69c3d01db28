namespace Game.Data;

/// <summary>A part of something, as tables and messages count it: in ten-thousandths.</summary>
public static class Share
{
    public const int Whole = 10_000;
}
