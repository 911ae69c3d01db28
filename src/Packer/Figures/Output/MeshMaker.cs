/*
 * Packs the drafts of a figure's parts into one list of vertices and one of corners, which the
 * Mesh carries along with skeleton, box and covers. Make first sorts the parts by stuff; vertices
 * and corners are then laid out in that same order, and a running offset ties each draft's own
 * corner numbers to the shared list. Vertex squeezes each drafted vertex into its packed form,
 * with its place measured within the box around all of them.
 */
using Packer.Figures.Geometry;

namespace Packer.Figures.Output;

/// <summary>Makes one mesh of some parts: places in 16 bits, all else in bytes, since every player downloads them.</summary>
public static class MeshMaker
{
    /// <param name="place">Gives each vertex its place on the body's map, for what is worn.</param>
    public static Mesh Make(string name, Skeleton? skeleton, IEnumerable<Part> parts, Func<Vector3, (byte X, byte Y, byte Height)>? place = null)
    {
        // Parts of one stuff become one, in the order of drawing.
        var groups = parts.Where(part => part.Draft.Corners.Count > 0).GroupBy(part => part.Stuff).OrderBy(group => group.Key).ToArray();
        var drafts = groups.SelectMany(group => group).Select(part => part.Draft).ToArray();
        var drafted = drafts.SelectMany(draft => draft.Vertices).ToArray();
        // Corners are 16-bit numbers, which sets the upper limit. None at all must stop here too,
        // since Aggregate without a seed fails on an empty list.
        if (drafted.Length is 0 or > ushort.MaxValue)
            throw new InvalidOperationException($"{name} has {drafted.Length} vertices");

        var places = drafted.Select(v => Units.Point(v.Place)).ToArray();
        Vector3 low = places.Aggregate(Vector3.Min), high = places.Aggregate(Vector3.Max);
        // Half is at least 1e-4 on each axis, so that a flat mesh doesn't divide by zero below.
        Vector3 centre = (low + high) / 2, half = Vector3.Max((high - low) / 2, new(1e-4f));
        var vertices = new MeshVertex[drafted.Length];
        // Each step fills only its own slot, but place is called from several threads at once and
        // must bear that. The covers read these vertices, so this comes before the loop over the
        // groups.
        Parallel.For(0, vertices.Length, i => vertices[i] = Vertex(drafted[i], (places[i] - centre) / half, place?.Invoke(drafted[i].Place) ?? default));

        var corners = new List<ushort>();
        var meshParts = new List<MeshPart>();
        var covers = new Cover();
        int first = 0;
        foreach (var group in groups)
        {
            int from = corners.Count;
            foreach (var part in group)
            {
                int start = corners.Count;
                // Left and right are exchanged, so triangles turn the other way round.
                foreach (int[] t in part.Draft.Corners.Chunk(3))
                    corners.AddRange([(ushort)(first + t[0]), (ushort)(first + t[2]), (ushort)(first + t[1])]);
                if (part.Hides && place != null)
                    covers.Add(vertices, corners[start..]);
                // Each draft counts its vertices from 0: after one of 100 vertices, corner 3 of
                // the next becomes 103.
                first += part.Draft.Vertices.Count;
            }
            meshParts.Add(new(group.Key, from, corners.Count - from));
        }
        return new(name, skeleton, centre, half, vertices, [.. corners], [.. meshParts], covers.Finish());
    }

    static MeshVertex Vertex(in Vertex v, Vector3 place, (byte X, byte Y, byte Height) onMap)
    {
        // Clamping comes before the cast, or a value just out of range could wrap round: 1.2
        // becomes 32767.
        static short Short(float x) => (short)MathF.Round(Math.Clamp(x, -1, 1) * short.MaxValue);
        static sbyte Signed(float x) => (sbyte)MathF.Round(Math.Clamp(x, -1, 1) * sbyte.MaxValue);
        static byte Byte(float x) => (byte)MathF.Round(Math.Clamp(x, 0, 1) * byte.MaxValue);
        static ushort Half(float x) => (ushort)MathF.Round(Math.Clamp(x, 0, 1) * ushort.MaxValue);

        // Mirrored in x as the places are, or the light would fall on the wrong side.
        var normal = Units.Direction(v.Normal);
        Span<byte> bones = stackalloc byte[4], shares = stackalloc byte[4];
        v.Weights.Write(bones, shares);
        return new()
        {
            X = Short(place.X), Y = Short(place.Y), Z = Short(place.Z), MapX = onMap.X, MapY = onMap.Y, Height = onMap.Height,
            NormalX = Signed(normal.X), NormalY = Signed(normal.Y), NormalZ = Signed(normal.Z),
            Color = new Color(v.Colour.X, v.Colour.Y, v.Colour.Z, v.Alpha).Packed,
            Light = Byte(v.Light), Paint = v.Paint, Gloss = Byte(v.Gloss), Line = Byte(v.Line),
            Bones = BitConverter.ToUInt32(bones), Shares = BitConverter.ToUInt32(shares),
            PictureX = Half(v.Picture.X), PictureY = Half(v.Picture.Y),
        };
    }
}
