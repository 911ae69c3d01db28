namespace Game.Data;

/// <summary>The kinds of packs that are sold for a time. Each has a window of its own.</summary>
public static class PackType
{
    public const int ForLevels = 1, OfPedlar = 2, OfDay = 3, OnTray = 4;
}
