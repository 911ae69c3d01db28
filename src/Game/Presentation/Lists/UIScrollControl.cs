using System.Numerics;

namespace Game;

/// <summary>
/// A list of any length on a scroll view. Only as many cells are alive as can be seen at once;
/// the one that leaves the view on one side comes back on the other with the next item.
/// </summary>
public sealed class UIScrollControl : Component, IEndDrag
{
    readonly List<ScrollChild> cells = [];
    ScrollRect? scroll;
    SceneObject? firstCell;
    SceneObject? pattern;
    Action<int, SceneObject> fill = null!;
    int count, total, leastInLine, inLine, firstLine;
    float lineSize, length, place;
    Vector2 view;

    public ScrollOrientation startOrientation { get; set; }

    /// <summary>How many cells stand side by side, and the gap between one line and the next; templates say both.</summary>
    public int Columns { get; set; } = 1;

    public float Spacing { get; set; }

    /// <summary>Whether a wider window shows more columns, instead of the same ones further apart.</summary>
    public bool AddsColumns { get; set; }

    /// <summary>Whether the last line is filled up with cells. Their numbers go on behind the last item.</summary>
    public bool FillsLines { get; set; }

    /// <summary>Whether the view ends with a line, and moves on by whole ones, so that none is seen in part.</summary>
    public bool WholeLines { get; set; }

    /// <summary>A drag has ended; tells the position as the scroll view counts it.</summary>
    public event Action<Vector2>? OnDragEndEvent;

    bool IsHorizontal => startOrientation is ScrollOrientation.LeftToRight or ScrollOrientation.RightToLeft;

    bool StartsAtEnd => startOrientation is ScrollOrientation.DownToTop or ScrollOrientation.RightToLeft;

    RectTransform Content => scroll!.Content!;

    Vector2 ViewSize => (scroll!.Viewport ?? scroll.RectTransform).Size;

    float ViewLength => IsHorizontal ? view.X : view.Y;

    /// <summary>How far the list has been moved from where its first line begins the view.</summary>
    public float Scrolled
    {
        get => IsHorizontal ? (length - view.X) / 2 - Content.AnchoredPosition.X : Content.AnchoredPosition.Y + (length - view.Y) / 2;
        private set =>
            Content.AnchoredPosition = IsHorizontal ? new((length - view.X) / 2 - value, 0) : new(0, value - (length - view.Y) / 2);
    }

    /// <summary>Shows a list anew, with copies of the cell that stands in it.</summary>
    /// <param name="fillCell">Shows the item of a number in a cell.</param>
    /// <param name="isInit">Begins at the start again; otherwise the list stays where it is.</param>
    public void Open(int count, Action<int, SceneObject> fillCell, bool isInit = true)
    {
        if (!TakeScrollView())
            return;
        var cell = firstCell ??= Content.GetChild(0).SceneObject;
        cell.IsActive = false;
        var size = ((RectTransform)cell.Transform).Size;
        OpenControl(cell, count, (IsHorizontal ? size.X : size.Y) + Spacing, Columns, fillCell, isInit);
    }

    /// <summary>Shows a list anew.</summary>
    /// <param name="template">The hidden object of which the cells are copies.</param>
    /// <param name="extent">From one line to the next.</param>
    /// <param name="fillCell">Shows the item of a number in a cell.</param>
    /// <param name="isInit">Begins at the start again; otherwise the list stays where it is.</param>
    public void OpenControl(
        SceneObject template, int count, float extent, int countInLine, Action<int, SceneObject> fillCell, bool isInit = true)
    {
        if (!TakeScrollView())
            return;
        if (pattern != template)
            DropCells(0);
        pattern = template;
        this.count = count;
        lineSize = extent;
        leastInLine = countInLine;
        fill = fillCell;
        Build(isInit);
    }

    /// <summary>Puts the cell away that shows in the template how all of them look.</summary>
    public void HidePattern()
    {
        if (GetComponent<ScrollRect>()?.Content is { ChildCount: > 0 } content)
            content.GetChild(0).SceneObject.IsActive = false;
    }

    /// <summary>Fills all cells again.</summary>
    public void RefreshLayoutUI() => RefreshLayout(refillsAll: true);

    /// <summary>Fills the cell of one item again, if it has one.</summary>
    public void RefreshIndex(int index)
    {
        if (cells.Find(cell => cell.Item == index) is { } cell)
            cell.Refresh(index, PlaceOf(index), fill);
    }

    /// <summary>The cell that shows an item, if it is in view or close to it.</summary>
    public SceneObject? CellOf(int index) => cells.Find(cell => cell.Item == index)?.SceneObject;

    /// <summary>Whether the whole line of an item can be seen.</summary>
    public bool IsInView(int index) =>
        index / inLine * lineSize is var start && start >= Scrolled && start + lineSize - Spacing <= Scrolled + ViewLength;

