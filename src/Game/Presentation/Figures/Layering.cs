using System.Numerics;
using System.Runtime.CompilerServices;

namespace Game.General;

/// <summary>
/// Fits pieces that are worn over each other: what can't be seen is left out, and what would come through is pressed to the body.
/// It only looks at maps that the pieces bring along, so any garment goes with any other.
/// </summary>
public sealed class Layering
{
    /// <summary>Heights on the map are counted in steps of 1.2 mm, here in the units of the figures.</summary>
    const float HeightStep = .0012f * .63f / 1.52f;

    /// <summary>How far below an outer garment an inner one has to stay.</summary>
    const int Clearance = 4;

    /// <summary>
    /// A pressed piece keeps a tenth of its heights, so that embroidery stays on its cloth,
    /// but never more than this: curls stand high.
    /// </summary>
    const float MostKept = 1.2f;

    /// <summary>How much of the light an outer garment takes from what lies under its edge.</summary>
    const float Shadow = .66f;

    /// <summary>Each garment's cover with its rim, made when it is first worn.</summary>
    static readonly ConditionalWeakTable<byte[], byte[]> rims = [];

    readonly byte[] heights = new byte[WornMap.Side * WornMap.Side];
    readonly EdgeShadows shadows = new();
    readonly bool[] isDeep = new bool[WornMap.Side * WornMap.Side], hidesDrawn = new bool[WornMap.Side * WornMap.Side];
    /// <summary>Where outside is, for places of two by two cells.</summary>
    readonly Vector3[] outward = new Vector3[WornMap.Side * WornMap.Side / 4];
    bool isCovered, hasShadows;

    /// <summary>Takes the pieces from the skin outwards and gives back what is left of each, in the same order.</summary>
    public Mesh[] Fit(IReadOnlyList<Mesh> pieces)
    {
        Array.Fill(heights, WornMap.Free);
        Array.Clear(isDeep);
        Array.Clear(hidesDrawn);
        isCovered = hasShadows = false;
        var fitted = new Mesh[pieces.Count];
        for (var i = pieces.Count - 1; i >= 0; i--)
        {
            fitted[i] = isCovered ? Fit(pieces[i]) : pieces[i];
            Cover(pieces[i].Cover);
        }
        return fitted;
    }

    void Cover(byte[] pieces)
    {
        var cover = pieces.Length == 0 ? pieces : rims.GetValue(pieces, WornMap.WithRim);
        for (var cell = 0; cell < cover.Length; cell++)
        {
            heights[cell] = (byte)Math.Min(heights[cell], WornMap.HeightIn(cover[cell]));
            isDeep[cell] |= WornMap.IsDeep(cover[cell]);
            // Beside a hat the soft hairline on the forehead stays.
            hidesDrawn[cell] |= WornMap.HeightIn((WornMap.IsOnHead(cell) ? pieces : cover)[cell]) != WornMap.Free;
        }
        isCovered |= cover.Length > 0;
        hasShadows &= cover.Length == 0;
    }

    Mesh Fit(Mesh mesh)
    {
        var corners = new List<ushort>(mesh.Corners.Length);
        var parts = new List<MeshPart>();
        foreach (var part in mesh.Parts)
        {
            var first = corners.Count;
            for (var i = part.First; i < part.First + part.Count; i += 3)
            {
                if (!IsHidden(mesh, i) || !IsHidden(mesh, i + 1) || !IsHidden(mesh, i + 2))
                    corners.AddRange(mesh.Corners.AsSpan(i, 3));
            }
            parts.Add(part with { First = first, Count = corners.Count - first });
        }
        var vertices = Press(mesh);
        return corners.Count == mesh.Corners.Length && vertices == mesh.Vertices ? mesh : mesh.With(vertices, [.. corners], [.. parts]);
    }

    /// <summary>Drawn folds and seams stand so little off their cloth that they would come through even near an edge.</summary>
    bool IsHidden(Mesh mesh, int corner)
    {
        ref readonly var vertex = ref mesh.Vertices[mesh.Corners[corner]];
        var cell = WornMap.Cell(vertex.MapX, vertex.MapY);
        return !IsOffMap(vertex) && isDeep[cell] || !IsOffMap(vertex) && vertex.Line == 0 && hidesDrawn[cell];
    }

    /// <summary>The features of a face have no place on the map.</summary>
    static bool IsOffMap(in MeshVertex vertex) => vertex is { MapX: 0, MapY: 0 };

    /// <summary>Presses corners that would come through, and darkens those that lie under an edge or near it.</summary>
    MeshVertex[] Press(Mesh mesh)
    {
        var vertices = mesh.Vertices;
        for (var i = 0; i < vertices.Length; i++)
        {
            var vertex = mesh.Vertices[i];
            if (IsOffMap(vertex))
                continue;
            if (!hasShadows)
                shadows.Find(heights);
            hasShadows = true;

            var covered = shadows.At(vertex);
            if (covered > 0)
            {
                if (vertices == mesh.Vertices)
                {
                    vertices = (MeshVertex[])mesh.Vertices.Clone();
                    FindOutward(mesh.Vertices);
                }
                vertex.Light = (byte)(vertex.Light * (1 - Shadow * covered));
                vertices[i] = vertex;
            }

            var above = vertex.Height / 2f - Math.Max(0, heights[WornMap.Cell(vertex.MapX, vertex.MapY)] - Clearance);
            if (above <= 0 || heights[WornMap.Cell(vertex.MapX, vertex.MapY)] == WornMap.Free)
                continue;
            var way = Outward(vertex) * ((above - MostKept * (1 - MathF.Exp(-.1f / MostKept * above))) * HeightStep)
                / mesh.Half * short.MaxValue;
            vertex.X = (short)Math.Clamp(vertex.X - way.X, short.MinValue, short.MaxValue);
            vertex.Y = (short)Math.Clamp(vertex.Y - way.Y, short.MinValue, short.MaxValue);
            vertex.Z = (short)Math.Clamp(vertex.Z - way.Z, short.MinValue, short.MaxValue);
            vertices[i] = vertex;
        }
        return vertices;
    }

    void FindOutward(MeshVertex[] vertices)
    {
        Array.Clear(outward);
        foreach (ref readonly var vertex in vertices.AsSpan())
            outward[Place(vertex)] += Normal(vertex);
    }

    /// <summary>
    /// Bands and cords are round: their own normals point to all sides,
    /// and those of the cloth around them say where the body is.
    /// </summary>
    Vector3 Outward(in MeshVertex vertex)
    {
        Vector3 own = Normal(vertex), all = Vector3.Normalize(outward[Place(vertex)]);
        return Vector3.Dot(own, all) < .85f ? all : own;
    }

    static int Place(in MeshVertex vertex) => vertex.MapY / 4 * (WornMap.Side / 2) + vertex.MapX / 4;

    static Vector3 Normal(in MeshVertex vertex) => new Vector3(vertex.NormalX, vertex.NormalY, vertex.NormalZ) / sbyte.MaxValue;
}
