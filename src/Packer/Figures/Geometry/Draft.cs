using System.Runtime.InteropServices;

namespace Packer.Figures.Geometry;

/// <summary>
/// A surface in the making: vertices and triangles, counter-clockwise seen from outside.
/// <paramref name="coarse"/> is the one factor for the fineness of all that is generated: 1 for close views, more for the card table.
/// </summary>
public sealed class Draft(float coarse)
{
    public delegate void Change(ref Vertex vertex);

    public float Coarse => coarse;
    public List<Vertex> Vertices { get; } = [];
    public List<int> Corners { get; private set; } = [];

    public Span<Vertex> Span => CollectionsMarshal.AsSpan(Vertices);

    /// <summary>An empty draft of the same fineness, for a part that is turned or smoothed by itself.</summary>
    public Draft Fresh() => new(coarse);

    /// <summary>How many steps a curve gets that has <paramref name="fine"/> of them in a close view.</summary>
    public int Steps(int fine, int least = 6) => Math.Max(least, (int)MathF.Round(fine / coarse));

    public int Add(Vector3 place, Vector3 normal, Vector3 colour, Paint paint = Paint.None, float light = 1, float gloss = 0,
        float line = 1, float alpha = 1, Vector2 picture = default)
    {
        Vertices.Add(new Vertex
        {
            Place = place, Normal = normal, Colour = colour, Paint = paint,
            Light = light, Gloss = gloss, Line = line, Alpha = alpha, Picture = picture,
        });
        return Vertices.Count - 1;
    }

