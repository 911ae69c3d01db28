/*
 * Writes the giver's id into the matching wishes, hands over the garments through the ledger, and
 * sends a letter in the giver's name.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Dressing;

/// <summary>Brings garments to players, and grants the wishes that they fulfil.</summary>
sealed class Presents(HallLoop hall)
{
    const int Letter = 1004;

    public void Give(Player receiver, Person giver, IReadOnlyList<int> garments)
    {
        hall.Accounts.Use(receiver);
        foreach (var wish in receiver.Record.WishData.Where(wish => wish.PlayerId == "" && garments.Contains(wish.ClothingId)))
            wish.PlayerId = giver.Id;
        hall.Ledger.Give(receiver, garments.Select(Reward.Garment));
        // A receiver without a session misses only this message.
        hall.SessionOf(receiver.Id)?.Send(RecordUpdate.Of(receiver.Record, PlayerMessage.MsgPlayer.WishDataFieldNumber));
        hall.Letters.Send(receiver, Letter, from: giver.Name);
    }
}
