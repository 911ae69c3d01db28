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
}
