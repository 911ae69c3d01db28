namespace Game;

/// <summary>
/// A ring of cells, turned by a drag or by a click on one of them:
/// the chosen one stands large in the middle, its neighbours small and dim behind it.
/// </summary>
public sealed class EnhanceScrollView : Component, IBeginDrag, IDrag, IEndDrag
{
    const float Glide = .3f;

    /// <summary>Cells further away than this, in cells, are behind the ring.</summary>
    const float Farthest = 1.5f;

    Tween? glide;
    EnhanceItem? curCenterItem;
    float curHorizontalValue;

    /// <summary>The cells in their order; to be added before the first frame.</summary>
    public List<EnhanceItem> listEnhanceItems { get; } = [];

    /// <summary>Which cell stands in the middle at the start.</summary>
    public int startCenterIndex { get; set; }

    /// <summary>How far a neighbour stands from the middle.</summary>
    public float Distance { get; set; } = 160;

    public float LargeScale { get; set; } = 1;

    public float SmallScale { get; set; } = .8f;

    /// <summary>Tells the name of the cell that comes to the middle, the first one too.</summary>
    public event Action<string>? OnSelectItemEvent;

    public bool TakesDrag(System.Numerics.Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void OnBeginDrag(PointerEvent pointer) => glide?.Stop();

    public void OnDrag(PointerEvent pointer)
    {
        if (listEnhanceItems.Count == 0)
            return;
        curHorizontalValue += pointer.Delta.X / Distance / listEnhanceItems.Count;
        Arrange();
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (listEnhanceItems.Count > 0)
            Center(listEnhanceItems.MinBy(item => MathF.Abs(WayToMiddle(item)))!);
    }

    protected override void Started()
    {
        var count = listEnhanceItems.Count;
        if (count == 0)
            return;
        foreach (var (index, item) in listEnhanceItems.Index())
        {
            item.CenterOffSet = (float)index / count;
            item.OnChosen = Center;
        }
        var start = startCenterIndex >= 0 && startCenterIndex < count ? startCenterIndex : (count + 1) / 2 - 1;
        curHorizontalValue = -listEnhanceItems[start].CenterOffSet;
        Arrange();
        Select(listEnhanceItems[start]);
    }

    /// <summary>How far the ring has to turn for a cell, the shorter way round.</summary>
    float WayToMiddle(EnhanceItem item) => -MathF.IEEERemainder(curHorizontalValue + item.CenterOffSet, 1);

    void Center(EnhanceItem item)
    {
        glide?.Stop();
        glide = this.Change(curHorizontalValue, curHorizontalValue + WayToMiddle(item), Glide, value =>
        {
            curHorizontalValue = value;
            Arrange();
        }).Eased(Easing.OutCubic);
        Select(item);
    }

    void Select(EnhanceItem item)
    {
        if (item == curCenterItem)
            return;
        curCenterItem = item;
        OnSelectItemEvent?.Invoke(item.Name);
    }

    void Arrange()
    {
        var cells = listEnhanceItems.ConvertAll(item => (Item: item, Place: -WayToMiddle(item) * listEnhanceItems.Count));
        foreach (var (item, place) in cells.OrderByDescending(cell => MathF.Abs(cell.Place)))
        {
            var far = MathF.Abs(place);
            var small = MathF.Min(1, far);
            item.SceneObject.IsActive = far < Farthest;
            item.Transform.LocalScale = new(float.Lerp(LargeScale, SmallScale, small));
            item.RectTransform.AnchoredPosition = new(Distance * Math.Clamp(place, -1, 1), 0);
            item.Transform.SetAsLastSibling();
            // Neighbours go into the shade, and whoever changes sides is seen through.
            if (item.SceneObject.Find<Image>("Shade") is { } shade)
                shade.Color = shade.Color.WithAlpha(small / 2);
            item.GetComponent<CanvasGroup>()?.Alpha = Math.Clamp((Farthest - far) * 2, 0, 1);
        }
    }
}
