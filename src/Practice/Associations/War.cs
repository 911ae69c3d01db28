using Game.Fight;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Contests;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>
/// The evenings on which associations play against each other, pair against pair: who meets whom, and what everybody has won
/// there. The regulars' games among themselves stand in the diary, those of the players here.
/// </summary>
public sealed class War(HallLoop hall)
{
    (DateTimeOffset Midnight, IReadOnlyList<(Regular Regular, DiaryGame Game)> Games) street;

    /// <summary>The midnight before the last evening; what it has brought stands on the boards until the next one begins.</summary>
    public DateTimeOffset LastEvening =>
        hall.Clock.GetUtcNow() < WarHours.BeginOf(hall.Today) ? hall.MidnightOf(hall.Today, days: -1) : hall.Today;

    // ---- The table

    /// <summary>Whether somebody has a partner from their own association.</summary>
    public bool HasPartner(string playerId) =>
        hall.Teams.Of(playerId) is { } team
        && hall.Associations.Of(playerId) is { } association
        && association.Find(team.PartnerOf(playerId)) != null;

    /// <summary>Two regulars of another association who are free.</summary>
    public IEnumerable<Regular> FindOpponents(string playerId)
    {
        var sides = hall.Associations.All.Where(association => association.Find(playerId) == null)
            .Select(association => association.Members
                .Select(member => hall.Regulars.Find(member.Id)).OfType<Regular>()
                .Where(hall.Regulars.CanCome).ToArray())
            .Where(side => side.Length > 1).ToArray();
        if (sides.Length == 0)
            return [];
        var side = sides[hall.Random.Next(sides.Length)];
        hall.Random.Shuffle(side);
        return side.Take(2);
    }

    /// <summary>
    /// Counts what a game has brought a player.
    /// Losses cost gold, but no place on a board: else those who play most would stand lowest.
    /// </summary>
    public void Note(string playerId, long gold)
    {
        var book = BookOfEvening();
        book.Gold[playerId] = book.Gold.GetValueOrDefault(playerId) + Math.Max(0, gold);
        book.Sides[playerId] = hall.Associations.Of(playerId)?.Id ?? 0;
    }

    /// <summary>Whoever comes or goes leaves what they have won behind: for the association in which they were, or for none.</summary>
    public void Leave(string personId, long association)
    {
        if (GoldSinceLeaving(LastEvening).GetValueOrDefault(personId) is var gold and > 0)
            BookOfEvening().Left.Add(new(personId, association, gold));
    }

    WarBook BookOfEvening()
    {
        var (book, evening) = (hall.Accounts.House.State<WarBook>(), Diary.DayNumber(LastEvening));
        if (book.Evening != evening)
        {
            book.Evening = evening;
            book.Gold = [];
            book.Sides = [];
            book.Left = [];
        }
        return book;
    }

    // ---- The boards

    /// <summary>What members have won for each association on an evening.</summary>
    public IEnumerable<(Association Association, long Gold)> SidesOn(DateTimeOffset midnight)
    {
        var (gold, left) = (GoldSinceLeaving(midnight), BookOf(midnight)?.Left ?? []);
        return hall.Associations.All.Select(association => (association,
            association.Members.Sum(member => gold.GetValueOrDefault(member.Id))
            + left.Where(share => share.Association == association.Id).Sum(share => share.Gold)));
    }

    /// <summary>What everybody has won on an evening since they belong where they are now.</summary>
    Dictionary<string, long> GoldSinceLeaving(DateTimeOffset midnight)
    {
        var gold = GoldOn(midnight);
        foreach (var share in BookOf(midnight)?.Left ?? [])
        {
            // A clock that was set back within the evening shows less than they took along.
            gold[share.Person] = Math.Max(0, gold.GetValueOrDefault(share.Person) - share.Gold);
        }
        return gold;
    }

    /// <summary>What everybody has won on an evening.</summary>
    public Dictionary<string, long> GoldOn(DateTimeOffset midnight)
    {
        if (street.Midnight != midnight)
            street = (midnight, hall.Diary.WarGamesOn(midnight));
        var gold = new Dictionary<string, long>(BookOf(midnight)?.Gold ?? []);
        var begin = WarHours.BeginOf(midnight).ToUnixTimeMilliseconds();
        var end = WarHours.BeginOf(hall.MidnightOf(midnight, days: 1)).ToUnixTimeMilliseconds();
        var withPlayers = hall.Regulars.All
            .SelectMany(regular => hall.Diary.GamesWithPlayersOf(regular), (regular, game) => (Regular: regular, Game: game))
            .Where(entry => entry.Game.Mode == PlayType.UnionWar && begin <= entry.Game.End && entry.Game.End < end);
        foreach (var (regular, game) in street.Games.TakeWhile(entry => entry.Game.End <= hall.Now).Concat(withPlayers))
            gold[regular.Id] = gold.GetValueOrDefault(regular.Id) + Math.Max(0, game.Score) * TableSettings.BaseScoreOfWar;
        return gold;
    }

    /// <summary>Whether a player has last fought for an association on an evening.</summary>
    public bool HasFoughtFor(Association association, string playerId, DateTimeOffset midnight) =>
        BookOf(midnight)?.Sides.GetValueOrDefault(playerId) == association.Id;

    WarBook? BookOf(DateTimeOffset midnight) =>
        hall.Accounts.HouseToRead.State<WarBook>() is var book && book.Evening == Diary.DayNumber(midnight) ? book : null;

    /// <param name="Association">0 for none.</param>
    public sealed record Left(string Person, long Association, long Gold);

    public sealed class WarBook
    {
        /// <summary>The number of the day on which players were last there.</summary>
        public int Evening { get; set; }
        public Dictionary<string, long> Gold { get; set; } = [];

        /// <summary>The association for which each player has last fought.</summary>
        public Dictionary<string, long> Sides { get; set; } = [];

        /// <summary>What somebody had won before they came to another association, or left one.</summary>
        public List<Left> Left { get; set; } = [];
    }
}
