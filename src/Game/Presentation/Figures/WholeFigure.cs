using System.Numerics;

namespace Game.General;

/// <summary>Somebody from head to foot: the companion whom they lead, as painted, or the figure they have made, as it looks now.</summary>
public sealed class WholeFigure : IL_MonoBase
{
    int? slot;

    /// <param name="companion">Whom they lead; their own figure has the number of its sex.</param>
    public void Show(int companion, int sex, string shape, ClothMsg[]? clothes)
    {
        Free();
        var isMade = companion == sex;
        SceneObject.SetActive("Painted", !isMade);
        SceneObject.SetActive("Made", isMade);
        if (!isMade)
        {
            SceneObject.SetFigure("Painted", companion);
            return;
        }
        slot = RoleModelManager.NewContainer(isNeedCamera: true);
        var figure = RoleModelManager.Get(slot.Value)!;
        // High above the card table, or its guests would be in the picture.
        figure.Container!.Transform.LocalPosition += new Vector3(0, 10, 0);
        figure.RoleUICamera!.LocalPosition = new(0, .357f, 3.78f);
        figure.RoleUICamera.GetComponent<Camera>()!.FieldOfView = 11.4f;
        figure.ChangeRole(sex, sit: false);
        figure.RefreshModelData(shape);
        figure.RefreshClothData(shape, clothes, ModelContainer.FigureLayer);
        SceneObject.Find<RawImage>("Made")!.Texture = figure.CameraTexture;
    }

    protected override void Created() => AtEnd(Free);

    void Free()
    {
        if (slot is { } taken)
            RoleModelManager.DelContainer(taken);
        slot = null;
    }
}
