/*
 * Handles the growth of companions: putting a role together, raising its star, and going further
 * on a road of honour; buying a role is refused outright. Each of these checks the request first,
 * then pays through the ledger, and only then changes what the player has and answers. Fragments
 * sets the share of role fragments in the price for both new roles and stars. Household supplies
 * the honour and the levels on which the roads depend.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>Puts companions together, raises their stars, and leads on along the roads of honour.</summary>
sealed class RoleGrowth : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.BuyRoleReq_1100>((session, _) => session.Refuse(Texts.NotForSale));
        hall.On<PlayerMessage.CompositeRoleReq_1101>(PutTogether);
        hall.On<PlayerMessage.RoleUpStarReq_1102>(RaiseStar);
        hall.On<PlayerMessage.GetUnlockRoleHonorReq_1111>((session, _) => session.Send(HonoursOf(session.Player!)));
        hall.On<PlayerMessage.UnlockRoleHonorReq_1110>(RaiseHonour);
    }

    /// <summary>
    /// Takes the role's own fragments.
    /// For somebody on trial those of any role count, too, and the trial becomes a stay for good.
    /// </summary>
    void PutTogether(Session session, PlayerMessage.CompositeRoleReq_1101 request)
    {
        var player = session.Player!;
        // Only roles whose row has create set to false can be put together. Their price is the
        // upStarNum in the row for star 1 of their quality.
        if (!hall.RoleBook.IsRole(request.RoleId) || hall.RoleBook.Role(request.RoleId) is not { create: false } row)
        {
            session.Refuse(Texts.NotForSale);
        }
        else if (hall.Ledger.Holds(player, Reward.Role(row.id)))
        {
            session.Refuse(Texts.OwnedAlready);
        }
        else if (hall.Ledger.Pay(session, Fragments(
            player, row, hall.RoleBook.Star(1, row.quality)!.upStarNum,
            isHere: player.State<HeldRoles>().Usable(row.id, hall.Now) != null)))
        {
            hall.Ledger.Give(player, Reward.Role(row.id));
            // The answer reads the role back from the player's state, so it has to come after
            // Give.
            session.Send(new PlayerMessage.CompositeRoleResp_1101
            {
                MsgRole = player.State<HeldRoles>().Usable(row.id, hall.Now)!.ToMessage(hall.Now),
            });
        }
    }

    void RaiseStar(Session session, PlayerMessage.RoleUpStarReq_1102 request)
    {
        var player = session.Player!;
        // A role with an EndTime is on trial and is refused like one that isn't held.
        if (player.State<HeldRoles>().Find(role => role.Id == request.RoleId) is not { EndTime: null } role)
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        var row = hall.RoleBook.Role(role.Id);
        // The row of the star to be reached holds the price: going from 2 to 3 costs what row 3
        // says. No such row means that the last star is reached.
        if (hall.RoleBook.Star(role.Star + 1, row.quality) is not { } next)
        {
            session.Refuse(Texts.TopLevel);
            return;
        }
        if (!hall.Ledger.Pay(session,
            [.. Fragments(player, row, next.upStarNum, isHere: true), Reward.Gold(next.upMoney)], request.IsCostJewel))
        {
            return;
        }

        role.Star++;
        // Comes after the new star is set, so that both this and the answer work with the raised
        // role.
        player.Refresh(role, hall.Now);
        session.Send(new PlayerMessage.RoleUpStarResp_1102 { MsgRole = role.ToMessage(hall.Now) });
    }

    /// <param name="isHere">Whether fragments of any role make up for missing ones, as for whoever sits with the player already.</param>
    Reward[] Fragments(Player player, RoleData role, int needed, bool isHere)
    {
        // If 30 are needed and 12 of the role's own are there, the price is 12 of those and 18
        // general ones. With isHere false it is all 30 of its own and 0 general ones, so general
        // fragments can't help.
        var own = isHere ? (int)Math.Min(needed, player.State<HeldItems>().CountOf(role.suiPianItemId)) : needed;
        return [Reward.Item(role.suiPianItemId, own), Reward.Item(hall.RoleBook.GeneralFragment(role.quality), needed - own)];
    }

    PlayerMessage.GetUnlockRoleHonorResp_1111 HonoursOf(Player player)
    {
        var household = new Household(hall, player);
        var raised = player.State<RaisedHonours>().Keys;
        // Honor and Level belong together by position, so both are filled from the same keys.
        // LevelOn may differ from the stored level: 0 when honour has fallen below the road, or
        // more through privileges.
        return new() { Honor = { raised }, Level = { raised.Select(household.LevelOn) } };
    }

    void RaiseHonour(Session session, PlayerMessage.UnlockRoleHonorReq_1110 request)
    {
        var household = new Household(hall, session.Player!);
        var level = household.LevelOn(request.Honor);
        var next = hall.RoleBook.Roads[request.Honor].FirstOrDefault(step => step.level == level + 1);
        // Past the last step next is null, and the comparison with null is false, so the request
        // goes on to the branch for the top level. The branches after that one rely on next being
        // there.
        if (level == 0 || household.Honour < next?.honorCondition)
        {
            session.Refuse(Texts.NotReached);
        }
        else if (next == null)
        {
            session.Refuse(Texts.TopLevel);
        }
        else if (request.Level != next.level)
        {
            // The client has to name the very next level. If a request for level 3 arrives twice,
            // the second finds 4 to be next and is refused instead of paying for another step.
            session.Refuse(Texts.NotReached);
        }
        else if (hall.Ledger.Pay(session, [Reward.Gold(next.money), Reward.Item(next.itemId, next.itemNum)], request.IsCostJewel))
        {
            // The level itself is stored, not the steps gone, since LevelOn takes the higher of it
            // and what privileges give.
            session.Player!.State<RaisedHonours>()[next.honor] = next.level;
            session.Send(new PlayerMessage.UnlockRoleHonorResp_1110 { Honor = next.honor, Level = next.level });
        }
    }
}
