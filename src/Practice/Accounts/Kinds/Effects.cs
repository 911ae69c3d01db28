/*
 * Adds a timed effect to the player's HeldEffects. The reward's id picks a BuffData row, and the
 * row's day times the reward's number is what is added: three of a row with day 2 add 6.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>What makes games better for some days.</summary>
sealed class Effects(GameTables tables) : RewardKind
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_BUFF];

    public override void Check(Reward thing) => tables.Row<BuffData>(thing.Id);

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        var (row, held) = (tables.Row<BuffData>(thing.Id), booking.Player.State<HeldEffects>());
        held.Add(row.funType, row.day * thing.Num, booking.Now);
        // The record carries its own account of the effects, so it follows the change of state.
        held.Tell(booking.Record, booking.Now);
        booking.Change(PlayerMessage.MsgPlayer.MsgBuffInfoFieldNumber);
        return [thing];
    }
}