    public void Triangle(int a, int b, int c)
    {
        Corners.Add(a);
        Corners.Add(b);
        Corners.Add(c);
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A sheet of vertices; <paramref name="at"/> makes the one for (column, row), both 0 to 1.</summary>
    public Draft Grid(int columns, int rows, Func<float, float, int> at, bool flip = false, bool closed = false)
    {
        var id = new int[columns + 1, rows + 1];
        for (int i = 0; i <= columns; i++)
            for (int j = 0; j <= rows; j++)
                id[i, j] = closed && i == columns ? id[0, j] : at(i / (float)columns, j / (float)rows);
        for (int i = 0; i < columns; i++)
            for (int j = 0; j < rows; j++)
            {
                if (flip)
                    Quad(id[i, j], id[i, j + 1], id[i + 1, j + 1], id[i + 1, j]);
                else
                    Quad(id[i, j], id[i + 1, j], id[i + 1, j + 1], id[i, j + 1]);
            }
        return this;
    }

    public Draft Append(Draft other)
    {
        int offset = Vertices.Count;
        Vertices.AddRange(other.Vertices);
        Corners.AddRange(other.Corners.Select(i => i + offset));
        return this;
    }

    public Draft Each(Change change)
    {
        foreach (ref var v in Span)
            change(ref v);
        return this;
    }

    /// <summary>The same for questions that take long.</summary>
    public Draft EachAtOnce(Change change)
    {
        Parallel.For(0, Vertices.Count, i => change(ref Span[i]));
        return this;
    }

    public Draft Colour(Vector3 colour, Paint paint = Paint.None) => Each((ref v) => (v.Colour, v.Paint) = (colour, paint));

    public Draft Line(float line) => Each((ref v) => v.Line = line);

    public Draft Bind(Func<Vector3, Weights> weights) => EachAtOnce((ref v) => v.Weights = weights(v.Place));

    public Draft Bind(int bone) => Each((ref v) => v.Weights = Weights.Of(bone));

    public Draft Move(Matrix4x4 m) => Each((ref v) =>
    {
        v.Place = Vector3.Transform(v.Place, m);
        v.Normal = Vector3.Normalize(Vector3.TransformNormal(v.Normal, m));
    });

    /// <summary>Smooth normals from the triangles; vertices at the same place share them.</summary>
    public Draft SmoothNormals()
    {
        static (int, int, int) Key(Vector3 p) =>
            ((int)MathF.Round(p.X * 20000), (int)MathF.Round(p.Y * 20000), (int)MathF.Round(p.Z * 20000));

        var sums = new Dictionary<(int, int, int), Vector3>();
        for (int i = 0; i < Corners.Count; i += 3)
        {
            Vector3 a = Vertices[Corners[i]].Place, b = Vertices[Corners[i + 1]].Place, c = Vertices[Corners[i + 2]].Place;
            foreach (var p in (ReadOnlySpan<Vector3>)[a, b, c])
                CollectionsMarshal.GetValueRefOrAddDefault(sums, Key(p), out _) += Vector3.Cross(b - a, c - a);
        }
        return Each((ref v) =>
        {
            if (sums.TryGetValue(Key(v.Place), out var n) && n.LengthSquared() > 1e-20f)
                v.Normal = Vector3.Normalize(n);
        });
    }

    /// <summary>Turns a closed piece outward, told by the sign of its volume.</summary>
    public Draft Outward(bool normalsToo = true)
    {
        double volume = 0;
        for (int i = 0; i < Corners.Count; i += 3)
        {
            var o = Vertices[0].Place;
            volume += Vector3.Dot(Vertices[Corners[i]].Place - o,
                Vector3.Cross(Vertices[Corners[i + 1]].Place - o, Vertices[Corners[i + 2]].Place - o));
        }
        return volume >= 0 ? this : TurnOver(normalsToo);
    }

    /// <summary>Turns an open sheet so that its middle faces away from a point.</summary>
    public Draft Away(Vector3 from)
    {
        var middle = Vertices[Vertices.Count / 2];
        return Vector3.Dot(middle.Normal, middle.Place - from) >= 0 ? this : TurnOver(true);
    }

    Draft TurnOver(bool normalsToo)
    {
        for (int i = 0; i < Corners.Count; i += 3)
            (Corners[i + 1], Corners[i + 2]) = (Corners[i + 2], Corners[i + 1]);
        return normalsToo ? Each((ref v) => v.Normal = -v.Normal) : this;
    }

    /// <summary>Drops every triangle whose three corners are hidden, and the vertices that no triangle uses any more.</summary>
    public Draft Drop(Func<Vertex, bool> hidden)
    {
        var marks = Vertices.Select(hidden).ToArray();
        Corners = [.. Corners.Chunk(3).Where(t => !(marks[t[0]] && marks[t[1]] && marks[t[2]])).SelectMany(t => t)];
        return Compact();
    }

    public Draft Compact()
    {
        var places = new int[Vertices.Count];
        Array.Fill(places, -1);
        var used = new List<Vertex>(Vertices.Count);
        foreach (ref int corner in CollectionsMarshal.AsSpan(Corners))
        {
            if (places[corner] < 0)
            {
                places[corner] = used.Count;
                used.Add(Vertices[corner]);
            }
            corner = places[corner];
        }
        Vertices.Clear();
        Vertices.AddRange(used);
        return this;
    }

    /// <summary>The open edges, joined to loops.</summary>
    public List<List<int>> OpenEdges()
    {
        var half = new HashSet<(int, int)>();
        for (int i = 0; i < Corners.Count; i += 3)
            for (int k = 0; k < 3; k++)
                half.Add((Corners[i + k], Corners[i + (k + 1) % 3]));
        var next = half.Where(e => !half.Contains((e.Item2, e.Item1))).OrderBy(e => e).DistinctBy(e => e.Item1)
            .ToDictionary(e => e.Item1, e => e.Item2);

        var loops = new List<List<int>>();
        while (next.Count > 0)
        {
            int at = next.Keys.Min();
            var loop = new List<int>();
            while (next.Remove(at, out int to))
            {
                loop.Add(at);
                at = to;
            }
            if (loop.Count > 5)
                loops.Add(loop);
        }
        return loops;
    }
}
