namespace Ginkgo;

/// <summary>What the units of a canvas hold on to.</summary>
public enum ScaleMode
{
    ConstantPixelSize,
    ScaleWithScreenSize,
    ConstantPhysicalSize,
}
