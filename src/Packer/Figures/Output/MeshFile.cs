using Packer.Figures.Geometry;

namespace Packer.Figures.Output;

/// <summary>Writes parts as one mesh: places in 16 bits, all else in bytes, since every player downloads them.</summary>
/// <remarks>
/// Head: "GKM1", the skeleton's name, centre and half size of the box that the places lie in, counts of vertices, corners and parts.
/// Then for each part its stuff and the corner where it ends, the vertices, the corners in 16 bits, and the cover if there is one.
/// </remarks>
public static class MeshFile
{
    public const int VertexSize = 32;
    static ReadOnlySpan<byte> Mark => "GKM1"u8;

    /// <param name="place">Gives each vertex its place on the body's chart.</param>
    public static byte[] Write(IEnumerable<Part> parts, string skeleton, Func<Vector3, (byte X, byte Y, byte Height)>? place = null)
    {
        // Parts of one stuff become one, in the order of the stuffs, which is the order of drawing.
        var groups = parts.Where(p => p.Draft.Corners.Count > 0).GroupBy(p => p.Stuff).OrderBy(g => g.Key)
            .Select(g => (Stuff: g.Key, Draft: Joined(g.Select(p => p.Draft)))).ToArray();
        var vertices = groups.SelectMany(g => g.Draft.Vertices).ToArray();
        if (vertices.Length > ushort.MaxValue)
            throw new InvalidOperationException($"{vertices.Length} vertices are too many for one mesh");
        var places = vertices.Select(v => Units.Point(v.Place)).ToArray();
        Vector3 low = places.Aggregate(Vector3.Min), high = places.Aggregate(Vector3.Max);
        Vector3 centre = (low + high) / 2, half = Vector3.Max((high - low) / 2, new(1e-4f));

        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(skeleton);
        foreach (var v in (ReadOnlySpan<Vector3>)[centre, half])
        {
            writer.Write(v.X);
            writer.Write(v.Y);
            writer.Write(v.Z);
        }
        writer.Write(vertices.Length);
        writer.Write(groups.Sum(g => g.Draft.Corners.Count));
        writer.Write(groups.Length);
        int corner = 0;
        foreach (var (stuff, draft) in groups)
        {
            writer.Write((byte)stuff);
            writer.Write(corner += draft.Corners.Count);
        }
        var charted = new (byte X, byte Y, byte Height)[vertices.Length];
        if (place != null)
            Parallel.For(0, vertices.Length, i => charted[i] = place(vertices[i].Place));
        for (int i = 0; i < vertices.Length; i++)
            WriteVertex(writer, vertices[i], (places[i] - centre) / half, charted[i]);
        int first = 0;
        foreach (var (_, draft) in groups)
        {
            // Left and right are exchanged, so triangles turn the other way round.
            for (int i = 0; i < draft.Corners.Count; i += 3)
                foreach (int k in (ReadOnlySpan<int>)[0, 2, 1])
                    writer.Write((ushort)(first + draft.Corners[i + k]));
            first += draft.Vertices.Count;
        }
        return stream.ToArray();
    }

    static Draft Joined(IEnumerable<Draft> drafts) => drafts.Aggregate(new Draft(1), (all, d) => all.Append(d));

    static void WriteVertex(BinaryWriter writer, in Vertex v, Vector3 place, (byte X, byte Y, byte Height) charted)
    {
        static short Short(float x) => (short)MathF.Round(Math.Clamp(x, -1, 1) * short.MaxValue);
        static sbyte Signed(float x) => (sbyte)MathF.Round(Math.Clamp(x, -1, 1) * sbyte.MaxValue);
        static byte Byte(float x) => (byte)MathF.Round(Math.Clamp(x, 0, 1) * byte.MaxValue);
        static ushort Half(float x) => (ushort)MathF.Round(Math.Clamp(x, 0, 1) * ushort.MaxValue);

        var normal = Units.Direction(v.Normal);
        writer.Write(Short(place.X));
        writer.Write(Short(place.Y));
        writer.Write(Short(place.Z));
        writer.Write(charted.X);
        writer.Write(charted.Y);
        writer.Write(Signed(normal.X));
        writer.Write(Signed(normal.Y));
        writer.Write(Signed(normal.Z));
        writer.Write(charted.Height);
        writer.Write(Byte(v.Colour.X));
        writer.Write(Byte(v.Colour.Y));
        writer.Write(Byte(v.Colour.Z));
        writer.Write(Byte(v.Alpha));
        writer.Write(Byte(v.Light));
        writer.Write((byte)v.Paint);
        writer.Write(Byte(v.Gloss));
        writer.Write(Byte(v.Line));
        Span<byte> bones = stackalloc byte[4], shares = stackalloc byte[4];
        v.Weights.Write(bones, shares);
        writer.Write(bones);
        writer.Write(shares);
        writer.Write(Half(v.Picture.X));
        writer.Write(Half(v.Picture.Y));
    }
}
