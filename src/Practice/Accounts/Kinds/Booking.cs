using System.Runtime.InteropServices;
using Game.Data;
using Google.Protobuf;
using Practice.Hall;

namespace Practice.Accounts.Kinds;

/// <summary>What the ledger changes for a player at a time, told in as few messages as can be.</summary>
public sealed class Booking
{
    readonly HallLoop hall;
    readonly SortedSet<int> fields = [];
    readonly SortedSet<int> items = [];
    readonly List<IMessage> others = [];
    readonly List<PetMessage.MsgPet> pets = [];

    public Booking(Player player, HallLoop hall)
    {
        (Player, this.hall) = (player, hall);
        hall.Accounts.Use(player);
    }

    public Player Player { get; }
    public PlayerMessage.MsgPlayer Record => Player.Record;
    public long Now => hall.Now;

    /// <summary>Notes that a field of the record, by its number, has changed.</summary>
    public void Change(int field) => fields.Add(field);

    /// <summary>Notes that the bag holds more or less of a thing.</summary>
    public void ChangeItem(int id) => items.Add(id);

    public void Say(IMessage message) => others.Add(message);

    /// <summary>Pets that come together are told together, in no order.</summary>
    public void AddPet(PetMessage.MsgPet pet) => pets.Add(pet);

    /// <summary>Gold is also what comes in place of things that the player has.</summary>
    public Reward AddGold(long amount)
    {
        Record.Money += amount;
        Change(PlayerMessage.MsgPlayer.MoneyFieldNumber);
        return Reward.Gold(amount);
    }

    public void Tell()
    {
        hall.Deeds.Measure(Player);
        if (hall.SessionOf(Player.Id) is not { } session)
            return;
        if (fields.Count > 0)
            session.Send(RecordUpdate.Of(Record, fields));
        if (items.Count > 0)
        {
            var bag = Player.State<HeldItems>();
            session.Send(new ItemMessage.ItemDataUpdateResp_4500 { MsgItemData = { items.Select(bag.ToMessage) } });
        }
        others.ForEach(message => session.Send(message));
        if (pets.Count == 0)
            return;
        hall.Random.Shuffle(CollectionsMarshal.AsSpan(pets));
        session.Send(new PetMessage.AddPetResp_8103 { MsgPet = { pets } });
    }
}
