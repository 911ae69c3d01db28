/*
 * Uploads a mesh's corners and triangle list as static data when it is constructed, and draws
 * ranges of them. The constructor records buffers and layout in a vertex array, so Draw only has
 * to bind that one. After Dispose nothing is left to draw from.
 */
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>A mesh on the graphics card.</summary>
sealed unsafe class MeshBuffer : IDisposable
{
    readonly GL gl;
    readonly uint array, vertices, corners;

    public MeshBuffer(GraphicsDevice device, Mesh mesh)
    {
        gl = device.Gl;
        array = gl.GenVertexArray();
        // Bound before the rest, because the element buffer and the inputs are recorded in the
        // array that is bound at the time.
        gl.BindVertexArray(array);
        vertices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<MeshVertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        corners = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, corners);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, mesh.Corners, BufferUsageARB.StaticDraw);

        // The offsets follow the packed fields of MeshVertex and must change with them.
        // Normalizing makes a short of 32767 or an unsigned byte of 255 arrive as 1.
        Describe(0, 3, VertexAttribPointerType.Short, 0);
        Describe(1, 3, VertexAttribPointerType.Byte, 8);
        Describe(2, 4, VertexAttribPointerType.UnsignedByte, 12);
        Describe(3, 4, VertexAttribPointerType.UnsignedByte, 16);
        gl.EnableVertexAttribArray(4);
        // Bone numbers are indices, so they stay integers.
        gl.VertexAttribIPointer(4, 4, VertexAttribIType.UnsignedByte, (uint)sizeof(MeshVertex), (void*)20);
        Describe(5, 4, VertexAttribPointerType.UnsignedByte, 24);
        Describe(6, 2, VertexAttribPointerType.UnsignedShort, 28);
    }

    void Describe(uint input, int count, VertexAttribPointerType type, int offset)
    {
        gl.EnableVertexAttribArray(input);
        gl.VertexAttribPointer(input, count, type, true, (uint)sizeof(MeshVertex), (void*)offset);
    }

    /// <summary>Draws some of the triangles with the shader in use.</summary>
    public void Draw(MeshPart part)
    {
        gl.BindVertexArray(array);
        // First counts corners, OpenGL wants bytes: corner 300 begins at byte 600.
        gl.DrawElements(PrimitiveType.Triangles, (uint)part.Count, DrawElementsType.UnsignedShort, (void*)(part.First * sizeof(ushort)));
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(corners);
    }
}
