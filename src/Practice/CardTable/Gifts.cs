/*
 * Handles gifts between people at a card table and keeps the charm that they bring. Give checks a
 * request and takes the payment; Hand then books the gift for its receiver and tells the table,
 * and a regular may answer some seconds later through the same Hand. A person's charm goes into
 * their record, a regular's into the diary. The record also shows the charm and gifts of the
 * current week, so BeginWeek must run before anything reads or adds to them: at login, when a day
 * begins and before each gift.
 */
using System.Text.Json;
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.ComputerPlayers;
using Practice.Dressing;
using Practice.Hall;
using Protocol;

namespace Practice.CardTable;

/// <summary>Lets people at a card table give each other flowers and throw snowballs. Sometimes a regular answers.</summary>
sealed class Gifts
{
    public const int Command = 9;

    const int Flower = 10911, Snowball = 10912;
    const int AnswersOneIn = 3, MostAnswersInGame = 2;

    readonly HallLoop hall;

    public Gifts(HallLoop hall)
    {
        this.hall = hall;
        // Whoever was away when the week changed catches up here, before they see an old week's
        // figures.
        hall.LoggedIn += session => BeginWeek(session.Player!);
        hall.DayBegan += () =>
        {
            // Runs each day, but touches only those whose record still shows another week.
            // BeginWeek comes before the message, which reads the new values from the record.
            foreach (var session in hall.LoggedInSessions.Where(session => !session.Player!.State<GiftWeek>().IsNow(hall)))
            {
                BeginWeek(session.Player!);
                session.Send(RecordUpdate.Of(session.Player!.Record,
                    PlayerMessage.MsgPlayer.WeekCharmFieldNumber, PlayerMessage.MsgPlayer.MsgWeekGiftDataFieldNumber));
            }
        };
    }

    public void Give(Session session, Table table, PlayerOperateCommandMessage.GiveGiftReq_9 gift)
    {
        var giver = session.Player!;
        // Every refusal is silent and comes before the payment, so a refused request costs
        // nothing. An item without a charm value is no gift, but a value of 0 passes.
        if (gift.ItemNum != 1 || gift.PlayerId == giver.Id || !IsAt(table, gift.PlayerId) || CharmOf(gift.ItemId) is not { } charm)
            return;
        if (!hall.Ledger.Pay(session, [Reward.Item(gift.ItemId)]))
            return;
        // Counted after the payment, so the reply shows what is left.
        var left = giver.State<HeldItems>().CountOf(gift.ItemId);
        session.Send(
            TableMessages.Reply(new PlayerOperateCommandMessage.GiveGiftResp_9 { ItemId = gift.ItemId, ItemNum = left }),
            FrameFormat.CardTable);
        Hand(table, giver.Id, gift.PlayerId, gift.ItemId, charm);
        if (charm > 0)
            hall.Deeds.Note(giver, Deed.Gifts);
        // The draw comes last and happens only for a regular at a table with answers left; one
        // time in three it gives 0.
        if (hall.Regulars.Find(gift.PlayerId) != null && table.Answers < MostAnswersInGame && hall.Random.Next(AnswersOneIn) == 0)
            Answer(table, gift.PlayerId, giver.Id, isKind: charm > 0);
    }

    void Answer(Table table, string regular, string person, bool isKind)
    {
        // Counted when the answer is decided, not when it is thrown, so further gifts during the
        // wait can't exceed the limit.
        table.Answers++;
        var item = isKind ? Flower : Snowball;
        // The wait is 2 seconds and up to 3 more. Either of the two may have left by then, so both
        // are looked for again.
        hall.After(TimeSpan.FromSeconds(2 + 3 * hall.Random.NextDouble()), () =>
        {
            if (IsAt(table, regular) && IsAt(table, person) && CharmOf(item) is { } charm)
                Hand(table, regular, person, item, charm);
        });
    }

