using Game.Data;

namespace Practice.Accounts.Kinds;

/// <summary>Things that can be had only once. Each further one comes as gold, by its quality.</summary>
abstract class OnceOnly : RewardKind
{
    public override void Check(Reward thing) => QualityOf(thing.Id);

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        var further = thing.Num;
        if (!Holds(booking.Player, thing))
        {
            Add(booking, thing);
            further--;
            yield return thing with { Num = 1 };
        }
        if (further > 0)
            yield return booking.AddGold((long)further * Reward.GoldInstead(QualityOf(thing.Id)).Num);
    }

    protected abstract int QualityOf(int id);

    protected abstract void Add(Booking booking, Reward thing);
}
