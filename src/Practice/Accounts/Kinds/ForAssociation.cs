using Game.Data;
using Practice.Hall;

namespace Practice.Accounts.Kinds;

/// <summary>Funds and experience, which go to the association of whoever earns them; without one nothing comes.</summary>
sealed class ForAssociation(HallLoop hall) : RewardKind
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_ASSOCIATION_FUNDS, ItemType.DATA_JSON_TYPE_ASSOCIATION_EXP];

    public override void Check(Reward thing)
    {
    }

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        if (hall.Associations.Of(booking.Player.Id) is not { } association)
            return [];
        association.Receive(thing);
        return [thing];
    }
}
