using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Furniture of the card table; it adds to the player's glamour.</summary>
sealed class Furniture(GameTables tables) : OnceOnly
{
    const int Never = -1;

    public override IReadOnlyList<int> Types => [24];

    public override bool Holds(Player player, Reward thing) =>
        player.Record.FurnitureOwned.Contains(thing.Id) || tables.Row<RoleFurnitureData>(thing.Id).isDefault == 1;

    protected override int QualityOf(int id) => tables.Row<RoleFurnitureData>(id).qulity;

    protected override void Add(Booking booking, Reward thing)
    {
        booking.Record.FurnitureOwned.Add(thing.Id);
        booking.Record.Furnitures.Add(new PlayerMessage.MsgFurniture { Id = thing.Id, LastTime = Never });
        booking.Record.Glamour += tables.Row<RoleFurnitureData>(thing.Id).glamour;
        booking.Change(PlayerMessage.MsgPlayer.FurnitureOwnedFieldNumber);
        booking.Change(PlayerMessage.MsgPlayer.FurnituresFieldNumber);
        booking.Change(PlayerMessage.MsgPlayer.GlamourFieldNumber);
    }
}
