/*
 * Manages a player's skill cards: lists them, puts them into the slots of roles, takes them out,
 * and feeds cards and items to another card. Slots refer to cards by number, so a card stays in
 * the player's list while a role wears it. Mount and Feed call FreeCards before they look at who
 * wears what, so that ended trials don't hold cards back. Feed gathers and checks its food first,
 * then pays, and only then lets the target grow.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Gateway;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>Gives skill cards to roles, takes them back, and lets them grow on others.</summary>
sealed class SkillCards : IFeature
{
    HallLoop hall = null!;
    /// <summary>
    /// Made in Listen, but the tables of growth are read only when the first card is fed.
    /// </summary>
    Lazy<CardGrowth> growth = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        growth = new(() => new(hall.Tables.Read<SkillCardUpLvData>(), hall.Tables.Read<SkillCardExpData>()));

        hall.On<SkillMessage.GetSkillCardReq_2001>((session, _) =>
            session.Send(new SkillMessage.GetSkillCardResp_2001
            {
                MsgSkillCard = { Frame.Fitting(Cards(session).OrderByDescending(card => card.Level).Select(card => card.ToMessage())) },
            }));

        hall.On<SkillMessage.MosaicSkillCardReq_2002>(Mount);
        hall.On<SkillMessage.DisboardSkillCardReq_2003>((session, request) =>
        {
            // The screens also ask for the cards of a role whose trial has just ended; they are free already.
            if (session.Player!.State<HeldRoles>().Find(role => role.Id == request.RoleId) is { } role
                && role.Cards.RemoveAll(slot => slot.Card == request.SkillCardId) > 0)
            {
                // Only needed if a card really came out of a slot; the answer below goes out
                // either way.
                session.Player.Refresh(role, hall.Now);
            }
            session.Send(new SkillMessage.DisboardSkillCardResp_2003
            {
                RoleId = request.RoleId,
                GroovesType = request.GroovesType,
                SkillCardId = request.SkillCardId,
            });
        });

        hall.On<SkillMessage.UpgradeSkillCardReq_2004>(Feed);
    }

    static List<HeldCards.Card> Cards(Session session) => session.Player!.State<HeldCards>().Cards;

    void Mount(Session session, SkillMessage.MosaicSkillCardReq_2002 request)
    {
        var roles = session.Player!.State<HeldRoles>();
        roles.FreeCards(hall.Now);
        if (roles.Usable(request.RoleId, hall.Now) is not { } role
            || Cards(session).Find(card => card.Number == request.SkillCardId) is not { } card)
        {
            session.Refuse(Texts.NotOwned);
        }
        else if (!Fits(session, roles, role, card, request.GroovesType))
        {
            // Fits refuses a card that is worn by any role, a slot type other than the card's own,
            // a full type, and a second card of one family on the role. With 2 slots of a type, a
            // role that wears 1 such card has room, and one that wears 2 has none.
            session.Refuse(Texts.NotUsable);
        }
        else
        {
            // The slot keeps just the type and the number. Whoever needs the level looks the card
            // up, as Household does, so a worn card that grows needs no change here.
            role.Cards.Add(new(request.GroovesType, card.Number));
            session.Player.Refresh(role, hall.Now);
            session.Send(new SkillMessage.MosaicSkillCardResp_2002
            {
                RoleId = role.Id,
                GroovesType = request.GroovesType,
                SkillCardId = card.Number,
            });
        }
    }

    /// <summary>A card is worn once, in a free slot of its type, and beside no other of its family.</summary>
    bool Fits(Session session, HeldRoles roles, HeldRole role, HeldCards.Card card, int type) =>
        !roles.Wears(card.Number)
        && hall.RoleBook.Card(card.Template, card.Level)?.type == type
        && role.Cards.Count(slot => slot.Type == type) < hall.RoleBook.Role(role.Id).SlotsOf(role.Star, type)
        && Cards(session).Where(other => role.Cards.Exists(slot => slot.Card == other.Number))
            .All(other => FamilyOf(other) != FamilyOf(card));

    /// <summary>
    /// The family comes from the skill that the card has at its present level, so the card must
    /// have a row in the tables for that level.
    /// </summary>
    int FamilyOf(HeldCards.Card card) => hall.Tables.Row<SkillData>(hall.RoleBook.Card(card.Template, card.Level)!.skillId).groupType;

    /// <summary>Takes cards and things in the order in which they are sent, and leaves what isn't needed for the top level.</summary>
    void Feed(Session session, SkillMessage.UpgradeSkillCardReq_2004 request)
    {
        var player = session.Player!;
        var cards = Cards(session);
        var roles = player.State<HeldRoles>();
        roles.FreeCards(hall.Now);
        if (cards.Find(card => card.Number == request.SkillCardId) is not { } target
            || hall.RoleBook.Card(target.Template, target.Level) is not { } row)
        {
            session.Refuse(Texts.NotOwned);
            return;
        }
        if (target.Level >= growth.Value.TopLevel(row.quality))
        {
            session.Refuse(Texts.TopLevel);
            return;
        }

        var eaten = new List<HeldCards.Card>();
        var things = new List<int>();
        // Grown and NeedsMore read this sum anew at each call, so whatever the loops add counts at
        // once.
        var worth = 0L;
        // TakeWhile asks before each card whether the top level is still out of reach. If 100 are
        // missing and three cards worth 60 each are sent, two are eaten and the third is left
        // alone. Distinct keeps one card from counting twice.
        foreach (var id in request.RemoveSkillCardId.Distinct().TakeWhile(_ => NeedsMore()))
        {
            // An unknown card, the target itself or a worn one ends the whole request. Nothing has
            // been taken by then, as the lists only note what is to go.
            if (cards.Find(card => card.Number == id && card != target) is not { } food || roles.Wears(id))
            {
                session.Refuse(Texts.NotOwned);
                return;
            }
            eaten.Add(food);
            worth += WorthOfCard(food);
        }
        // Here the same id may come several times, and each time stands for one more piece. If the
        // cards alone reach the top level, no item is taken.
        foreach (var id in request.RemoveItemId.TakeWhile(_ => NeedsMore()))
        {
            // At once: a list of nothing but worthless things may be long.
            if (WorthOf(id) == 0)
            {
                session.Refuse(Texts.NotUsable);
                return;
            }
            things.Add(id);
            worth += WorthOf(id);
        }
        if (eaten.Count + things.Count == 0)
        {
            session.Refuse(Texts.NotUsable);
            return;
        }
        // The last step that can fail, so cards and target are still untouched if it does. Only
        // items are paid for here; the eaten cards go separately below.
        if (!hall.Ledger.Pay(session, things.Select(id => Reward.Item(id))))
            return;

        (target.Level, target.Experience) = Grown();
        // None of these is worn or is the target, as was checked above, so no slot loses its card.
        cards.RemoveAll(eaten.Contains);
        // Names only what was really used up, which may be less than the client sent.
        session.Send(new SkillMessage.UpgradeSkillCardResp_2004
        {
            MsgSkillCard = target.ToMessage(),
            RemoveSkillCardId = { eaten.Select(card => card.Number) },
            RemoveItemId = { things },
        });

        (int Level, long Experience) Grown() => growth.Value.Grow(row.quality, target.Level, target.Experience, worth);
        // Works from the target's present level, so it mustn't be asked once the growth has been
        // written to the target: the same worth would count again.
        bool NeedsMore() => Grown().Level < growth.Value.TopLevel(row.quality);
    }

    /// <summary>
    /// Quality and level make up the worth; experience gathered towards the next level isn't passed
    /// on.
    /// </summary>
    long WorthOfCard(HeldCards.Card card) => growth.Value.WorthOf(hall.RoleBook.Card(card.Template, card.Level)!.quality, card.Level);

    /// <summary>
    /// An item without a row is worth 0, which Feed refuses.
    /// </summary>
    long WorthOf(int item) => hall.Tables.Rows<ItemData>().TryGetValue(item, out var row) ? CardGrowth.WorthOf(row) : 0;
}
