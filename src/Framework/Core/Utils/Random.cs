namespace Quorvel.Core.Utils;

/// <summary>Chance for all threads, from one generator.</summary>
public static class Random
{
    static readonly Lock drawing = new();
    static readonly System.Random shared = new(Environment.TickCount);

    /// <summary>Both ends can come.</summary>
    public static int GetInt(int min, int max)
    {
        lock (drawing)
            return shared.Next(min, unchecked(max + 1));
    }

    /// <summary>From 0 up to, but never, 1.</summary>
    public static double GetDouble()
    {
        lock (drawing)
            return shared.NextDouble();
    }

    public static string GetString(int length, string charset)
    {
        lock (drawing)
            return shared.NextString(length, charset);
    }
}
