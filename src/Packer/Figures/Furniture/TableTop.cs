using Packer.Figures.Geometry;
using Packer.Figures.Motion;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Furniture;

/// <summary>The top of a card table: a playing field in a rim. All tables are equally large, so that people and cards have their places.</summary>
/// <param name="square">2 is an ellipse; the higher it is, the sharper are the corners. Below 3.4 the rim hides played cards.</param>
public sealed class TableTop(Workbench bench, float square)
{
    public const float Height = TablePoses.Table, HalfWidth = .78f, HalfDepth = .62f;

    const float Field = -.045f;

    /// <summary>The profile of a lacquered rim: outwards and up.</summary>
    static readonly float[][] rounded =
        [[-.047f, -.012f], [-.045f, .004f], [-.036f, .013f], [-.010f, .019f], [.016f, .017f], [.034f, .004f], [.036f, -.016f], [.022f, -.036f], [-.020f, -.044f]];

    /// <summary>A point of the outline, moved outwards by <paramref name="grow"/>; u goes once around.</summary>
    public Vector3 Edge(float u, float grow = 0, float up = 0)
    {
        float a = u * MathF.Tau, x = MathF.Sin(a), z = MathF.Cos(a);
        float r = MathF.Pow(MathF.Pow(MathF.Abs(x), square) + MathF.Pow(MathF.Abs(z), square), -1 / square);
        return V(x * r * (HalfWidth + grow), Height + up, z * r * (HalfDepth + grow));
    }

    /// <summary>The field that cards lie on, with the picture that its material brings. The player sits at the picture's lower edge.</summary>
    public TableTop Cloth()
    {
        bench.Pictures.Grid(72, 1, (u, r) =>
        {
            var p = Edge(u, Field) * V(r, 1, r) - V(0, .006f, 0);
            return bench.Pictures.Add(p, Vector3.UnitY, Vector3.One, line: 0, picture: new(p.X / HalfWidth * .5f + .5f, .5f - p.Z / HalfDepth * .5f));
        }, closed: true);
        return this;
    }

    public TableTop Rim(Vector3 colour)
    {
        var rim = bench.Wood.Fresh();
        rim.Grid(96, rounded.Length - 1, (u, v) =>
        {
            int i = (int)MathF.Round(v * (rounded.Length - 1));
            return rim.Add(Edge(u, rounded[i][0], rounded[i][1]), Vector3.UnitY, colour * (i is 3 or 4 ? 1.12f : 1));
        }, closed: true);
        bench.Wood.Append(rim.SmoothNormals().Outward());
        return this;
    }

    /// <summary>A fine line of brass inlaid in the rim.</summary>
    public TableTop Line(float grow, float up, float radius)
    {
        bench.Metal.Ring([.. Enumerable.Range(0, 96).Select(i => Edge(i / 96f, grow, up))], radius, Workbench.Gold, 5, 110);
        return this;
    }

    /// <summary>A cane all around, with a knot at every even stretch.</summary>
    public TableTop Cane(float grow, float up, float radius, int knots)
    {
        float Knot(float u) => Smooth(.07f, .015f, MathF.Abs(u * knots - MathF.Round(u * knots)));
        var cane = bench.Wood.Fresh();
        cane.Grid(knots * 6, 7, (u, a) =>
        {
            var way = Edge(u, grow, up);
            var outward = Vector3.Normalize(way with { Y = 0 });
            var n = outward * MathF.Cos(a * MathF.Tau) + Vector3.UnitY * MathF.Sin(a * MathF.Tau);
            return cane.Add(way + n * radius * (1 + .14f * Knot(u)), n, Workbench.Bamboo * (1 - .42f * Knot(u)));
        }, closed: true);
        bench.Wood.Append(cane.Outward(normalsToo: false));
        return this;
    }
}
