using Game.Data;
using Practice.Yard;

namespace Practice.Accounts.Kinds;

/// <summary>Animals for the yard. Each is one of its own, and shows its gifts only when it comes.</summary>
sealed class Pets(PetBook book, Random random) : RewardKind
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_PET, ItemType.DATA_JSON_TYPE_PET_ID];

    public override void Check(Reward thing) => book.Kind(thing.Id);

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        for (var i = 0; i < thing.Num; i++)
            booking.AddPet(book.Describe(booking.Player.State<HeldPets>().Add(book.Bear(thing.Id, thing.Lv, random))));
        return [thing with { Type = ItemType.DATA_JSON_TYPE_PET_ID }];
    }
}
