/*
 * Samples a field on a regular grid, negative inside, and meshes it with one vertex for each cell
 * whose corners differ in sign. Build runs the steps in a fixed order: Sample fills the values,
 * Span makes vertices and quads, Settle evens them out, and Cut trims them when a second field is
 * given. Until the end the vertices live only in points, while the draft holds corner indices into
 * that array, so the two must stay in step. Build then adds the points to the draft in that same
 * order.
 */
namespace Packer.Figures.Geometry;

/// <summary>Turns a distance field into triangles on a sparse grid, cut exactly where <c>keep</c> becomes negative.</summary>
public sealed class SurfaceNet
{
    const int Block = 6;

    readonly Field field;
    readonly Vector3 low;
    readonly float cell;
    readonly int nx, ny, nz;
    readonly Draft draft;
    Vector3[] points = [];

    SurfaceNet(Draft draft, Field field, Vector3 low, Vector3 high, float cell)
    {
        this.draft = draft;
        this.field = field;
        this.low = low;
        // The limits in Sample, Settle and Cut are measured in this scaled cell, so they loosen
        // together with the grid.
        this.cell = cell * draft.Coarse;
        var size = (high - low) / this.cell;
        // Counts sample points, one more than cells: a size of 10.2 cells gives 11 cells and 12
        // points, so the last point lies at or past high.
        nx = (int)MathF.Ceiling(size.X) + 1;
        ny = (int)MathF.Ceiling(size.Y) + 1;
        nz = (int)MathF.Ceiling(size.Z) + 1;
    }

    public static Draft Build(float coarse, Field field, Vector3 low, Vector3 high, float cell, Field? keep = null)
    {
        var draft = new Draft(coarse);
        var net = new SurfaceNet(draft, field, low, high, cell);
        net.Span(net.Sample());
        net.Settle();
        if (keep != null)
            net.Cut(keep);
        foreach (var p in net.points)
            draft.Add(p, default, Vector3.One);
        // Normals come from the field, never from the triangles: this is why coarse meshes look smooth.
        return draft.Compact().EachAtOnce((ref v) => v.Normal = field.Normal(v.Place));
    }

    float[] Sample()
    {
        var values = new float[nx * ny * nz];
        int bx = (nx + Block - 1) / Block, by = (ny + Block - 1) / Block, bz = (nz + Block - 1) / Block;
        // Half the diagonal of a block, 6 × √3/2 or about 5.2 cells. A block is skipped when its
        // middle is over 2.2 times that from zero, about 11.5 cells, which holds for fields that
        // change by at most 2.2 per unit of distance.
        float radius = Block * cell * .87f;
        // Blocks share no samples, so no two threads write the same slot, but the field itself is
        // called from several threads at once.
        Parallel.For(0, bx * by * bz, b =>
        {
            int x0 = b % bx * Block, y0 = b / bx % by * Block, z0 = b / (bx * by) * Block;
            float middle = field(low + new Vector3(x0 + Block / 2f, y0 + Block / 2f, z0 + Block / 2f) * cell);
            bool far = MathF.Abs(middle) > radius * 2.2f; // the surface can't pass through this block
            for (int z = z0; z < Math.Min(z0 + Block, nz); z++)
                for (int y = y0; y < Math.Min(y0 + Block, ny); y++)
                    for (int x = x0; x < Math.Min(x0 + Block, nx); x++)
                        values[(z * ny + y) * nx + x] = far ? middle : field(low + new Vector3(x, y, z) * cell);
        });
        return values;
    }

    /// <summary>One vertex in every cell that the surface crosses, one quad across every edge that it crosses.</summary>
    void Span(float[] values)
    {
        int sx = 1, sy = nx, sz = nx * ny;
        var id = new int[values.Length];
        // -1 marks a cell without a vertex; Edge tests for it.
        Array.Fill(id, -1);
        var found = new List<Vector3>();
        Span<float> v = stackalloc float[8];
        for (int z = 0; z < nz - 1; z++)
            for (int y = 0; y < ny - 1; y++)
                for (int x = 0; x < nx - 1; x++)
                {
                    int i0 = z * sz + y * sy + x, inside = 0;
                    for (int k = 0; k < 8; k++)
                    {
                        // The bits of k pick the corner: 5 is binary 101, one step along x and one
                        // along z. Crossing reads the same numbering.
                        v[k] = values[i0 + (k & 1) * sx + (k >> 1 & 1) * sy + (k >> 2) * sz];
                        if (v[k] < 0)
                            inside++;
                    }
                    // Past this line the signs are mixed, so at least one edge is crossed and
                    // Crossing never divides by zero.
                    if (inside is 0 or 8)
                        continue;
                    id[i0] = found.Count;
                    found.Add(low + (new Vector3(x, y, z) + Crossing(v)) * cell);
                }
        points = [.. found];

        // Four cells meet at an edge, three of them a step back along the other two axes, hence
        // the start at 1. A surface that runs out of the box stays open there.
        for (int z = 1; z < nz - 1; z++)
            for (int y = 1; y < ny - 1; y++)
                for (int x = 1; x < nx - 1; x++)
                {
                    int i0 = z * sz + y * sy + x;
                    Edge(i0, i0 + sx, id[i0], id[i0 - sy], id[i0 - sy - sz], id[i0 - sz]);
                    Edge(i0, i0 + sy, id[i0], id[i0 - sz], id[i0 - sz - sx], id[i0 - sx]);
                    Edge(i0, i0 + sz, id[i0], id[i0 - sx], id[i0 - sx - sy], id[i0 - sy]);
                }

        void Edge(int from, int to, int a, int b, int c, int d)
        {
            bool inside = values[from] < 0;
            // Or-ing the ids gives a negative number as soon as one of them is -1.
            if (inside == values[to] < 0 || (a | b | c | d) < 0)
                return;
            // The order of the corners follows which end is inside, so neighbouring quads face the
            // same way.
            if (inside)
                draft.Quad(a, b, c, d);
            else
                draft.Quad(d, c, b, a);
        }
    }

