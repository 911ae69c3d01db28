using Game.General;

namespace Game.Hall;

/// <summary>The player's own figure in its clothes, as a moving picture beside the painted companions.</summary>
public sealed class OwnFigure : IL_MonoBase
{
    int container;

    /// <summary>The picture. Whoever asks first has the figure made, so cells filled before the first frame have it too.</summary>
    public RenderTexture? Texture => field ??= Make();

    /// <summary>How much the camera sees, in degrees. A smaller angle brings the figure nearer.</summary>
    public float View { get; set; } = 17;

    /// <summary>How high the middle of the picture lies above the ground.</summary>
    public float Middle { get; set; } = .546f;

    /// <summary>
    /// How far the picture's middle moves towards a pet on the floor, as a share of the way.
    /// In a narrow picture it would stand outside.
    /// </summary>
    public float TowardsPet { get; set; }

    protected override void Created()
    {
        RoleManager.Listen(this, OnRoleEvent);
    }

    protected override void Started()
    {
        if (Texture is not null && GetComponent<RawImage>() is { } picture)
            (picture.Texture, picture.Color) = (Texture, Color.White);
    }

    /// <summary>Only the list of roles tells what the figure wears. It may come after the figure has been made, and anew.</summary>
    void OnRoleEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnGetRolelist && container != 0 && RoleModelManager.Get(container) is { } figure)
            Refresh(figure);
    }

    void Refresh(ModelContainer figure)
    {
        figure.RefreshMyData(ModelContainer.FigureLayer);
        var pet = figure.PetOnFloor is { Position: var place } ? figure.Container!.Transform.ToLocal(place).X : 0;
        figure.RoleUICamera!.LocalPosition = new(pet * TowardsPet, Middle, 3.78f);
    }

    RenderTexture? Make()
    {
        if (LocalPlayerData.player is not { CreateRoleId: > 0 and var id })
            return null;
        container = RoleModelManager.NewContainer(isNeedCamera: true);
        AtEnd(() => RoleModelManager.DelContainer(container));
        var figure = RoleModelManager.Get(container)!;
        figure.ChangeRole(id, sit: false);
        Refresh(figure);
        figure.RoleUICamera!.GetComponent<Camera>()!.FieldOfView = View;
        return figure.CameraTexture;
    }
}
