using System.Numerics;
using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>
/// A shape of triangles, clockwise seen from outside.
/// Any thread may make one; it goes to the graphics card when it is first drawn.
/// </summary>
/// <param name="skeleton">The skeleton whose bones its corners name; null if it moves as a whole.</param>
/// <param name="centre">The middle of the box that all its corners lie in.</param>
/// <param name="half">Half the size of that box.</param>
/// <param name="cover">
/// For each cell of a map of the body how high this mesh lies over it, and whether what is below can be seen; empty if it covers nothing.
/// </param>
public sealed class Mesh(
    string name, Skeleton? skeleton, Vector3 centre, Vector3 half,
    MeshVertex[] vertices, ushort[] corners, MeshPart[] parts, byte[] cover) : IAsset
{
    MeshBuffer? buffer;

    public string Name => name;
    public Skeleton? Skeleton => skeleton;
    public Vector3 Centre => centre;
    public Vector3 Half => half;
    public MeshVertex[] Vertices => vertices;
    public ushort[] Corners => corners;
    public MeshPart[] Parts => parts;
    public byte[] Cover => cover;

    /// <summary>A bone that moves at least a part of it.</summary>
    internal int SomeBone => (int)(vertices[0].Bones & 255);

    /// <summary>The most bones that move one of its corners; software renderers thank for every one less.</summary>
    internal int BonesPerVertex { get; } = skeleton == null ? 0 : CountBones(vertices);

    internal Limb[] Limbs => field ??= Limb.Of(this);

    /// <summary>The same mesh with other corners and triangles.</summary>
    public Mesh With(MeshVertex[] otherVertices, ushort[] otherCorners, MeshPart[] otherParts) =>
        new(name, skeleton, centre, half, otherVertices, otherCorners, otherParts, cover);

    internal MeshBuffer Prepare(GraphicsDevice device) => buffer ??= new(device, this);

    /// <summary>Takes the mesh off the graphics card; if it is drawn again it goes back there.</summary>
    public void Release()
    {
        buffer?.Dispose();
        buffer = null;
    }

    static int CountBones(MeshVertex[] vertices)
    {
        var most = 1;
        foreach (ref readonly var vertex in vertices.AsSpan())
        {
            if (vertex.Shares > 0xffff)
                return 4;
            if (vertex.Shares > 0xff)
                most = 2;
        }
        return most;
    }

    public byte[] Write()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(skeleton?.Name ?? "");
        foreach (var part in (ReadOnlySpan<float>)[centre.X, centre.Y, centre.Z, half.X, half.Y, half.Z])
            writer.Write(part);
        Write(writer, vertices);
        Write(writer, corners);
        Write(writer, parts);
        Write(writer, cover);
        return stream.ToArray();
    }

    internal static Mesh Read(Archive archive, ArchiveEntry entry)
    {
        using var reader = new BinaryReader(archive.Open(entry));
        var bones = reader.ReadString();
        var skeleton = bones == ""
            ? null
            : archive.Load<Skeleton>(bones) ?? throw new InvalidDataException($"its skeleton \"{bones}\" is missing");
        Vector3 ReadVector() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        return new(entry.Name, skeleton, ReadVector(), ReadVector(),
            Read<MeshVertex>(reader), Read<ushort>(reader), Read<MeshPart>(reader), Read<byte>(reader));
    }

    static void Write<T>(BinaryWriter writer, T[] items) where T : unmanaged
    {
        writer.Write(items.Length);
        writer.Write(MemoryMarshal.AsBytes<T>(items));
    }

    static T[] Read<T>(BinaryReader reader) where T : unmanaged
    {
        var items = new T[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }
}
