using System.Numerics;
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>One corner of a quad as the quad shader reads it; the order of the fields is that of its inputs.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
struct QuadVertex
{
    public Vector3 Position;
    public Vector2 Uv;
    public uint Color;

    /// <summary>The place within the clipping rectangle, whose edges are at -1 and 1.</summary>
    public Vector2 Clip;

    public float Grey, Light;

    /// <summary>The place within the shape, counted from its middle.</summary>
    public Vector2 Place;
    public Vector2 HalfSize;
    public uint OutlineColor;
    public float CornerRadius, OutlineWidth, Sweep, SweepStart;
}
