/*
 * Adds furniture to the player's record through Furnishing and works out the glamour anew.
 * OnceOnly asks Holds first, so what is held for good comes as gold.
 */
using Game.Data;
using Practice.Dressing;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Furniture of the card table; it adds to the player's glamour.</summary>
sealed class Furniture(GameTables tables) : OnceOnly
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_FURNITURE];

    /// <summary>
    /// Default pieces count as held by everybody, though the record need not list them.
    /// </summary>
    public override bool Holds(Player player, Reward thing) =>
        Furnishing.IsHeldForGood(player.Record, thing.Id) || tables.Row<RoleFurnitureData>(thing.Id).isDefault == 1;

    protected override int QualityOf(int id) => tables.Row<RoleFurnitureData>(id).qulity;

    protected override void Add(Booking booking, Reward thing)
    {
        Furnishing.Add(booking.Record, thing.Id);
        // Glamour is computed from the record, so the new piece must be in it by now.
        booking.Record.Glamour = Glamour.Of(booking.Record, tables);
        booking.Change(PlayerMessage.MsgPlayer.FurnitureOwnedFieldNumber);
        booking.Change(PlayerMessage.MsgPlayer.FurnituresFieldNumber);
        booking.Change(PlayerMessage.MsgPlayer.GlamourFieldNumber);
    }
}