    /// <summary>Makes the line of an item the first one that can be seen, as far as the list reaches.</summary>
    public void MoveToIndex(int index)
    {
        if (cells.Count > 0)
            MoveTo(index / inLine * lineSize);
    }

    /// <summary>Moves the list so far that <see cref="Scrolled"/> says this, or as far as it reaches.</summary>
    public void MoveTo(float scrolled)
    {
        scroll!.Velocity = Vector2.Zero;
        Scrolled = Math.Clamp(scrolled, 0, length - ViewLength);
        FollowContent();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (scroll != null)
            OnDragEndEvent?.Invoke(scroll.NormalizedPosition);
    }

    bool TakeScrollView()
    {
        if (scroll != null)
            return true;
        if (GetComponent<ScrollRect>() is not { Content: { } content } found)
        {
            Helper.Info("ScrollRect组件错误");
            return false;
        }
        scroll = found;
        (scroll.Horizontal, scroll.Vertical) = (IsHorizontal, !IsHorizontal);
        scroll.OnValueChanged.Add(_ => FollowContent());
        // All places are counted from the middle.
        content.AnchorMin = content.AnchorMax = content.Pivot = new(.5f);
        return true;
    }

    void Build(bool isInit)
    {
        var (scrolled, oldLength) = (Scrolled, length);
        if (WholeLines)
            EndWithLine();

        view = ViewSize;
        inLine = AddsColumns ? Math.Max(leastInLine, CellsBeside()) : leastInLine;
        total = FillsLines ? (count + inLine - 1) / inLine * inLine : count;
        length = Math.Max(ViewLength, (total + inLine - 1) / inLine * lineSize);
        Content.Resize(IsHorizontal ? new(length, view.Y) : new(view.X, length));

        // The end at which the list begins stays in its place, whatever has been added or taken away.
        if (isInit || oldLength == 0)
            Scrolled = StartsAtEnd ? length - ViewLength : 0;
        else
            Scrolled = StartsAtEnd ? scrolled + length - oldLength : scrolled;
        place = Scrolled;

        // What the player is just pressing stays alive.
        var needed = Math.Min(total, ((int)MathF.Ceiling(ViewLength / lineSize) + 1) * inLine);
        DropCells(needed);
        AddCells(needed);
        firstLine = FindFirstLine();
        RefreshLayout(refillsAll: true);
        Rows.ShowEmpty(SceneObject, count == 0);
    }

    void EndWithLine()
    {
        var room = scroll!.RectTransform.Size.Y;
        scroll.Line = lineSize;
        scroll.Viewport!.Fill(bottom: room - MathF.Floor((room + .5f) / lineSize) * lineSize);
    }

    /// <summary>How many cells have room side by side.</summary>
    int CellsBeside()
    {
        var cell = ((RectTransform)pattern!.Transform).Size;
        return IsHorizontal ? (int)((view.Y + Spacing) / (cell.Y + Spacing)) : (int)((view.X + Spacing) / (cell.X + Spacing));
    }

    void DropCells(int kept)
    {
        foreach (var cell in cells.Skip(kept))
            cell.Destroy();
        cells.RemoveRange(Math.Min(kept, cells.Count), Math.Max(0, cells.Count - kept));
    }

    void AddCells(int count)
    {
        var size = ((RectTransform)pattern!.Transform).Size;
        for (var i = cells.Count + 1; i <= count; i++)
        {
            var cell = pattern!.Clone(Content);
            cell.Name = $"cell_{i}";
            var rect = (RectTransform)cell.Transform;
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(.5f);
            rect.SizeDelta = size;
            cells.Add(new(cell));
        }
    }

    void FollowContent()
    {
        if (ViewSize != view)
        {
            // In a window of another size the scroll view has pulled the content along.
            Scrolled = place;
            Build(isInit: false);
            return;
        }
        place = Scrolled;
        var line = FindFirstLine();
        if (line == firstLine)
            return;
        firstLine = line;
        RefreshLayout(refillsAll: false);
    }

    int FindFirstLine()
    {
        var last = (total - cells.Count + inLine - 1) / inLine;
        return Math.Clamp((int)(Scrolled / lineSize), 0, last);
    }

    void RefreshLayout(bool refillsAll)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            var item = firstLine * inLine + i;
            var cell = cells[item % cells.Count];
            if (item >= total)
                cell.Clear();
            else if (refillsAll || cell.Item != item)
                cell.Refresh(item, PlaceOf(item), fill);
        }
    }

    Vector2 PlaceOf(int item)
    {
        var (line, slot) = Math.DivRem(item, inLine);
        var (along, across) = ((line + .5f) * lineSize - length / 2, (slot + .5f) / inLine - .5f);
        return IsHorizontal ? new(along, -across * view.Y) : new(across * view.X, -along);
    }
}
