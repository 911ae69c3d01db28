using Game.Data;
using Practice.Yard;

namespace Practice.Accounts.Kinds;

/// <summary>Animals for the yard. Each is one of its own, and shows its gifts only when it comes.</summary>
sealed class Pets(PetBook book, Random random) : RewardKind
{
    const int AnyLevel = 21, OfLevel = 23;

    public override IReadOnlyList<int> Types => [AnyLevel, OfLevel];

    public override void Check(Reward thing) => book.Kind(thing.Id);

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        for (var i = 0; i < thing.Num; i++)
            booking.AddPet(book.Describe(booking.Player.State<HeldPets>().Add(book.Bear(thing.Id, thing.Lv, random))));
        return [thing with { Type = OfLevel }];
    }
}
