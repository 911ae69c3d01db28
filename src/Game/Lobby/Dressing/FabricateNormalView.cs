using Game.General;

namespace Game.Hall;

/// <summary>A page on the sheet of the dressing room. The editor shows one at a time.</summary>
/// <param name="transform">The part of the editor's window that holds the page.</param>
public abstract class FabricateNormalView(Transform transform)
{
    protected Transform transform { get; } = transform;

    protected static ViewFabriMain Room => ViewFabriMain.Instance!;

    protected static ModelContainer CurrentModel => Room.m_ModelContainer;

    /// <summary>Makes this, with a sound, the only thing that a click on the button does.</summary>
    public static void SetButton(SceneObject container, Action action, string clickSound = "Menu") => container.SetButtonAction("", () =>
    {
        action();
        Globle.AudioManager.PlaySound(clickSound);
    });

    public virtual void Show()
    {
        transform.SceneObject.IsActive = true;
        MoveCamera();
    }

    public virtual void Hide() => transform.SceneObject.IsActive = false;

    /// <summary>The player has got or lost something that pages list. Only the open page hears it.</summary>
    public virtual void Refresh() { }

    /// <summary>Lets the player see what the page is about.</summary>
    protected virtual void MoveCamera() => Room.Camera.ToAllBody();
}
