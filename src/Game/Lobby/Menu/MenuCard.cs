namespace Game.Hall;

/// <summary>A card of the lobby's menu: it leads to a feature, and shows how things stand there.</summary>
/// <remarks>Whoever fills a card listens in <see cref="Component.Created"/> and draws in <see cref="Refresh"/>.</remarks>
public abstract class MenuCard : IL_MonoBase
{
    /// <summary>The number by which the server closes the feature; 0 for one that is always open.</summary>
    public virtual int Module => 0;

    /// <summary>The template of the window that a press opens.</summary>
    protected abstract string Screen { get; }

    public virtual void Open() => ScreenManager.Instance.CreateMenu(Screen);

    /// <summary>Tells whether the card is in view, for what should live only then.</summary>
    public virtual void SetSeen(bool isSeen) { }

    /// <summary>Shows what is known by now.</summary>
    protected virtual void Refresh() { }

    protected override void Started() => Refresh();

    /// <summary>Shows things in the cells that the template has for them; the others stay empty.</summary>
    protected void FillCells<T>(string path, IReadOnlyList<T> things, Action<T, SceneObject> fill)
    {
        var cells = SceneObject.Find(path)!.Transform;
        for (var place = 0; place < cells.ChildCount; place++)
        {
            var cell = cells.GetChild(place).SceneObject;
            cell.IsActive = place < things.Count;
            if (place < things.Count)
                fill(things[place], cell);
        }
    }

    protected void RefreshAt(DataEvent change, object? data) => Refresh();
}