    /// <summary>The middle of the points where the surface crosses a cell's edges.</summary>
    static Vector3 Crossing(ReadOnlySpan<float> v)
    {
        var sum = Vector3.Zero;
        int count = 0;
        for (int a = 0; a < 8; a++)
            for (int d = 0; d < 3; d++)
            {
                // Setting a bit that is already set gives a again, so each of the 12 edges is
                // visited once, from its lower end.
                int b = a | 1 << d;
                if (b == a || v[a] < 0 == v[b] < 0)
                    continue;
                // Values of -1 and 3 give -1 / -4 = .25, a quarter of the way from a to b.
                sum += Vector3.Lerp(new(a & 1, a >> 1 & 1, a >> 2), new(b & 1, b >> 1 & 1, b >> 2), v[a] / (v[a] - v[b]));
                count++;
            }
        return sum / count;
    }

    /// <summary>Moves the vertices onto the surface, then along it towards their neighbours' middle, for even triangles.</summary>
    void Settle()
    {
        Parallel.For(0, points.Length, i =>
        {
            var q = field.Project(points[i], 3);
            // A longer jump probably landed on another part of the surface, so the vertex keeps
            // its place.
            if ((q - points[i]).Length() < cell * 1.5f)
                points[i] = q;
        });

        for (int pass = 0; pass < 2; pass++)
        {
            var sum = new Vector3[points.Length];
            var count = new int[points.Length];
            for (int i = 0; i < draft.Corners.Count; i += 3)
                for (int k = 0; k < 3; k++)
                {
                    // An edge between two triangles is counted from both, which leaves the average
                    // unchanged; an open border edge counts once. The sums are complete before any
                    // vertex moves, so the result doesn't depend on thread order.
                    int a = draft.Corners[i + k], b = draft.Corners[i + (k + 1) % 3];
                    sum[a] += points[b];
                    sum[b] += points[a];
                    count[a]++;
                    count[b]++;
                }
            Parallel.For(0, points.Length, i =>
            {
                // A vertex without triangles has no neighbours to average, and 0 / 0 would spoil
                // its place.
                if (count[i] == 0)
                    return;
                var q = field.Project(Vector3.Lerp(points[i], sum[i] / count[i], .5f), 2);
                if ((q - points[i]).Length() < cell)
                    points[i] = q;
            });
        }
    }

    /// <summary>
    /// Keeps the part where keep is positive. Triangles across the border are clipped, and the
    /// draft's corners are written anew.
    /// </summary>
    void Cut(Field keep)
    {
        // Vertices next to the cut are moved onto it first, otherwise slivers remain.
        var side = new float[points.Length];
        Parallel.For(0, points.Length, i =>
        {
            side[i] = keep(points[i]);
            if (MathF.Abs(side[i]) >= cell * .35f)
                return;
            var q = points[i];
            for (int k = 0; k < 3; k++)
            {
                var g = keep.Gradient(q);
                // A Newton step towards keep = 0, then back onto the surface. The floor of .1
                // stops huge steps where the gradient almost vanishes.
                q = field.Project(q - g * keep(q) / MathF.Max(g.LengthSquared(), .1f), 1);
            }
            // A side of exactly 0 makes the vertex part of the border: it is kept, and no edge
            // ending in it is split.
            if ((q - points[i]).Length() < cell * .8f)
                (points[i], side[i]) = (q, 0);
        });

        var all = new List<Vector3>(points);
        var made = new Dictionary<(int, int), int>();
        var corners = draft.Corners.ToArray();
        draft.Corners.Clear();
        Span<int> polygon = stackalloc int[5];
        for (int i = 0; i < corners.Length; i += 3)
        {
            int n = 0;
            bool any = false;
            for (int k = 0; k < 3; k++)
            {
                int a = corners[i + k], b = corners[i + (k + 1) % 3];
                // Without a corner strictly on the kept side, a triangle is dropped, even if it
                // touches the border with two corners.
                any |= side[a] > 0;
                if (side[a] >= 0)
                    polygon[n++] = a;
                // Sides 1, -1, 1 give corner, crossing, crossing, corner: four points, which the
                // fan below turns into two triangles.
                if (side[a] * side[b] < 0)
                    polygon[n++] = Crossing(Math.Min(a, b), Math.Max(a, b));
            }
            for (int k = 2; any && k < n; k++)
                draft.Triangle(polygon[0], polygon[k - 1], polygon[k]);
        }
        points = [.. all];

        // The smaller index comes first, so both triangles at an edge find the same new vertex and
        // no crack opens between them.
        int Crossing(int a, int b)
        {
            if (made.TryGetValue((a, b), out int known))
                return known;
            all.Add(field.Project(Vector3.Lerp(all[a], all[b], side[a] / (side[a] - side[b])), 1));
            return made[(a, b)] = all.Count - 1;
        }
    }
}
