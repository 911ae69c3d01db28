using System.Numerics;

namespace Ginkgo;

/// <summary>What a graphic looked like when it was last drawn. Only what has changed since is made anew.</summary>
sealed class GraphicPicture
{
    readonly QuadList quads = new();
    readonly List<Run> runs = [];
    QuadVertex[] corners = [];
    int lookVersion, lettersVersion, veilVersion;
    Veil? veil;
    Matrix4x4 place;

    /// <summary>Quads with the same texture, one after the other.</summary>
    public readonly record struct Run(Texture? Texture, int First, int Count, bool IsShaped);

    public List<Run> Runs => runs;

    /// <summary>The part of the window that it covers.</summary>
    public Footprint.GridArea Area { get; private set; }

    public ReadOnlySpan<QuadVertex> CornersOf(in Run run) => corners.AsSpan(run.First * 4, run.Count * 4);

    /// <summary>Brings quads and vertices up to date; false if nothing of the graphic is in sight.</summary>
    public bool Update(Graphic graphic, Matrix4x4 newPlace, Veil newVeil, PixelGrid grid, int newLettersVersion)
    {
        if (newVeil.Alpha <= 0 || graphic.Alpha <= 0)
            return false;
        var drawn = graphic.DrawnArea;
        var toEdges = default(Matrix3x2);
        var shown = newVeil.Clip?.Cut(drawn, newPlace, out toEdges) ?? ClipArea.Share.All;
        if (shown == ClipArea.Share.None)
            return false;

        var isDrawnAnew = lookVersion != graphic.LookVersion || quads.IsOnPixels && lettersVersion != newLettersVersion;
        if (isDrawnAnew)
        {
            (lookVersion, lettersVersion) = (graphic.LookVersion, newLettersVersion);
            quads.Clear();
            Guard.Run((graphic, quads), static g => g.graphic.Draw(g.quads));
        }
        if (quads.IsOnPixels)
            newPlace = grid.Snap(newPlace);
        if (!isDrawnAnew && place == newPlace && veil == newVeil && veilVersion == newVeil.Version)
            return true;

        (place, veil, veilVersion) = (newPlace, newVeil, newVeil.Version);
        Area = grid.Cells(ClipArea.Bounds(drawn, place));
        Write(new(place, shown == ClipArea.Share.Part ? toEdges : null, veil.Round, LookOf(graphic), veil.Alpha * graphic.Alpha));
        return true;
    }

    static Look LookOf(Graphic graphic) => graphic.Material is { } material
        ? graphic.Look with { Grey = MathF.Max(graphic.Look.Grey, material.GetNumber("_Grey")) }
        : graphic.Look;

    void Write(in QuadPlacement placement)
    {
        var all = quads.Quads;
        if (corners.Length < all.Length * 4)
            corners = new QuadVertex[Math.Max(all.Length * 4, corners.Length * 2)];
        runs.Clear();
        for (var i = 0; i < all.Length; i++)
        {
            ref readonly var quad = ref all[i];
            placement.Write(quad, corners.AsSpan(i * 4, 4));
            var isShaped = placement.IsShaped(quad);
            if (runs.Count > 0 && runs[^1] is var last && last.Texture == quad.Texture)
                runs[^1] = last with { Count = last.Count + 1, IsShaped = last.IsShaped || isShaped };
            else
                runs.Add(new(quad.Texture, i, 1, isShaped));
        }
    }
}
