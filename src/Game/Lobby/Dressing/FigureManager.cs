namespace Game.Hall;

/// <summary>Notes what the server has saved of the player's figure, wherever the player is by then.</summary>
public sealed class FigureManager : ManagerBase
{
    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.UseRoleClothingResp_1113>(dressed => Keep(dressed.RoleId, role =>
        {
            role.MsgClothing.Clear();
            role.MsgClothing.AddRange(dressed.MsgClothing);
        }));
        Receive<PlayerMessage.ModifyRoleModelDataResp_1114>(shaped => Keep(shaped.RoleId, role => role.ModelData = shaped.ModelData));
    }

    static void Keep(int figure, Action<PlayerMessage.MsgRole> change)
    {
        if (RoleManager.GetRole(figure) is not { } role)
            return;
        change(role);
        RoleManager.UpdateRoleData();
    }
}
