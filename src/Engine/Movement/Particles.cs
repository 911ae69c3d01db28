namespace Ginkgo;

/// <summary>Small things that fly about for joy alone. Whoever wants it quiet does without them.</summary>
public static class Particles
{
    public static bool AreShown { get; set; } = true;
}
