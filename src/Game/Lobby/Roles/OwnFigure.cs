using System.Numerics;
using Game.General;

namespace Game.Hall;

/// <summary>The player's own figure in its clothes, as a moving picture beside the painted companions.</summary>
public sealed class OwnFigure : IL_MonoBase
{
    int container;

    public RenderTexture? Texture { get; private set; }

    /// <summary>How much the camera sees, in degrees. A smaller angle brings the figure nearer.</summary>
    public float View { get; set; } = 17;

    protected override void Started()
    {
        if (LocalPlayerData.player is not { CreateRoleId: > 0 and var id })
            return;
        container = RoleModelManager.NewContainer(isNeedCamera: true);
        AtEnd(() => RoleModelManager.DelContainer(container));
        var figure = RoleModelManager.Get(container)!;
        Texture = figure.CameraTexture;
        figure.ChangeRole(id, sit: false);
        figure.RefreshMyData(ModelContainer.FigureLayer);
        figure.RoleUICamera!.LocalPosition = new(0, .546f, 3.78f);
        figure.RoleUICamera.GetComponent<Camera>()!.FieldOfView = View;
        if (GetComponent<RawImage>() is { } picture)
            (picture.Texture, picture.Color) = (Texture, Color.White);
    }
}
