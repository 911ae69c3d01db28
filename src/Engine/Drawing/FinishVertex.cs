using System.Numerics;
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>
/// What the quad shader reads of a corner beside its <see cref="QuadVertex"/>, unless the quad is plain;
/// the order of the fields is that of its inputs.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
struct FinishVertex
{
    /// <summary>For quads that nothing shapes: all of them lies within.</summary>
    static readonly Vector2 endless = new(1e9f);

    /// <summary>The place within the clipping rectangle, whose edges are at -1 and 1.</summary>
    public Vector2 Clip;

    public float Grey, Light;

    /// <summary>The place within the shape, counted from its middle.</summary>
    public Vector2 Place;
    public Vector2 HalfSize;
    public uint OutlineColor;
    public float CornerRadius, OutlineWidth, Sweep, SweepStart;

    /// <summary>The finish of plain quads that are drawn together with others.</summary>
    public static FinishVertex Plain => new() { HalfSize = endless, Sweep = 1 };
}
