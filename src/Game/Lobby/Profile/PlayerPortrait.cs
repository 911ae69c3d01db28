using System.Numerics;
using Game.General;
using Quorvel.Core.Tasks;

namespace Game.Hall;

/// <summary>
/// Shows somebody's figure on a node with "Yard/RoleImage" and "CheckArea": as it stands, with its pet.
/// It turns when it is dragged.
/// </summary>
public sealed class PlayerPortrait : IL_MonoBase
{
    /// <summary>The shapes of the figures that try on clothes which don't fit the player's own, by their sex.</summary>
    readonly Dictionary<int, string> models = [];

    ModelContainer figure = null!;
    SceneObject? framed;

    /// <summary>Shows the player's own figure, once its clothes have come.</summary>
    public void ShowOwn()
    {
        if (figure.Role != null
            || LocalPlayerData.player is not { CreateRoleId: not 0 } player || RoleManager.GetRole(player.CreateRoleId) == null)
        {
            return;
        }
        Stand(player.CreateRoleId);
        figure.RefreshMyData(ModelContainer.FigureLayer);
        Frame();
    }

    public void Show(PlayerMessage.MsgOhterPlayer player)
    {
        if (player.CreateRoleId == 0)
            return;
        Stand(player.CreateRoleId);
        figure.RefreshData(player);
        Frame();
    }

    /// <summary>Has the player's figure try something on, and show it. What it can't wear, somebody else does.</summary>
    public void TryOn(ClothMsg[] clothes)
    {
        var sex = clothes.Select(cloth => DataManager.Instance.RoleClothesTable[cloth.Id].baseModelId)
            .FirstOrDefault(sex => sex != 0, figure.Sex);
        if (sex != figure.Sex || figure.Role == null)
            Stand(sex);
        var own = RoleManager.GetRole(sex);
        var shape = own?.ModelData ?? (models.TryGetValue(sex, out var known) ? known : models[sex] = RoleFigure.NewShape(sex));
        figure.RefreshModelData(shape);
        figure.RefreshClothData(shape,
        [
            .. clothes,
            .. Besides(clothes, ClothDataConvert.ConvertTo(own?.MsgClothing) is { Length: > 0 } worn
                ? worn
                : figure.GetDefaultClothData(sex)),
        ], ModelContainer.FigureLayer);
        figure.RoleAnim?.RandomPlay(AnimType.Stand_Exhibition, isStayStandby: true).Begin();
    }

    /// <summary>The clothes that stay on: a coat would hide the shirt that is tried on.</summary>
    static IEnumerable<ClothMsg> Besides(ClothMsg[] tried, ClothMsg[] worn)
    {
        return tried.Any(cloth => PlaceOf(cloth) == EquipType.Shirt) ? worn.Where(cloth => PlaceOf(cloth) != EquipType.Coat) : worn;

        static EquipType PlaceOf(ClothMsg cloth) =>
            (EquipType)(DataManager.Instance.RoleClothesTable.GetValueOrDefault(cloth.Id)?.mountpoint ?? 0);
    }

    protected override void Created()
    {
        base.Created();
        var slot = RoleModelManager.NewContainer(isNeedCamera: true);
        AtEnd(() => RoleModelManager.DelContainer(slot));
        figure = RoleModelManager.Get(slot)!;
        figure.Shadow = true;
        SceneObject.Find<RawImage>("Yard/RoleImage")!.Texture = figure.CameraTexture;
        Frame();
    }

    /// <summary>
    /// With a pet the picture shows a little more,
    /// and one that stands on the floor comes nearer, so that both are whole.
    /// </summary>
    void Frame()
    {
        const float Nearer = .84f;
        var pet = figure.Pet.IsAlive() ? figure.Pet : null;
        figure.RoleUICamera!.LocalPosition = new Vector3(0, pet == null ? .346f : .416f, 3.78f);
        figure.RoleUICamera.GetComponent<Camera>()!.FieldOfView = pet == null ? 13.6f : 16.3f;
        if (pet != framed)
            figure.DrawPetNear(Nearer);
        framed = pet;
    }

    void Stand(int sex)
    {
        figure.ChangeRole(sex, sit: false);
        var turning = SceneObject.GetOrAddComponent<RotateModel>();
        (turning.uiControl, turning.gameModel) = (Transform.Find("CheckArea"), figure.Role);
    }
}
