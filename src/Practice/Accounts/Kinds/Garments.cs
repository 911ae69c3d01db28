/*
 * Adds clothes to the player's record, works out the glamour anew and drops a wish that the new
 * garment settles. OnceOnly calls Add for at most one piece of a reward and pays gold for the
 * rest.
 */
using Game.Data;
using Practice.Dressing;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Clothes and hair; they add to the player's glamour.</summary>
sealed class Garments(GameTables tables) : OnceOnly
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_CLOTHING];

    /// <summary>
    /// Free garments count as held even when the record lacks them, so they come as gold.
    /// </summary>
    public override bool Holds(Player player, Reward thing) =>
        player.Record.ClothingId.Contains(thing.Id) || tables.Row<RoleClothingData>(thing.Id).IsFree;

    protected override int QualityOf(int id) => tables.Row<RoleClothingData>(id).qulity;

    protected override void Add(Booking booking, Reward thing)
    {
        var record = booking.Record;
        record.ClothingId.Add(thing.Id);
        // This must follow the addition, since glamour is computed from the record.
        record.Glamour = Glamour.Of(record, tables);
        booking.Change(PlayerMessage.MsgPlayer.ClothingIdFieldNumber);
        booking.Change(PlayerMessage.MsgPlayer.GlamourFieldNumber);
        // Nobody can grant a wish for what its owner has.
        if (record.WishData.FirstOrDefault(wish => wish.ClothingId == thing.Id && wish.PlayerId == "") is not { } wish)
            return;
        record.WishData.Remove(wish);
        booking.Change(PlayerMessage.MsgPlayer.WishDataFieldNumber);
    }
}
