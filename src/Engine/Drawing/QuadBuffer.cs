using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Ginkgo;

/// <summary>Quads on the graphics card. They stay there and are drawn again as long as nothing changes.</summary>
sealed unsafe class QuadBuffer : IDisposable
{
    readonly GraphicsDevice device;
    readonly GL gl;
    readonly uint array, vertices, indices;
    readonly List<QuadVertex> corners = [];
    int room;

    public QuadBuffer(GraphicsDevice device)
    {
        this.device = device;
        gl = device.Gl;
        array = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        DescribeVertex();
    }

    void DescribeVertex()
    {
        var offset = 0;
        uint input = 0;
        Floats(3);
        Floats(2);
        Bytes();
        Floats(2);
        Floats(2);
        Floats(2);
        Floats(2);
        Bytes();
        Floats(4);

        void Floats(int count) => Add(count, VertexAttribPointerType.Float, sizeof(float) * count);
        void Bytes() => Add(4, VertexAttribPointerType.UnsignedByte, 4);

        void Add(int count, VertexAttribPointerType type, int size)
        {
            gl.EnableVertexAttribArray(input);
            gl.VertexAttribPointer(input++, count, type, type == VertexAttribPointerType.UnsignedByte, (uint)sizeof(QuadVertex), (void*)offset);
            offset += size;
        }
    }

    public int Count => corners.Count / 4;

    public void Clear() => corners.Clear();

    /// <summary>Adds room for quads, four corners each, to be written before anything else is added.</summary>
    public Span<QuadVertex> Add(int quads)
    {
        var start = corners.Count;
        CollectionsMarshal.SetCount(corners, start + quads * 4);
        return CollectionsMarshal.AsSpan(corners)[start..];
    }

    /// <summary>Sends everything that was added to the graphics card.</summary>
    public void Send()
    {
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<QuadVertex>(BufferTargetARB.ArrayBuffer, CollectionsMarshal.AsSpan(corners), BufferUsageARB.StreamDraw);
        if (Count > room)
            Grow();
    }

    /// <summary>All quads name their corners in the same order.</summary>
    void Grow()
    {
        room = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(Count, 64));
        var order = new uint[room * 6];
        for (uint quad = 0; quad < room; quad++)
            new ReadOnlySpan<uint>([quad * 4, quad * 4 + 1, quad * 4 + 2, quad * 4 + 2, quad * 4 + 3, quad * 4]).CopyTo(order.AsSpan((int)quad * 6));
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, order, BufferUsageARB.StaticDraw);
    }

    /// <summary>Draws some of the quads with the shader and the texture in use.</summary>
    public void Draw(int first, int count)
    {
        gl.BindVertexArray(array);
        gl.DrawElements(PrimitiveType.Triangles, (uint)count * 6, DrawElementsType.UnsignedInt, (void*)(first * 6 * sizeof(uint)));
    }

    public void Dispose()
    {
        gl.DeleteVertexArray(array);
        gl.DeleteBuffer(vertices);
        gl.DeleteBuffer(indices);
    }
}
