using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Clothes and hair; they add to the player's glamour.</summary>
sealed class Garments(GameTables tables) : OnceOnly
{
    public override IReadOnlyList<int> Types => [9];

    public override bool Holds(Player player, Reward thing) =>
        player.Record.ClothingId.Contains(thing.Id) || tables.Row<RoleClothingData>(thing.Id).isDefault == 1;

    protected override int QualityOf(int id) => tables.Row<RoleClothingData>(id).qulity;

    protected override void Add(Booking booking, Reward thing)
    {
        booking.Record.ClothingId.Add(thing.Id);
        booking.Record.Glamour += tables.Row<RoleClothingData>(thing.Id).glamour;
        booking.Change(PlayerMessage.MsgPlayer.ClothingIdFieldNumber);
        booking.Change(PlayerMessage.MsgPlayer.GlamourFieldNumber);
    }
}