    void Hand(Table table, string giver, string receiver, int item, int charm)
    {
        // Both ways return the receiver's whole charm, not that of this gift, and the broadcast
        // carries this total. A receiver who isn't a regular must have an account.
        var total = hall.Regulars.Find(receiver) is { } regular ? Note(regular, charm) : Note(hall.Accounts.Find(receiver)!, item, charm);
        table.TellAll(TableMessages.Broadcast(new PlayerBroadMessage.GiveGiftBroadResp_19
        {
            PlayerId = receiver, GiverPlayerId = giver, ItemId = item, Charm = total,
        }));
        table.Refresh(receiver);
    }

    long Note(Regular regular, int charm)
    {
        hall.Diary.NoteGift(regular, charm);
        return regular.Guest.Info.Charm;
    }

    long Note(Player player, int item, int charm)
    {
        // Must come first: with 40 from last week still in the record, a gift of 5 would otherwise
        // make 45 for the new week.
        BeginWeek(player);
        var record = player.Record;
        (record.Charm, record.WeekCharm) = (record.Charm + charm, record.WeekCharm + charm);
        // Worked out from the record, so the charm has to be raised before.
        record.Glamour = Glamour.Of(record, hall.Tables);
        Add(record.MsgGiftData);
        Add(record.MsgWeekGiftData);
        hall.SessionOf(player.Id)?.Send(RecordUpdate.Of(record,
            PlayerMessage.MsgPlayer.CharmFieldNumber, PlayerMessage.MsgPlayer.WeekCharmFieldNumber,
            PlayerMessage.MsgPlayer.MsgWeekGiftDataFieldNumber, PlayerMessage.MsgPlayer.MsgGiftDataFieldNumber,
            PlayerMessage.MsgPlayer.GlamourFieldNumber));
        return record.Charm;

        // Keeps one entry for each kind of item: the first gift adds it with 1, later ones count
        // it up.
        void Add(IList<PlayerMessage.MsgGiftData> gifts)
        {
            if (gifts.FirstOrDefault(gift => gift.ItemId == item) is { } known)
                known.ItemNum++;
            else
                gifts.Add(new() { ItemId = item, ItemNum = 1 });
        }
    }

    /// <summary>What was given in another week doesn't count for this one.</summary>
    void BeginWeek(Player player)
    {
        var monday = DateOnly.FromDateTime(hall.Monday.DateTime);
        var record = player.Record;
        var last = player.State<GiftWeek>();
        // Makes repeated calls in one week harmless; without it each gift would clear the week's
        // list.
        if (last.IsNow(hall))
            return;
        (last.Charm, last.Gifts) = (record.WeekCharm, [.. record.MsgWeekGiftData]);
        var week = player.State<GiftWeek>(week => week.Monday == monday);
        (week.Monday, record.WeekCharm) = (monday, week.Charm);
        // The list was copied into the old week above, so clearing it loses nothing. A repeated
        // field can't be assigned, which is why its contents are exchanged.
        record.MsgWeekGiftData.Clear();
        record.MsgWeekGiftData.Add(week.Gifts);
    }

    static bool IsAt(Table table, string playerId) => table.Players.Any(player => player.PlayerId == playerId);

    /// <summary>
    /// Reads the number under "charm" in the item's script: {"charm": 5} gives 5. Null means that
    /// the item is unknown, has no script or names no charm, which differs from a charm of 0.
    /// </summary>
    int? CharmOf(int item)
    {
        if (!hall.Tables.Rows<ItemData>().TryGetValue(item, out var row) || row.funScript == "")
            return null;
        using var script = JsonDocument.Parse(row.funScript);
        return script.RootElement.TryGetProperty("charm", out var charm) ? charm.GetInt32() : null;
    }

    /// <summary>
    /// Holds a week's figures while the record shows another week. During the current week new
    /// gifts go only into the record, and BeginWeek copies them here when the week is over.
    /// </summary>
    public sealed class GiftWeek : NowAndBefore<GiftWeek>
    {
        public DateOnly Monday { get; set; }

        /// <summary>What the record showed when another week began.</summary>
        public long Charm { get; set; }
        public List<PlayerMessage.MsgGiftData> Gifts { get; set; } = [];

        /// <summary>Whether the record shows what has been given this week.</summary>
        public bool IsNow(HallLoop hall) => Monday == DateOnly.FromDateTime(hall.Monday.DateTime);
    }
}
