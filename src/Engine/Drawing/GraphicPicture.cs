using System.Numerics;

namespace Ginkgo;

/// <summary>What a graphic looked like when it was last drawn. Only what has changed since is made anew.</summary>
sealed class GraphicPicture
{
    readonly QuadList quads = new();
    readonly List<Run> runs = [];
    QuadVertex[] corners = [];
    FinishVertex[] finishes = [];
    State drawn;
    Rect reach;
    Matrix4x4 place;

    /// <summary>Whether the quads show the present look.</summary>
    bool isDrawn;

    /// <summary>Whether the corners hold wherever the graphic moves: nothing cuts them. Only turns and other sizes need new ones.</summary>
    bool isFree;

    bool isSeen;

    /// <summary>All that the vertices depend on.</summary>
    readonly record struct State(int Look, int Place, int Press, Veil? Veil, int VeilVersion, int Letters, Vector2 Window);

    /// <summary>Quads with the same texture, one after the other.</summary>
    public readonly record struct Run(Texture? Texture, int First, int Count, QuadFinish Finish);

    public List<Run> Runs => runs;

    /// <summary>The part of the window that it covers.</summary>
    public Footprint.GridArea Area { get; private set; }

    /// <summary>Whether nothing in the window can be seen that is drawn before it.</summary>
    public bool CoversWindow { get; private set; }

    /// <summary>Whether something that is drawn later covers all of it.</summary>
    public bool IsCovered { get; set; }

    /// <summary>The finishes of the corners of a run, unless it is plain.</summary>
    public ReadOnlySpan<FinishVertex> FinishesOf(in Run run) => finishes.AsSpan(run.First * 4, run.Count * 4);

    /// <summary>Copies the corners of a run, which are counted from the graphic's origin, to where they stand in the world.</summary>
    public void CopyTo(Span<QuadVertex> target, in Run run)
    {
        var origin = place.Translation;
        foreach (ref readonly var corner in corners.AsSpan(run.First * 4, run.Count * 4))
        {
            target[0] = corner;
            target[0].Position += origin;
            target = target[1..];
        }
    }

    /// <summary>Brings quads and vertices up to date; false if nothing of the graphic is in sight.</summary>
    public bool Update(Graphic graphic, Canvas canvas, Veil newVeil, in PixelGrid grid, int newLettersVersion)
    {
        var state = new State(graphic.LookVersion, graphic.Transform.WorldVersion, canvas.PressVersion,
            newVeil, newVeil.Version, newLettersVersion, grid.Pixels);
        if (state == drawn)
            return isSeen;
        isDrawn &= (state.Look, state.Letters) == (drawn.Look, drawn.Letters);
        isFree &= state with { Place = drawn.Place } == drawn;
        drawn = state;
        return isSeen = newVeil.Alpha * graphic.Alpha > 0 && Draw(graphic, canvas.PlaceOf(graphic), newVeil, grid);
    }

    bool Draw(Graphic graphic, in Matrix4x4 newPlace, Veil veil, in PixelGrid grid)
    {
        var area = graphic.DrawnArea;
        var toEdges = default(Matrix3x2);
        var shown = veil.Clip?.Cut(area, newPlace, out toEdges) ?? ClipArea.Share.All;
        if (shown == ClipArea.Share.None)
        {
            isDrawn = false;
            return false;
        }

        if (!isDrawn)
        {
            (isDrawn, isFree) = (true, false);
            quads.Clear();
            Guard.Run((graphic, quads), static g => g.graphic.Draw(g.quads));
            reach = Reach(area);
        }

        place.Translation = newPlace.Translation;
        isFree &= place == newPlace && shown == ClipArea.Share.All;
        place = quads.IsOnPixels ? grid.Snap(newPlace) : newPlace;
        if (!isFree)
        {
            Write(new(place, shown == ClipArea.Share.Part ? toEdges : null, veil.Round, LookOf(graphic), veil.Alpha * graphic.Alpha));
            isFree = shown == ClipArea.Share.All && veil.Round == null;
        }

        Area = grid.Cells(ClipArea.Bounds(reach, place));
        CoversWindow = quads.Count == 1 && runs[0].Finish == QuadFinish.Plain
            && (quads.Quads[0].IsOpaque || quads.Quads[0].Texture == null)
            && grid.IsFilledBy(corners, place.Translation);
        return true;
    }

    /// <summary>Where the quads really lie; what may lie further out would keep apart what can be drawn together.</summary>
    Rect Reach(Rect area)
    {
        if (quads.Count == 0)
            return area;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var quad in quads.Quads)
        {
            min = Vector2.Min(Vector2.Min(min, quad.BottomLeft), Vector2.Min(quad.TopLeft, Vector2.Min(quad.TopRight, quad.BottomRight)));
            max = Vector2.Max(Vector2.Max(max, quad.BottomLeft), Vector2.Max(quad.TopLeft, Vector2.Max(quad.TopRight, quad.BottomRight)));
        }
        return Rect.FromCorners(min, max);
    }

    static Look LookOf(Graphic graphic) => graphic.Material is { } material
        ? graphic.Look with { Grey = MathF.Max(graphic.Look.Grey, material.GetNumber("_Grey")) }
        : graphic.Look;

    void Write(in QuadPlacement placement)
    {
        var all = quads.Quads;
        MakeRoom(ref corners, all.Length);
        runs.Clear();
        for (var i = 0; i < all.Length; i++)
        {
            ref readonly var quad = ref all[i];
            placement.Write(quad, corners.AsSpan(i * 4, 4));
            var finish = placement.FinishOf(quad);
            if (runs.Count > 0 && runs[^1] is var last && last.Texture == quad.Texture)
                runs[^1] = last with { Count = last.Count + 1, Finish = (QuadFinish)Math.Max((int)last.Finish, (int)finish) };
            else
                runs.Add(new(quad.Texture, i, 1, finish));
        }
        if (!runs.Exists(static run => run.Finish != QuadFinish.Plain))
            return;
        MakeRoom(ref finishes, all.Length);
        for (var i = 0; i < all.Length; i++)
            placement.Write(all[i], finishes.AsSpan(i * 4, 4));
    }

    static void MakeRoom<T>(ref T[] corners, int quads)
    {
        if (corners.Length < quads * 4)
            corners = new T[Math.Max(quads * 4, corners.Length * 2)];
    }
}
