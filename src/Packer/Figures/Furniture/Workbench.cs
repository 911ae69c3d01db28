using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Furniture;

/// <summary>Where a thing is put together, each of its stuffs on its own draft. Measures are metres, the floor is at 0.</summary>
public sealed class Workbench
{
    public static readonly Vector3 Gold = Hex("E9BE6E"), Rosewood = Hex("5E2416"), Vermilion = Hex("8E3A26"), Bamboo = Hex("C8A45C");

    readonly Dictionary<Stuff, Draft> drafts = [];

    public Draft Wood => this[Stuff.Cloth];
    public Draft Metal => this[Stuff.Gold];
    public Draft Pictures => this[Stuff.Picture];

    /// <summary>What is drawn on other things: it takes no light.</summary>
    public Draft Drawn => this[Stuff.Drawn];

    public IEnumerable<Part> Parts => drafts.Select(draft => new Part(draft.Key, draft.Value));

    /// <summary>Shadow and shine.</summary>
    public Draft Sheer => this[Stuff.Sheer];

    Draft this[Stuff stuff] => drafts.TryGetValue(stuff, out var draft) ? draft : drafts[stuff] = new(1);

    /// <summary>A round bar through some points.</summary>
    public void Bar(float radius, Vector3 colour, params Vector3[] way) => Wood.Tube(way, radius, colour, 7, 5 * way.Length);

    /// <summary>A bamboo cane: every stretch of <paramref name="knots"/> metres ends in a thicker, darker knot.</summary>
    public void Cane(float radius, float knots, params Vector3[] way)
    {
        float length = 0;
        for (int i = 1; i < way.Length; i++)
            length += (way[i] - way[i - 1]).Length();
        float count = MathF.Max(1, MathF.Round(length / knots));
        float Knot(float t) => Smooth(.10f, .02f, MathF.Abs(t * count - MathF.Round(t * count)));
        Wood.Tube(way, t => radius * (1 + .16f * Knot(t)), Bamboo, 7, (int)count * 8, paint: t => Bamboo * (1 - .42f * Knot(t)));
    }

    /// <summary>An upright picture, seen from +z.</summary>
    public void Picture(Vector3 middle, float width, float height) => Pictures.Grid(1, 1, (u, v) =>
        Pictures.Add(middle + V((u - .5f) * width, (v - .5f) * height, 0), Vector3.UnitZ, Vector3.One, line: 0, picture: new(u, v)));

    /// <summary>A round patch that fades towards its edge, across two half axes: shadow if it is dark, shine if it only adds light.</summary>
    public void Spot(Vector3 middle, Vector3 x, Vector3 y, Vector3 colour, float alpha, float power, bool shines = false)
    {
        var normal = Vector3.Normalize(Vector3.Cross(x, y));
        Sheer.Grid(24, 6, (a, r) => Sheer.Add(middle + (x * MathF.Cos(a * MathF.Tau) + y * MathF.Sin(a * MathF.Tau)) * r, normal, colour,
            light: shines ? 0 : 1, alpha: alpha * MathF.Pow(1 - r * r, power), line: 0), closed: true);
    }
}
