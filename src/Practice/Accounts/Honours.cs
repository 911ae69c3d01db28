namespace Practice.Accounts;

/// <summary>What a player has reached at the card tables. Trophies can be lost again, honours can't.</summary>
public sealed class Honours
{
    public long MostTrophies { get; set; }

    /// <summary>Steps of the road of trophies whose rewards have been taken.</summary>
    public List<int> StepsTaken { get; set; } = [];

    /// <summary>Titles by their numbers, in the order in which they were earned.</summary>
    public List<int> Titles { get; set; } = [];

    /// <summary>Whether the wars that the player has won are no longer among the games of two, where they were counted at first.</summary>
    public bool HasWarsApart { get; set; }

    /// <summary>The titles for such a record, from the plainest to the rarest.</summary>
    public static IEnumerable<int> TitlesFor(PlayerMessage.MsgPlayer record)
    {
        bool[] isEarned =
        [
            true,
            record.SumJuNum >= 100,
            record.ContinuousWinCount >= 3,
            record.SumJuNum >= 1000,
            record.Charm >= 3000,
            record.WinJuNum >= 500,
            record.TotalTrophyNum >= 2500,
            record.Lv >= 60,
        ];
        return isEarned.Index().Where(title => title.Item).Select(title => title.Index + 1);
    }

    /// <summary>Notes what the record shows now.</summary>
    public void Note(PlayerMessage.MsgPlayer record)
    {
        MostTrophies = Math.Max(MostTrophies, record.TotalTrophyNum);
        Titles.AddRange(TitlesFor(record).Except(Titles).ToArray());
    }
}
