using System.Numerics;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>The matrices of one rig on the graphics card, sent once a frame.</summary>
sealed class BoneBuffer(GraphicsDevice device) : IDisposable
{
    /// <summary>The most bones that the surface shader has room for.</summary>
    public const int Most = 128;

    readonly uint name = device.Gl.GenBuffer();
    long sent = -1;

    /// <param name="picture">Counts the pictures: within one, nothing moves.</param>
    public unsafe void Use(Rig rig, long picture)
    {
        var gl = device.Gl;
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, name);
        if (sent == picture)
            return;
        sent = picture;
        var matrices = rig.Matrices();
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)(Most * sizeof(Matrix4x4)), null, BufferUsageARB.StreamDraw);
        gl.BufferSubData(BufferTargetARB.UniformBuffer, 0, matrices);
    }

    public void Dispose() => device.Gl.DeleteBuffer(name);
}
