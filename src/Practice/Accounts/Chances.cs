using Game.Data;

namespace Practice.Accounts;

public static class Chances
{
    /// <summary>Takes one entry of a pool by its weight; without weights all are alike.</summary>
    public static Reward Pick(this Random random, IReadOnlyList<Reward> pool)
    {
        var sum = pool.Sum(entry => entry.Weight);
        if (sum == 0)
            return pool[random.Next(pool.Count)];
        var lot = random.Next(sum);
        return pool.First(entry => (lot -= entry.Weight) < 0) with { Weight = 0 };
    }
}
