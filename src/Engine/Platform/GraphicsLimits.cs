using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>What a graphics card can do.</summary>
/// <param name="Version">Of OpenGL, as 33 for 3.3.</param>
/// <param name="IsSoftware">There is none: the processor does its work.</param>
public readonly record struct GraphicsLimits(
    int Version, int TextureSize, int CubemapSize, int Targets, int Samples, bool IsSoftware = false)
{
    static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "SwiftShader", "GDI Generic"];

    public bool HasComputeShaders => Version >= 43;

    /// <param name="found">What the machine has instead of what all drawing needs.</param>
    internal static PlatformNotSupportedException TooLow(string found) =>
        new($"The game needs OpenGL 3.3, which a driver for the graphics card brings. This machine has none: {found}");

    internal static GraphicsLimits Of(GL gl) => new(
        gl.GetInteger(GetPName.MajorVersion) * 10 + gl.GetInteger(GetPName.MinorVersion),
        gl.GetInteger(GetPName.MaxTextureSize),
        gl.GetInteger(GetPName.MaxCubeMapTextureSize),
        gl.GetInteger(GetPName.MaxDrawBuffers),
        gl.GetInteger((GetPName)GLEnum.MaxSamples),
        Array.Exists(softwareRenderers, gl.GetStringS(StringName.Renderer).Contains));
}
