namespace Game.Hall;

/// <summary>Notes what the server has saved of the player's figure, wherever the player is by then.</summary>
public sealed class FigureManager : ManagerBase
{
    /// <summary>What was sent last: an answer says only that it is saved.</summary>
    static PlayerMessage.UseRoleClothingReq_1113? outfit;
    static PlayerMessage.ModifyRoleModelDataReq_1114? shape;

    public static Pending Save(PlayerMessage.UseRoleClothingReq_1113 request) => Pending.Send<PlayerMessage.UseRoleClothingResp_1113>(outfit = request);

    public static Pending Save(PlayerMessage.ModifyRoleModelDataReq_1114 request) => Pending.Send<PlayerMessage.ModifyRoleModelDataResp_1114>(shape = request);

    protected internal override void Forget() => (outfit, shape) = (null, null);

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
