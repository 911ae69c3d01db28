namespace Ginkgo;

/// <summary>Where a canvas is seen.</summary>
public enum RenderMode
{
    /// <summary>It fills the window and lies over what cameras see there.</summary>
    ScreenSpaceOverlay,

    /// <summary>The same; there is one view of the interface.</summary>
    ScreenSpaceCamera,

    /// <summary>It stands in the world, and the cameras that see its layer draw it.</summary>
    WorldSpace,
}
