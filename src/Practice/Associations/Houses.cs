/*
 * Builds associations of regulars from the embedded list Houses, one for each line that does not
 * begin with '#'. OpenAll numbers them and adds them to the register; Open reads the tab-separated
 * cells by position and works out funds, contributions and taxes from the level and the dice. The
 * regulars must be there beforehand, as the list names them by number.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>Opens the associations that the regulars have among themselves; read from the list beside this class.</summary>
static class Houses
{
    /// <summary>
    /// Squaring the dice makes small contributions more frequent, and the share is cut to tens: 0.3
    /// gives 3240 * 0.09 = 291, cut to 290, plus 60 makes 350, with taxes of 1400.
    /// </summary>
    const int FundsForLevel = 2000, MostContribution = 3300, LeastContribution = 60, TaxForContribution = 4;

    /// <summary>Ids are shown as numbers of a house.</summary>
    const int FirstId = 1001;

    /// <summary>The posts of the first members, by their contribution.</summary>
    static readonly int[] posts = [1, 2, 3, 4, 4];

    public static void OpenAll(HallLoop hall, AssociationBook.Register register, AssociationTables tables)
    {
        // Raised before each use, so the first house opened gets 1002.
        register.LastId = FirstId;
        if (hall.Tables.Rows<AssociationLevelData>().Count == 0)
            return;
        using var file = new StreamReader(typeof(Houses).Assembly.GetManifestResourceStream("Houses")!);
        while (file.ReadLine() is { } line)
        {
            // Each line needs at least one character, as the first is read untested.
            if (line[0] != '#')
                register.All.Add(Open(hall, ++register.LastId, line.Split('\t'), tables));
        }
    }

    static Association Open(HallLoop hall, long id, string[] cells, AssociationTables tables)
    {
        var level = Number(2);
        var dice = hall.Diary.Dice((int)id, 'h');
        // Numbers in the list begin at 1; one without a regular yields null, which OfType drops.
        var people = cells[5].Split(',')
            .Select(number => hall.Regulars.All.ElementAtOrDefault(int.Parse(number) - 1))
            .OfType<ComputerPlayers.Regular>().ToArray();
        // The leader has given as much as the best.
        var gifts = people
            .Select(_ => LeastContribution + (int)((MostContribution - LeastContribution) * Math.Pow(dice.NextDouble(), 2)) / 10 * 10)
            .OrderDescending().ToArray();
        // Level 3 brings funds of 6000, the exp of level 2 and buildings at 2; level 1 brings
        // 2000, no experience and buildings at 1. From the sixth person on, posts has no entry and
        // they become Member.
        return new()
        {
            Id = id,
            Emblem = Number(0),
            Label = Number(1),
            Level = level,
            LeastLevel = Number(3),
            LeastTrophies = Number(4),
            Name = cells[6],
            Signature = cells[7],
            Notice = cells[8],
            TaxRate = AssociationBook.FirstTaxRate,
            Funds = FundsForLevel * level,
            Experience = level > 1 ? tables.Level(level - 1).exp : 0,
            Buildings = new(tables.Buildings.ToDictionary(building => building, _ => Math.Max(1, level - 1))),
            Members =
            [
                .. people.Select((regular, place) => new AssociationMember
                {
                    Id = regular.Id, Post = posts.ElementAtOrDefault(place) is var post and > 0 ? post : AssociationPost.Member,
                    Contribution = gifts[place], Taxes = gifts[place] * TaxForContribution,
                }),
            ],
        };

        int Number(int cell) => int.Parse(cells[cell]);
    }
}
