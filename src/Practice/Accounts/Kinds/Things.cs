/*
 * Keeps countable things in the player's HeldItems, by id. Give and Take change the count there
 * and then name the id to the booking; the ledger reads CountOf to see whether a price can be
 * paid.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Things in the bag; the eggs of pets lie there, too.</summary>
sealed class Things(GameTables tables) : RewardKind
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_ITEM, ItemType.DATA_JSON_TYPE_PET_EGG];

    public override void Check(Reward thing) => tables.Row<ItemData>(thing.Id);

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        booking.Player.State<HeldItems>().Add(thing.Id, thing.Num, booking.Now);
        booking.ChangeItem(thing.Id);
        return [thing];
    }

    public override long CountOf(Player player, int id) => player.State<HeldItems>().CountOf(id);

    public override void Take(Booking booking, Reward thing)
    {
        // The number isn't compared with the count here; Ledger.Pay does so beforehand.
        booking.Player.State<HeldItems>().Take(thing.Id, thing.Num);
        booking.ChangeItem(thing.Id);
    }
}
