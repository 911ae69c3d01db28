using Game.Data;
using Practice.Contests;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>Shows how the associations and those who fight for them stand, and sends what their places have won.</summary>
sealed class AssociationBoards : IFeature
{
    static readonly TimeSpan afterWar = new(22, 30, 0), evening = TimeSpan.FromHours(18);

    HallLoop hall = null!;

    War War => hall.Associations.War;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.Boards.Hang(BoardType.War, BoardOf(() => SidesOn(War.LastEvening)));
        hall.Boards.Hang(BoardType.Warriors, new(() => WarriorsOn(War.LastEvening)));
        hall.Boards.Hang(BoardType.Associations, BoardOf(CountExperience));
        hall.Due.Daily("war", afterWar, moment => ThankWarriors(hall.MidnightOf(moment)));
        hall.Due.Weekly("associations", DayOfWeek.Monday, evening,
            end => hall.Boards.SendPrizes(BoardType.Associations, Boards.Sort(CountExperience()), end, MembersOf), isMadeUpOnce: true);
    }

    Board BoardOf(Func<IEnumerable<BoardEntry>> count) => new(count)
    {
        IdOf = player => hall.Associations.Of(player.Id) is { } association ? IdOf(association) : "",
        Describe = id => Find(id) is { } association ? new() { PlayerName = association.Name, RoleId = association.Emblem } : new(),
    };

    IEnumerable<BoardEntry> CountExperience() =>
        hall.Associations.All.Select(association => new BoardEntry(IdOf(association), association.Experience));

    IEnumerable<BoardEntry> WarriorsOn(DateTimeOffset midnight) =>
        War.GoldOn(midnight).Where(gold => hall.Associations.Of(gold.Key) != null).Select(gold => new BoardEntry(gold.Key, gold.Value));

    IEnumerable<BoardEntry> SidesOn(DateTimeOffset midnight) =>
        War.SidesOn(midnight).Select(side => new BoardEntry(IdOf(side.Association), side.Gold));

    /// <summary>Thanks everybody for what they have won, and all who were there for what their association has.</summary>
    void ThankWarriors(DateTimeOffset midnight)
    {
        hall.Boards.SendPrizes(BoardType.Warriors, Boards.Sort(WarriorsOn(midnight)), midnight);
        // Those who have lost all evening have no place on the board, and follow behind the others.
        var sides = SidesOn(midnight).ToArray();
        hall.Boards.SendPrizes(BoardType.War, [.. Boards.Sort(sides), .. sides.Where(side => side.Value == 0)], midnight,
            id => MembersOf(id).Where(member => War.HasFoughtFor(Find(id)!, member, midnight)));
    }

    IEnumerable<string> MembersOf(string id) => Find(id)!.Members.Select(member => member.Id);

    Association? Find(string id) => hall.Associations.Find(long.Parse(id));

    static string IdOf(Association association) => association.Id.ToString();
}
