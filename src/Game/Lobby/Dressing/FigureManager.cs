namespace Game.Hall;

/// <summary>Notes what the server has saved of the player's figure and room, wherever the player is by then.</summary>
public sealed class FigureManager : ManagerBase
{
    /// <summary>The last request of each kind: an answer says only that it is saved.</summary>
    static PlayerMessage.UseRoleClothingReq_1113? outfit;
    static PlayerMessage.ModifyRoleModelDataReq_1114? shape;
    static PlayerMessage.UseFurnitureReq_1518? furniture;
    static PlayerMessage.UpdateFurnitureReq_1552? layout;

    public static Pending Save(PlayerMessage.UseRoleClothingReq_1113 request) =>
        Pending.Send<PlayerMessage.UseRoleClothingResp_1113>(outfit = request);

    public static Pending Save(PlayerMessage.ModifyRoleModelDataReq_1114 request) =>
        Pending.Send<PlayerMessage.ModifyRoleModelDataResp_1114>(shape = request);

    public static Pending Save(PlayerMessage.UseFurnitureReq_1518 request) =>
        Pending.Send<PlayerMessage.UseFurnitureResp_1518>(furniture = request);

    public static Pending Save(PlayerMessage.UpdateFurnitureReq_1552 request) =>
        Pending.Send<PlayerMessage.UpdateFurnitureResp_1552>(layout = request);

    protected internal override void Forget()
    {
        outfit = null;
        shape = null;
        furniture = null;
        layout = null;
    }

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.UseRoleClothingResp_1113>(_ => Keep(outfit?.RoleId, role =>
        {
            role.MsgClothing.Clear();
            role.MsgClothing.AddRange(outfit!.MsgClothing);
        }));
        Receive<PlayerMessage.ModifyRoleModelDataResp_1114>(_ => Keep(shape?.RoleId, role =>
        {
            role.ModelData = shape!.ModelData;
            LocalPlayerData.player?.VoiceType = shape.VoiceType;
        }));

        Receive<PlayerMessage.UseFurnitureResp_1518>(_ => PlayerManager.Note(player =>
        {
            if (furniture == null)
                return;
            player.FurnitureUsed.Clear();
            player.FurnitureUsed.AddRange(furniture.FurnitureIds);
        }));
        Receive<PlayerMessage.UpdateFurnitureResp_1552>(_ =>
            PlayerManager.Note(player => player.FurnitureModel = layout?.Furniture ?? player.FurnitureModel));
    }

    /// <param name="figure">None where this client has saved nothing: a newcomer's clothes come with the list of roles.</param>
    static void Keep(int? figure, Action<PlayerMessage.MsgRole> change)
    {
        if (RoleManager.GetRole(figure ?? 0) is not { } role)
            return;
        change(role);
        RoleManager.UpdateRoleData();
    }
}
