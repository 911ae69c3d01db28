/*
 * Shows a dressed figure in the RawImage below its object, by way of the texture that the
 * container's camera draws. The container is made in Started, and is this component's to dispose
 * of.
 */
using System.Numerics;
using Game.Data;
using Game.General;

namespace Game;

/// <summary>Dresses somebody for a picture.</summary>
public sealed class GalleryFigure : Component
{
    const string Colors = """{"Color_Hair":"3A2831FF","Color_Body":"FFECDDFF","Color_Eye":"FFFFFFFF"}""";

    ModelContainer? figure;

    protected override void Started()
    {
        RoleModelManager.CreateRoleLight();
        figure = new(AssetManage.Instance.LoadSceneObject("RoleContainer")!, new Vector3(500, 0, 0), isNeedCamera: true);
        figure.ChangeRole(Gender.Woman, sit: false);
        var clothes = figure.GetDefaultClothData(Gender.Woman);
        figure.RefreshModelData(Colors);
        figure.RefreshClothData(Colors, clothes, ModelContainer.FigureLayer);
        figure.RoleUICamera?.GetComponent<Camera>()?.FieldOfView = 25;
        SceneObject.GetComponentBelow<RawImage>()?.Texture = figure.CameraTexture;
    }

    /// <summary>
    /// The figure is still null if the object goes before Started has run.
    /// </summary>
    protected override void Destroyed() => figure?.Dispose();
}
