using System.Numerics;
using Game.General;

namespace Game.Hall;

/// <summary>Shows somebody's figure on a node with "Yard/RoleImage" and "CheckArea": as it stands, with its pet. It turns when it is dragged.</summary>
public sealed class PlayerPortrait : IL_MonoBase
{
    ModelContainer figure = null!;

    /// <summary>Shows the player's own figure, once its clothes have come.</summary>
    public void ShowOwn()
    {
        if (figure.Role != null || LocalPlayerData.player is not { CreateRoleId: not 0 } player || RoleManager.GetRole(player.CreateRoleId) == null)
            return;
        Stand(player.CreateRoleId);
        figure.RefreshMyData(ModelContainer.FigureLayer);
    }

    public void Show(PlayerMessage.MsgOhterPlayer player)
    {
        if (player.CreateRoleId == 0)
            return;
        Stand(player.CreateRoleId);
        figure.RefreshModelData(player.CreateRoleModelData);
        figure.RefreshClothData(player.CreateRoleModelData, ClothDataConvert.ConvertTo(player.CreateRoleClothing), ModelContainer.FigureLayer);
        if (DataManager.Instance.PetTable.TryGetValue((int)player.PetFightTId, out var pet))
            figure.SetPetModel(pet, ispaiju: false, ModelContainer.FigureLayer);
    }

    protected override void Created()
    {
        base.Created();
        var slot = RoleModelManager.NewContainer(isNeedCamera: true);
        AtEnd(() => RoleModelManager.DelContainer(slot));
        figure = RoleModelManager.Get(slot)!;
        figure.Shadow = true;
        SceneObject.Find<RawImage>("Yard/RoleImage")!.Texture = figure.CameraTexture;
        figure.RoleUICamera!.LocalPosition = new Vector3(0, .346f, 3.78f);
        figure.RoleUICamera.GetComponent<Camera>()!.FieldOfView = 13.6f;
    }

    void Stand(int sex)
    {
        figure.ChangeRole(sex, sit: false);
        var turning = SceneObject.GetOrAddComponent<RotateModel>();
        (turning.uiControl, turning.gameModel) = (Transform.Find("CheckArea"), figure.Role);
    }
}
