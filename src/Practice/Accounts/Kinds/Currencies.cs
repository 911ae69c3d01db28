using Game.Data;
using Google.Protobuf.Reflection;

namespace Practice.Accounts.Kinds;

/// <summary>Gold, jewels and all else that a record merely counts.</summary>
sealed class Currencies : RewardKind
{
    static readonly Dictionary<int, int> fields = new()
    {
        [ItemType.DATA_JSON_TYPE_MONEY] = PlayerMessage.MsgPlayer.MoneyFieldNumber,
        [ItemType.DATA_JSON_TYPE_JEWEL] = PlayerMessage.MsgPlayer.JewelFieldNumber,
        [ItemType.DATA_JSON_TYPE_INTEGRAL] = PlayerMessage.MsgPlayer.IntegralFieldNumber,
        [ItemType.DATA_JSON_TYPE_CONTRIBUTION] = PlayerMessage.MsgPlayer.ContributionFieldNumber,
        [ItemType.DATA_JSON_TYPE_PETCOIN] = PlayerMessage.MsgPlayer.PetCoinFieldNumber,
    };

    public override IReadOnlyList<int> Types => [.. fields.Keys];

    public override void Check(Reward thing)
    {
    }

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        Add(booking, thing.Type, thing.Num);
        // Whoever gives to the association may choose something in its store.
        if (thing.Type == ItemType.DATA_JSON_TYPE_CONTRIBUTION)
            Add(booking, ItemType.DATA_JSON_TYPE_INTEGRAL, thing.Num);
        return [thing];
    }

    /// <summary>Entries of currencies carry their type as their id.</summary>
    public override long CountOf(Player player, int id) => (long)FieldOf(id).Accessor.GetValue(player.Record);

    public override void Take(Booking booking, Reward thing) => Add(booking, thing.Type, -thing.Num);

    /// <summary>Looked up when it is needed: describing all messages takes a part of the start.</summary>
    static FieldDescriptor FieldOf(int type) => PlayerMessage.MsgPlayer.Descriptor.FindFieldByNumber(fields[type]);

    static void Add(Booking booking, int type, long amount)
    {
        var field = FieldOf(type);
        field.Accessor.SetValue(booking.Record, checked((long)field.Accessor.GetValue(booking.Record) + amount));
        booking.Change(field.FieldNumber);
    }
}
