namespace Game.Data;

/// <summary>How a single draw from a machine is asked for.</summary>
public static class DrawRequest
{
    public const int Free = 1, Paid = 2;
}
