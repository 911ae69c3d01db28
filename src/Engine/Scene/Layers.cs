namespace Ginkgo;

/// <summary>Layers of objects by number; cameras and canvases choose by them what they show.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;

    /// <summary>Neither drawn nor clicked, yet alive: where hidden windows wait.</summary>
    public const int DisUI = 31;
}
