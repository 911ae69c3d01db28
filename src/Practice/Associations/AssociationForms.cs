/*
 * Turns associations, members and applicants into the messages that AssociationDoor sends. It
 * changes nothing itself: names, levels and looks are fetched through hall.People at each call,
 * because associations keep only the ids of their people. Regulars have no account, so what is
 * read from accounts for players comes from the member entry or the diary for them, or is zero.
 */
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>Puts associations and their people into the forms in which answers name them.</summary>
public sealed class AssociationForms(HallLoop hall)
{
    /// <summary>
    /// Needs an association with a leader, since Head is read twice; AssociationBook.Mend restores
    /// one where accounts were lost.
    /// </summary>
    public AssociationMessage.MsgAssociation Describe(Association association) => new()
    {
        Id = association.Id,
        Name = association.Name,
        LabelId = association.Label,
        IconId = association.Emblem,
        Level = association.Level,
        MemberCount = association.Members.Count,
        Content = association.Signature,
        Notice = association.Notice,
        LeaderPlayerId = association.Head.Id,
        LeaderPlayerName = hall.People.NameOf(association.Head.Id),
        ApplyLevelLimit = association.LeastLevel,
        ApplyTrophyNumLimit = association.LeastTrophies,
        TaxRate = association.TaxRate,
        Funds = association.Funds,
        Exp = association.Experience,
        MsgAssociationBuilding =
        {
            association.Buildings.Select(building =>
                new AssociationMessage.MsgAssociationBuilding { Id = building.Key, Level = building.Value }),
        },
    };

    /// <summary>
    /// Null if nobody is found under the member's id; lists filter such entries out. Contribution
    /// counts only since joining: a player who came with 300 on record and now has 450 shows 150.
    /// </summary>
    public AssociationMessage.MsgAssociationMember? Describe(Association association, AssociationMember member) =>
        hall.People.Find(member.Id) is not { } person ? null : new()
        {
            AssociationId = association.Id,
            AssociationName = association.Name,
            PositionId = member.Post,
            IsOnline = person.IsIn,
            Time = person.IsIn ? 0 : AwayFor(member.Id),
            PlayerId = person.Id,
            PlayerName = person.Name,
            PlayerLevel = person.Level,
            Contribution = hall.Associations.ContributionOf(member),
            DailyContributionCount = hall.Accounts.Find(member.Id) is { } player ? MemberDay.Of(player, hall).Gifts : 0,
            PayTaxes = member.Taxes,
            RoleId = person.Role,
            Ioc = person.Head,
            UseHeadBoxId = person.HeadBox,
            TrophyNum = (int)person.Trophies,
        };

    /// <summary>
    /// Takes only an id, as applicants have no member entry yet. Null if the person isn't found.
    /// </summary>
    public AssociationMessage.MsgAssociationApply? DescribeApplicant(string personId) =>
        hall.People.Find(personId) is not { } person ? null : new()
        {
            PlayerId = person.Id,
            PlayerName = person.Name,
            PlayerLevel = person.Level,
            RoleId = person.Role,
            Ioc = person.Head,
            UseHeadBoxId = person.HeadBox,
        };

    /// <summary>For how long somebody has been out, in milliseconds.</summary>
    long AwayFor(string personId)
    {
        // Regulars don't log out, so the diary tells their absence.
        if (hall.Regulars.Find(personId) is { } regular)
            return (long)hall.Diary.AwayFor(regular, hall.Clock.GetUtcNow()).TotalMilliseconds;
        // Without the test for End, a player with no logout noted would seem to have been away
        // since 1970; they get 0 instead.
        return hall.Accounts.Find(personId)?.State<LastVisit>() is { End: > 0 } visit ? hall.Now - visit.End : 0;
    }
}
