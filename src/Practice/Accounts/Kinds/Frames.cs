/*
 * Keeps portrait frames in the player's record, one entry for each id, with an end time. Frames
 * for good follow OnceOnly, which pays gold for further ones; frames for some days go straight to
 * Add, which lengthens the time, unless the player holds the frame for good.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Frames for the portrait, for good or for some days.</summary>
sealed class Frames(GameTables tables) : OnceOnly
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_HEAD_BOX];

    /// <summary>
    /// Without an entry the comparison is with null and yields false.
    /// </summary>
    public override bool Holds(Player player, Reward thing) => Find(player.Record, thing.Id)?.EndTime == Stay.ForGood;

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        if (DaysOf(thing) <= 0 || Holds(booking.Player, thing))
            return base.Give(booking, thing);
        Add(booking, thing);
        return [thing];
    }

    protected override int QualityOf(int id) => tables.Row<HeadBoxData>(id).qulity;

    protected override void Add(Booking booking, Reward thing)
    {
        var frame = Find(booking.Record, thing.Id);
        if (frame == null)
            booking.Record.HeadBox.Add(frame = new() { HeadBoxId = thing.Id, StartTime = booking.Now });
        var days = DaysOf(thing);
        // A running frame is extended from its end, a lapsed or new one from now. With three days
        // left, two frames of seven days end in 17 days.
        frame.EndTime = days > 0
            ? Math.Max(booking.Now, frame.EndTime) + (long)TimeSpan.FromDays((double)days * thing.Num).TotalMilliseconds
            : Stay.ForGood;
        booking.Change(PlayerMessage.MsgPlayer.HeadBoxFieldNumber);
    }

    /// <summary>The reward's days, or those that all frames of this kind last.</summary>
    int DaysOf(Reward thing) => thing.Day > 0 ? thing.Day : tables.Row<HeadBoxData>(thing.Id).time;

    static PlayerMessage.MsgHeadBox? Find(PlayerMessage.MsgPlayer record, int id) =>
        record.HeadBox.FirstOrDefault(frame => frame.HeadBoxId == id);
}
