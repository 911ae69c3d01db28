/*
 * Lists the roles a player holds and lets them choose one to use, one for the portrait and the
 * clothes it wears. Nearly all requests pass through Held, which finds a role usable now or sends
 * the refusal itself. The record keeps its own message of the role in use, made by ToMessage, so
 * whatever changes the role or lets it lapse must write that message again.
 */
using System.Globalization;
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Knows which roles players hold, and lets them change between those.</summary>
sealed class Roles : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.GetRoleListReq_1004>((session, _) =>
        {
            var roles = session.Player!.State<HeldRoles>();
            roles.FreeCards(hall.Now);
            session.Send(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { roles.Select(role => role.ToMessage(hall.Now)) } });
        });
        hall.On<PlayerMessage.UseRoleReq_1005>((session, request) =>
        {
            // Null means that Held has already refused, so there is nothing left to send.
            if (Held(session, request.RoleId) is not { } role)
                return;
            session.Player!.Record.MsgRole = role.ToMessage(hall.Now);
            session.Send(new PlayerMessage.UseRoleResp_1005());
        });
        hall.On<PlayerMessage.GetNowUseRoleReq_1103>((session, _) =>
        {
            var player = session.Player!;
            // Tries the role in use, then the created one; number 0 stands in when none is
            // recorded.
            var roles = player.State<HeldRoles>();
            // A trial may have ended since the player chose the role.
            var inUse = roles.Usable(player.Record.MsgRole?.Id ?? 0, hall.Now) ?? roles.Usable(player.Record.CreateRoleId, hall.Now);
            // Written back so that the record stops naming a role that has run out. It becomes
            // null when neither role is usable.
            player.Record.MsgRole = inUse?.ToMessage(hall.Now);
            session.Send(new PlayerMessage.GetNowUseRoleResp_1103 { MsgRole = player.Record.MsgRole });
        });
        hall.On<PlayerMessage.UpdatePlayerIocReq_1007>((session, request) =>
        {
            // The portrait is the number of a role written as text. Text that isn't a number is
            // passed over silently, while a role not held is refused by Held.
            if (!int.TryParse(request.Ioc, CultureInfo.InvariantCulture, out var id) || Held(session, id) == null)
                return;
            session.Player!.Record.Ioc = request.Ioc;
            session.Send(new PlayerMessage.UpdatePlayerIocResp_1007 { Ioc = request.Ioc });
        });
        var clothes = new Lazy<Dictionary<int, RoleClothingData>>(() => hall.Tables.Read<RoleClothingData>().ToDictionary(row => row.id));
        hall.On<PlayerMessage.UseRoleClothingReq_1113>((session, request) =>
        {
            // Whoever is refused a role has sent its clothes already, and has heard the reason.
            if (session.Player!.Record.CreateRoleId == 0 || Held(session, request.RoleId) is not { } role)
                return;
            // One unknown or unowned piece refuses the whole outfit. An empty outfit passes and
            // leaves the role without garments.
            if (request.MsgClothing.All(piece => clothes.Value.TryGetValue(piece.Id, out var row) && IsEverybodys(row, role.Id)))
                Dress(session, role, request.MsgClothing);
            else
                session.Refuse(Texts.NotOwned);
        });

        void Dress(Session session, HeldRole role, IEnumerable<PlayerMessage.MsgClothing> outfit)
        {
            // Where two pieces share a mount point the first one sent stays. The lookup relies on
            // the caller having checked the ids, since an unknown one would throw here.
            role.Clothes = [.. outfit.Select(piece => clothes.Value[piece.Id]).DistinctBy(row => row.mountpoint).Select(row => new HeldRole.Garment(row.type, row.id))];
            var record = session.Player!.Record;
            // The record holds a message made earlier, which doesn't follow changes to the role,
            // so it is made anew if this role is in use.
            if (record.MsgRole.Id == role.Id)
                record.MsgRole = role.ToMessage(hall.Now);
            session.Send(new PlayerMessage.UseRoleClothingResp_1113 { RoleId = role.Id, MsgClothing = { role.ToMessage(hall.Now).MsgClothing } });
        }

        // Returns a role only if it is usable at this moment; otherwise it refuses and returns
        // null, so callers must not refuse again.
        HeldRole? Held(Session session, int id)
        {
            var role = session.Player!.State<HeldRoles>().Usable(id, hall.Now);
            if (role == null)
                session.Refuse(Texts.NotOwned);
            return role;
        }
    }

    /// <summary>Whether a garment belongs to everybody with such a figure, from the start.</summary>
    static bool IsEverybodys(RoleClothingData row, int figure) => row.isDefault == 1 && (row.baseModelId == 0 || row.baseModelId == figure);
}
