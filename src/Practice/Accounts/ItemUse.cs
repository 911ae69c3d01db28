/*
 * Answers two client requests that use up things from the bag: one uses items, the other opens a
 * box from which the player picks a gift. Both pass IsUsable first, then go on to Learn, Use or
 * Choose. Each of these settles its own reasons to refuse before Pay takes the items, and gives
 * only after Pay has returned true. What an item does follows from its row: funType picks the
 * branch, and the JSON in funScript holds the gifts, the experience or the number needed.
 */
using System.Text.Json;
using Game.Data;
using Practice.Clocks;
using Practice.Files;
using Practice.Hall;

namespace Practice.Accounts;

/// <summary>Uses up things of the bag: opens boxes, teaches, and changes the player's figure.</summary>
sealed class ItemUse : IFeature
{
    /// <summary>
    /// Set by Listen, which must run before any request is handled; the static ContentsOf works
    /// without it.
    /// </summary>
    HallLoop hall = null!;

    /// <summary>What lies in boxes that hold the same for everybody; nothing for all else.</summary>
    public static IEnumerable<Reward> ContentsOf(GameTables tables, Reward boxes) =>
        boxes.Type == ItemType.DATA_JSON_TYPE_ITEM && tables.Row<ItemData>(boxes.Id) is { funType: ItemFunction.Full } row
            ? GiftsIn(Script(row)).Select(gift => Times(gift, boxes.Num))
            : [];

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<ItemMessage.UseItemReq_4402>((session, request) =>
        {
            // All stops at the first entry that fails, and IsUsable has then sent the refusal
            // itself. An empty request gets no answer.
            if (request.MsgItemData.Count == 0 || !request.MsgItemData.All(entry => IsUsable(session, entry)))
                return;
            // Several entries may come together only if all of them teach; a single one that
            // teaches goes to Learn too, never to Use.
            if (request.MsgItemData.All(entry => RowOf(entry).funType == ItemFunction.Experience))
                Learn(session, request.MsgItemData);
            else if (request.MsgItemData is [var single])
                Use(session, single);
            else
                session.Refuse(Texts.NotUsable);
        });
        hall.On<ItemMessage.UseChoiseItemReq_4404>((session, request) =>
        {
            if (request.MsgItemData is { } box && IsUsable(session, box))
                Choose(session, box, request.ItemId);
        });
    }

    bool IsUsable(Session session, ItemMessage.MsgItemData entry)
    {
        // The lower bound matters as much as the upper: a negative number would pass the
        // comparison with the bag.
        if (entry.ItemNum < 1 || entry.ItemNum > session.Player!.State<HeldItems>().CountOf(entry.ItemId))
        {
            session.Refuse(Texts.ItemMissing);
            return false;
        }
        if (RowOf(entry).canUse >= 1)
            return true;
        session.Refuse(Texts.NotUsable);
        return false;
    }

    void Use(Session session, ItemMessage.MsgItemData used)
    {
        var row = RowOf(used);
        var script = Script(row);
        if (WhyNot(session.Player!, row, script, used.ItemNum) is { } refusal)
        {
            session.Refuse(refusal);
            return;
        }
        if (!Pay(session, used))
            return;

        // WhyNot has let this through only for a single piece and a player who has a figure
        // already.
        if (row.funType == ItemFunction.OtherFigure)
        {
            new OtherFigure(hall).Change(session);
            Answer(session, []);
            return;
        }

        var contents = GiftsIn(script);
        // A lucky item draws anew for each piece, so 3 pieces may bring 3 different gifts. Others
        // multiply their whole contents: 3 boxes with 200 of a thing give 600.
        var gifts = row.funType == ItemFunction.Lucky
            ? Enumerable.Range(0, (int)used.ItemNum).Select(_ => hall.Random.Pick(contents))
            : contents.Select(gift => Times(gift, used.ItemNum));
        var given = hall.Ledger.Give(session.Player!, gifts);
        // An effect is nothing to unpack: it shows below the player's name.
        Answer(session, row.funType == ItemFunction.Effect ? [] : given);
    }

    /// <summary>
    /// Null means that nothing stands against the use. This has to run before Pay: FromDay reads
    /// Since from the pile in the bag, and the indexer throws once the pile is gone. Kinds without
    /// a case here, such as Choice, are refused.
    /// </summary>
    int? WhyNot(Player player, ItemData row, JsonElement script, long count) => row.funType switch
    {
        ItemFunction.Effect or ItemFunction.Lucky or ItemFunction.Full when GiftsIn(script).Count > 0 => null,
        ItemFunction.OtherFigure when count == 1 && player.Record.CreateRoleId != 0 => null,
        ItemFunction.FromLevel => player.Record.Lv >= Needed(script) ? null : Texts.LevelTooLow,
        ItemFunction.FromDay => hall.IsWithin(TimeSpan.FromDays(Needed(script)), player.State<HeldItems>()[row.id].Since)
            ? Texts.NotReached
            : null,
        _ => Texts.NotUsable,
    };

    void Choose(Session session, ItemMessage.MsgItemData box, int choice)
    {
        var row = RowOf(box);
        var gifts = row.funType == ItemFunction.Choice ? GiftsIn(Script(row)) : [];
        var gift = gifts.FirstOrDefault(gift => gift.Id == choice);
        // Num is 0 when no gift has the chosen id, and also for items that aren't Choice boxes,
        // whose list is left empty.
        if (gift.Num == 0)
        {
            session.Refuse(Texts.NotUsable);
            return;
        }
        // Whoever has all of them gets gold for the box.
        if (hall.Ledger.Holds(session.Player!, gift) && !gifts.All(other => hall.Ledger.Holds(session.Player!, other)))
        {
            session.Refuse(Texts.OwnedAlready);
            return;
        }
        if (!Pay(session, box))
            return;
        var given = hall.Ledger.Give(session.Player!, Times(gift, box.ItemNum));
        session.Send(new ItemMessage.UseChoiseItemResp_4404 { AddItemData = given.ToItemData().FirstOrDefault() });
    }

    /// <summary>Reads piece after piece until the top level is full. What is left stays in the bag.</summary>
    void Learn(Session session, IEnumerable<ItemMessage.MsgItemData> books)
    {
        var record = session.Player!.Record;
        var room = hall.Ledger.Levels.RoomAbove(record.Lv, record.Exp);
        var (used, learned) = (new List<ItemMessage.MsgItemData>(), 0L);
        foreach (var book in books)
        {
            var worth = Script(RowOf(book)).GetProperty("exp").GetInt64();
            // Rounds up, so the last piece may overshoot the room. With room for 250 and a worth
            // of 100, (250 + 99) / 100 gives 3 pieces and learned becomes 300; the next book of
            // 100 gets (-50 + 99) / 100 = 0 and is skipped. Max keeps a larger overshoot from
            // making the count negative.
            var count = Math.Min(book.ItemNum, Math.Max(0, (room - learned + worth - 1) / worth));
            if (count == 0)
                continue;
            learned += count * worth;
            used.Add(new() { ItemId = book.ItemId, ItemNum = count });
        }

        if (used.Count == 0)
        {
            session.Refuse(Texts.TopLevel);
            return;
        }
        if (!Pay(session, [.. used]))
            return;
        hall.Ledger.Teach(session.Player, learned);
        Answer(session, []);
    }

    bool Pay(Session session, params IEnumerable<ItemMessage.MsgItemData> used) =>
        hall.Ledger.Pay(session, used.Select(entry => Reward.Item(entry.ItemId, entry.ItemNum)));

    static void Answer(Session session, IEnumerable<Reward> given) =>
        session.Send(new ItemMessage.UseItemResp_4402 { AddItemData = { given.ToItemData() } });

    /// <summary>
    /// Throws on overflow instead of wrapping round to a wrong amount.
    /// </summary>
    static Reward Times(Reward gift, long count) => gift with { Num = checked(gift.Num * count) };

    ItemData RowOf(ItemMessage.MsgItemData entry) => hall.Tables.Row<ItemData>(entry.ItemId);

    /// <summary>
    /// An empty script gives an element of kind Undefined, which GiftsIn reads as no gifts.
    /// Disposing the document here would make the returned element unreadable.
    /// </summary>
    static JsonElement Script(ItemData row) => row.funScript == "" ? default : JsonDocument.Parse(row.funScript).RootElement;

    static IReadOnlyList<Reward> GiftsIn(JsonElement script) =>
        script.ValueKind == JsonValueKind.Object && script.TryGetProperty("gift", out var gifts) ? Reward.ReadAll(gifts) : [];

    static int Needed(JsonElement script) => script.GetProperty("needNum").GetInt32();
}
