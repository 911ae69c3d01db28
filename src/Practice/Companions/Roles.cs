/*
 * Lists the roles of a player and lets them choose the one in use and the one whose head is shown.
 * Held guards both choices, while UseHeldRole puts the record right when the role in it is no
 * longer usable. That happens at login and whenever a client asks for the role in use.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>Knows which roles players hold, and lets them change between those.</summary>
sealed class Roles : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.GetRoleListReq_1004>((session, _) =>
        {
            var roles = session.Player!.State<HeldRoles>();
            // Goes before the messages are built, so that they show the slots as they are
            // afterwards.
            roles.FreeCards(hall.Now);
            session.Send(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { roles.Select(role => role.ToMessage(hall.Now)) } });
        });
        hall.On<PlayerMessage.UseRoleReq_1005>((session, request) =>
        {
            // Held has already sent the refusal, so nothing more is to be answered.
            if (Held(session, request.RoleId) is not { } role)
                return;
            session.Player!.Record.MsgRole = role.ToMessage(hall.Now);
            session.Send(new PlayerMessage.UseRoleResp_1005());
        });
        hall.On<PlayerMessage.GetNowUseRoleReq_1103>((session, _) =>
        {
            UseHeldRole(session.Player!);
            session.Send(new PlayerMessage.GetNowUseRoleResp_1103
            {
                MsgRole = session.Player!.Record.MsgRole is { Id: var id } ? new() { Id = id } : null,
            });
        });
        hall.On<PlayerMessage.UpdatePlayerIocReq_1007>((session, request) =>
        {
            // Text that isn't a number is passed over without an answer; a number gets a refusal
            // from Held if the player has no usable role with it.
            if (!int.TryParse(request.Ioc, out var id) || Held(session, id) == null)
                return;
            session.Player!.Record.Ioc = request.Ioc;
            session.Send(new PlayerMessage.UpdatePlayerIocResp_1007 { Ioc = request.Ioc });
        });
        // Clients only see trials end while they run. The record goes out after this, with the answer to the login.
        hall.LoggedIn += session =>
        {
            var player = session.Player!;
            UseHeldRole(player);
            // A head that isn't a number stays as it is. One whose role can't be used any more
            // gives way to the created figure, or to empty text while CreateRoleId is 0.
            if (int.TryParse(player.Record.Ioc, out var head) && player.State<HeldRoles>().Usable(head, hall.Now) == null)
                player.Record.Ioc = player.Record.CreateRoleId is > 0 and var figure ? $"{figure}" : "";
        };

        // A trial may have ended since the player chose the role.
        void UseHeldRole(Player player)
        {
            var roles = player.State<HeldRoles>();
            // The chosen role comes first, then the created figure. If neither is usable, the
            // record is left with no role in use.
            var inUse = roles.Usable(player.Record.MsgRole?.Id ?? 0, hall.Now) ?? roles.Usable(player.Record.CreateRoleId, hall.Now);
            player.Record.MsgRole = inUse?.ToMessage(hall.Now);
        }

        HeldRole? Held(Session session, int id)
        {
            var role = session.Player!.State<HeldRoles>().Usable(id, hall.Now);
            if (role == null)
                session.Refuse(Texts.NotOwned);
            return role;
        }
    }
}
