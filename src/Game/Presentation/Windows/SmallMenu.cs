namespace Game;

/// <summary>A menu that lies on a screen: the back key puts it away, as a press beside it does.</summary>
public sealed class SmallMenu : Component, IWindow
{
    public void OnBackKey() => SceneObject.IsActive = false;
}
