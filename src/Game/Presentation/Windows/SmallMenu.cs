namespace Game;

/// <summary>A menu that lies on a screen: the back key puts it away, as a press beside it does.</summary>
public sealed class SmallMenu : Component, IWindow
{
    /// <summary>Takes the presses beside a menu in which it doesn't lie itself; it comes and goes with the menu.</summary>
    public SceneObject? Behind { get; set; }

    public void OnBackKey() => SceneObject.IsActive = false;

    protected override void Shown() => Behind?.IsActive = true;

    /// <summary>Whoever turns to another page and comes back doesn't find the menu open.</summary>
    protected override void Hidden()
    {
        SceneObject.IsActive = false;
        if (Behind.IsAlive())
            Behind.IsActive = false;
    }
}
