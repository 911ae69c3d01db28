using System.Numerics;

namespace Game;

/// <summary>A cell of a long list, and which item it shows at the moment.</summary>
sealed class ScrollChild(SceneObject go)
{
    const int Nothing = -1;

    readonly RectTransform rect = (RectTransform)go.Transform;

    public SceneObject SceneObject => go;

    public int Item { get; private set; } = Nothing;

    public void Refresh(int item, Vector2 place, Action<int, SceneObject> fill)
    {
        Item = item;
        rect.AnchoredPosition = place;
        go.IsActive = true;
        // An item that can't be shown leaves a gap, and the list goes on.
        if (!Guard.Run((fill, item, go), static cell => cell.fill(cell.item, cell.go)))
            go.IsActive = false;
    }

    public void Clear()
    {
        Item = Nothing;
        go.IsActive = false;
    }

    public void Destroy() => go.DestroyNow();
}
