using System.Numerics;
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>A pet as a moving picture. It can be turned where the picture has a "CheckArea".</summary>
public sealed class PetFigure : IL_MonoBase
{
    const float Scale = 10, Distance = 8;

    /// <summary>Pets sit half turned, so that one sees how long they are.</summary>
    const float Turn = 18;

    /// <summary>The camera looks down a little, upon a point above the feet.</summary>
    const float Fall = 4.5f, Above = .36f;

    int container;

    /// <summary>How much the camera sees, in degrees. A smaller angle brings the pet nearer.</summary>
    public float View { get; set; } = 7.6f;

    ModelContainer Stage => field ??= Make();

    public void Show(PetData kind)
    {
        Stage.CreateModel(kind.model, new(0, .35f, 0), Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(Turn), 0, 0));
        if (Stage.Role is not { } pet)
            return;
        pet.Transform.LocalScale = new(Scale);
        Greet();
        if (GetComponent<RotateModel>() is { } turning)
            turning.gameModel = pet;
    }

    /// <summary>Lets the pet show how glad it is.</summary>
    public void Greet() => Stage.Role?.GetComponentBelow<Animator>()?.Play("Show");

    ModelContainer Make()
    {
        container = RoleModelManager.NewContainer(isNeedCamera: true);
        AtEnd(() => RoleModelManager.DelContainer(container));
        var stage = RoleModelManager.Get(container)!;
        stage.RoleUICamera!.LocalPosition = new(0, .35f + Above + Distance * MathF.Tan(float.DegreesToRadians(Fall)), Distance);
        stage.RoleUICamera.LocalEulerAngles = new(Fall, 180, 0);
        var camera = stage.RoleUICamera.GetComponent<Camera>()!;
        (camera.FieldOfView, camera.Far) = (View, 2 * Distance);
        if (GetComponent<RawImage>() is { } picture)
            (picture.Texture, picture.Color) = (stage.CameraTexture, Color.White);
        if (Transform.Find("CheckArea") is { } area)
            SceneObject.AddComponent<RotateModel>().uiControl = area;
        return stage;
    }
}
