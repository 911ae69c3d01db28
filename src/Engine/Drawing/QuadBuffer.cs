using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>Quads on the graphics card. They stay there and are drawn again as long as nothing changes.</summary>
/// <remarks>Most quads are plain and have a third of the data: what only the others need lies in a buffer of its own.</remarks>
sealed unsafe class QuadBuffer : IDisposable
{
    /// <summary>Instead of a count of numbers: a colour.</summary>
    const int Bytes = 0;

    readonly GL gl;
    readonly uint plain, finished, vertices, finishVertices, indices;
    readonly List<QuadVertex> corners = [];
    readonly List<FinishVertex> finishes = [];
    int room;

    public QuadBuffer(GraphicsDevice device)
    {
        gl = device.Gl;
        (plain, finished) = (gl.GenVertexArray(), gl.GenVertexArray());
        vertices = gl.GenBuffer();
        finishVertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        foreach (var array in (uint[])[plain, finished])
        {
            gl.BindVertexArray(array);
            gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
            Describe<QuadVertex>(0, 3, 2, Bytes);
        }
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, finishVertices);
        Describe<FinishVertex>(3, 2, 2, 2, 2, Bytes, 4);
    }

    /// <param name="input">The shader's first one.</param>
    /// <param name="fields">How many numbers each input has.</param>
    void Describe<T>(uint input, params ReadOnlySpan<int> fields) where T : unmanaged
    {
        var offset = 0;
        foreach (var count in fields)
        {
            gl.EnableVertexAttribArray(input);
            if (count == Bytes)
                gl.VertexAttribPointer(input++, 4, VertexAttribPointerType.UnsignedByte, true, (uint)sizeof(T), (void*)offset);
            else
                gl.VertexAttribPointer(input++, count, VertexAttribPointerType.Float, false, (uint)sizeof(T), (void*)offset);
            offset += Math.Max(count, 1) * sizeof(float);
        }
    }

    public void Clear()
    {
        corners.Clear();
        finishes.Clear();
    }

    /// <summary>Adds quads, four corners each, and tells which is the first of them. Plain ones have no finish, and come last.</summary>
    public int Add(ReadOnlySpan<QuadVertex> corners, ReadOnlySpan<FinishVertex> finishes = default)
    {
        var first = this.corners.Count / 4;
        this.corners.AddRange(corners);
        this.finishes.AddRange(finishes);
        return first;
    }

    /// <summary>Sends everything that was added to the graphics card.</summary>
    public void Send()
    {
        gl.BindVertexArray(plain);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<QuadVertex>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(corners), BufferUsageARB.StreamDraw);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, finishVertices);
        gl.BufferData<FinishVertex>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(finishes), BufferUsageARB.StreamDraw);
        if (corners.Count / 4 > room)
            Grow();
    }

    /// <summary>All quads name their corners in the same order.</summary>
    void Grow()
    {
        room = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(corners.Count / 4, 64));
        var order = new uint[room * 6];
        for (uint quad = 0; quad < room; quad++)
        {
            new ReadOnlySpan<uint>([quad * 4, quad * 4 + 1, quad * 4 + 2, quad * 4 + 2, quad * 4 + 3, quad * 4])
                .CopyTo(order.AsSpan((int)quad * 6));
        }
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, order, BufferUsageARB.StaticDraw);
    }

    /// <summary>Draws some of the quads with the shader and the texture in use.</summary>
    public void Draw(int first, int count, bool isPlain)
    {
        gl.BindVertexArray(isPlain ? plain : finished);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count * 6, DrawElementsType.UnsignedInt, (void*)(first * 6 * sizeof(uint)));
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(plain);
        gl.DeleteVertexArray(finished);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(finishVertices);
        gl.DeleteBuffer(indices);
    }
}
