namespace Game.Hall;

/// <summary>Notes what the server has saved of the player's figure, wherever the player is by then.</summary>
public sealed class FigureManager : ManagerBase
{
    /// <summary>What was sent last: an answer may tell all of it again, or only that it is saved.</summary>
    static PlayerMessage.UseRoleClothingReq_1113? outfit;
    static PlayerMessage.ModifyRoleModelDataReq_1114? shape;

    public static Pending Save(PlayerMessage.UseRoleClothingReq_1113 request) => Pending.Send<PlayerMessage.UseRoleClothingResp_1113>(outfit = request);

    public static Pending Save(PlayerMessage.ModifyRoleModelDataReq_1114 request) => Pending.Send<PlayerMessage.ModifyRoleModelDataResp_1114>(shape = request);

    protected internal override void Forget() => (outfit, shape) = (null, null);

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.UseRoleClothingResp_1113>(dressed =>
        {
            if (dressed.MsgClothing.Count > 0)
                Wear(dressed.RoleId, dressed.MsgClothing);
            else if (outfit != null)
                Wear(outfit.RoleId, outfit.MsgClothing);
        });
        Receive<PlayerMessage.ModifyRoleModelDataResp_1114>(shaped =>
        {
            if (shaped.ModelData != "")
                Shape(shaped.RoleId, shaped.ModelData, shaped.VoiceType);
            else if (shape != null)
                Shape(shape.RoleId, shape.ModelData, shape.VoiceType);
        });
    }

    static void Wear(int figure, IEnumerable<PlayerMessage.MsgClothing> clothes) => Keep(figure, role =>
    {
        role.MsgClothing.Clear();
        role.MsgClothing.AddRange(clothes);
    });

    static void Shape(int figure, string model, int voice) => Keep(figure, role =>
    {
        role.ModelData = model;
        LocalPlayerData.player?.VoiceType = voice;
    });

    static void Keep(int figure, Action<PlayerMessage.MsgRole> change)
    {
        if (RoleManager.GetRole(figure) is not { } role)
            return;
        change(role);
        RoleManager.UpdateRoleData();
    }
}
