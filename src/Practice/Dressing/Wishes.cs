/*
 * Keeps each player's wishes by place, and carries presents from a player to another player or to
 * a regular. Give checks the garments, then the receiver, then whether the receiver has a use for
 * them, and only then takes payment. Presents to players go through the ledger by way of Presents;
 * those to regulars are only noted in the giver's own state, where RegularsWishes reads them.
 */
using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;
using Practice.Shop;

namespace Practice.Dressing;

/// <summary>Lets players wish for clothes, and give some to others.</summary>
sealed class Wishes : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.SendRoleClothingReq_1117>(Give);
        hall.On<PlayerMessage.WishInfoReq_1118>(Wish);
    }

    void Wish(Session session, PlayerMessage.WishInfoReq_1118 request)
    {
        var record = session.Player!.Record;
        var wishes = record.WishData;
        // Places count from 1. A garment may be wished for again at its own place, but can't stand
        // at two.
        if (request.Pos is < 1 or > WishList.Places || Find(request.ClothingId) is not { } row || !row.Fits(record.CreateRoleId)
            || wishes.Any(wish => wish.ClothingId == row.id && wish.Pos != request.Pos))
        {
            session.Refuse(Texts.NotForSale);
            return;
        }
        if (hall.Ledger.Holds(session.Player, Reward.Garment(row.id)))
        {
            session.Refuse(Texts.OwnedAlready);
            return;
        }
        // One wish for each place: the former makes way, and the new one starts without a giver.
        if (wishes.FirstOrDefault(wish => wish.Pos == request.Pos) is { } former)
            wishes.Remove(former);
        wishes.Add(new PlayerMessage.MsgWishData { Pos = request.Pos, ClothingId = row.id });
        session.Send(new PlayerMessage.WishInfoResp_1118 { WishData = { wishes } });
    }

    void Give(Session session, PlayerMessage.SendRoleClothingReq_1117 request)
    {
        var garments = request.ClothingId.Distinct().Select(Find).OfType<RoleClothingData>().ToList();
        // Repeated ids and garments that can't be given have dropped out above, so a shorter list
        // shows them: 5, 5, 7 leaves two of three and is refused.
        if (garments.Count is 0 or > WishList.MostPresents || garments.Count < request.ClothingId.Count)
        {
            session.Refuse(Texts.NotForSale);
            return;
        }
        // The second check runs only if the first finds nothing, and relies on it: it reads the
        // receiver's figure, so the receiver must exist.
        if ((WhyNot(session.Player!, request.RoleId) ?? WhyNot(session.Player!, request.RoleId, garments)) is { } reason)
        {
            session.Refuse(reason);
            return;
        }
        if (!hall.Ledger.Pay(session, garments.Select(row => row.Price), withJewels: request.IsCostJewel))
            return;
        // Counts garments, not parcels: three in one request are three gifts.
        hall.Deeds.Note(session.Player!, Deed.Gifts, garments.Count);
        if (hall.Regulars.Find(request.RoleId) is { } regular)
            Note(session.Player!, regular, garments);
        else
            new Presents(hall).Give(hall.Accounts.Find(request.RoleId)!, hall.People.Describe(session.Player!), request.ClothingId);
        session.Send(new PlayerMessage.SendRoleClothingResp_1117 { ClothingId = { request.ClothingId } });
    }

    /// <summary>Why somebody can't give anything to another one.</summary>
    int? WhyNot(Player giver, string receiver) =>
        hall.People.Find(receiver) == null ? Texts.NoSuchPlayer
        : receiver == giver.Id ? Texts.Yourself
        : giver.Record.Lv < ShopCounter.LeastLevelForPresents ? Texts.LevelTooLowForPresents
        : null;

    /// <summary>Why the other one has no use for these garments.</summary>
    int? WhyNot(Player giver, string receiver, List<RoleClothingData> garments)
    {
        var regular = hall.Regulars.Find(receiver);
        var player = regular == null ? hall.Accounts.Find(receiver) : null;
        // Somebody who has given nothing yet gets an empty list just for this check; it isn't
        // stored.
        var given = giver.State<GivenGarments>().GetValueOrDefault(receiver, []);
        var figure = regular?.Guest.Info.CreateRoleId ?? player!.Record.CreateRoleId;
        // If a garment is owned and another doesn't fit, the player hears of the owned one.
        return garments.Exists(IsOwned) ? Texts.OwnedByThem
            : garments.TrueForAll(row => row.Fits(figure)) ? null
            : Texts.DoesNotFit;

        // Regulars are judged by what they wear and what this giver gave them; presents from other
        // players don't count.
        bool IsOwned(RoleClothingData row) => player != null
            ? hall.Ledger.Holds(player, Reward.Garment(row.id))
            : given.ContainsKey(row.id) || RegularsWishes.Wears(regular!, row);
    }

    void Note(Player giver, Regular regular, List<RoleClothingData> garments)
    {
        var given = giver.State<GivenGarments>();
        if (!given.TryGetValue(regular.Id, out var presents))
            given[regular.Id] = presents = [];
        // The moment matters: RegularsWishes shows a granted wish for seven days from it, then
        // puts another garment in its place.
        garments.ForEach(row => presents[row.id] = new(hall.Now));
    }

    /// <summary>
    /// A garment that can't be given counts as not found, which makes both requests refuse it.
    /// </summary>
    RoleClothingData? Find(int garment) =>
        hall.Tables.Rows<RoleClothingData>().GetValueOrDefault(garment) is { CanBeGiven: true } row ? row : null;
}
