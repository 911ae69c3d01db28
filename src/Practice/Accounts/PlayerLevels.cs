using Game.Data;
using Practice.Files;

namespace Practice.Accounts;

/// <summary>The levels of players, from the first.</summary>
public sealed class PlayerLevels(params IReadOnlyList<PlayerLevels.Level> levels)
{
    public static PlayerLevels Of(GameTables tables) =>
        new([.. tables.Read<PlayerLvData>().Select(level => new Level(level.exp, level.rewardMoney))]);

    /// <summary>Leads on to the next level as often as the experience allows, and tells what the new levels pay.</summary>
    public (int Level, long Experience, long Reward) Rise(int level, long experience)
    {
        var reward = 0L;
        while (level < levels.Count && experience >= levels[level - 1].Experience)
        {
            experience -= levels[level - 1].Experience;
            level++;
            reward += levels[level - 1].Reward;
        }
        if (level >= levels.Count)
            experience = Math.Min(experience, levels[^1].Experience);
        return (level, experience, reward);
    }

    /// <summary>How much experience fits until the last level is full.</summary>
    public long RoomAbove(int level, long experience) => levels.Skip(Math.Max(1, level) - 1).Sum(step => step.Experience) - experience;

    /// <param name="Experience">What completes the level.</param>
    /// <param name="Reward">Gold for whoever reaches the level.</param>
    public sealed record Level(long Experience, long Reward);
}
