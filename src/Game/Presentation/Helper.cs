namespace Game;

/// <summary>Small helpers for all screens.</summary>
public static class Helper
{
    public static void Info(object? value) => Log.Info($"{value}");
}
