using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>
/// All associations, and who belongs where; nobody belongs to two.
/// Whoever comes, goes or rises does so here, and hears of it at once.
/// </summary>
public sealed class AssociationBook
{
    const int LetterToMembers = 1005;

    internal const int FirstTaxRate = 250;

    /// <summary>From so many jewels on a gift is spoken of.</summary>
    const long LargeGift = 60;

    readonly HallLoop hall;

    public AssociationBook(HallLoop hall)
    {
        this.hall = hall;
        Tables = new(hall.Tables);
        Talk = new(hall);
        Forms = new(hall);
        War = new(hall);
        hall.PutOff(Mend);
    }

    /// <summary>Raised when something has happened of which members speak: the occasion, and whom it is about.</summary>
    public event Action<Association, string, string>? Happened;

    /// <summary>Raised when the members have come nearer to what they do together.</summary>
    public event Action<Association>? Advanced;

    public AssociationTables Tables { get; }
    public AssociationTalk Talk { get; }
    public AssociationForms Forms { get; }
    public War War { get; }

    public IReadOnlyList<Association> All => State.All;

    internal Register State
    {
        get
        {
            var register = hall.Accounts.House.State<Register>();
            if (register.LastId == 0)
                Houses.OpenAll(hall, register, Tables);
            return register;
        }
    }

    public Association? Find(long id) => State.All.Find(association => association.Id == id);

    /// <summary>Where somebody belongs, player or regular.</summary>
    public Association? Of(string personId) => State.All.Find(association => association.Find(personId) != null);

    /// <summary>Whether a player decides there who comes in and who rises.</summary>
    public bool IsLedByPlayer(Association association) => hall.Regulars.Find(association.Head.Id) == null;

    public bool IsFull(Association association) => association.Members.Count >= Tables.Level(association.Level).memberLimit;

    /// <summary>What somebody's post lets them do; null for strangers.</summary>
    public AssociationPositionData? RightsOf(Association association, string personId) =>
        association.Find(personId) is { } member ? Tables.Post(member.Post) : null;

    public Association Found(Player founder, string name, int label, int emblem)
    {
        var register = State;
        var association = new Association
        {
            Id = ++register.LastId, Name = name, Label = label, Emblem = emblem, TaxRate = FirstTaxRate, Day = hall.Today,
            Buildings = new(Tables.Buildings.ToDictionary(building => building, _ => 1)),
        };
        register.All.Add(association);
        Add(association, founder.Id, AssociationPost.Leader);
        return association;
    }

    /// <summary>Lets somebody in. A regular comes from wherever they are; all that a newcomer has asked elsewhere is done with.</summary>
    public void Admit(Association association, string personId)
    {
        if (Of(personId) is { } former)
            Remove(former, personId);
        Add(association, personId, AssociationPost.Member);
        Talk.Announce(association, AssociationNotice.Joined, personId);
        Happened?.Invoke(association, "circle joined", personId);
        if (hall.Accounts.Find(personId) is { } player)
            hall.Letters.Send(player, LetterToMembers);
    }

    /// <summary>Lets somebody go, or puts them out.</summary>
    public void Dismiss(Association association, string personId)
    {
        Remove(association, personId);
        Talk.Announce(association, AssociationNotice.Left, personId);
    }

    /// <summary>Gives somebody another post. Whoever hands the leadership over becomes the next in rank.</summary>
    public void Appoint(Association association, AssociationMember member, int post)
    {
        var isHigher = post < member.Post;
        if (post == AssociationPost.Leader)
            Move(association.Head, AssociationPost.Deputy);
        Move(member, post);
        Talk.Announce(association, AssociationNotice.Appointed, member.Id, post);
        if (isHigher)
            Happened?.Invoke(association, "circle rises", member.Id);

        void Move(AssociationMember who, int to)
        {
            who.Post = to;
            Tell(who.Id);
        }
    }

    public bool HasRoom(Association association, int post) =>
        Tables.Post(post).memberLimit is var limit && (limit == 0 || association.Count(post) < limit);

    /// <summary>Sends away somebody who wants in, or doesn't want them back; regulars don't ask again for a day.</summary>
    public void TurnAway(Association association, string personId)
    {
        association.Applicants.RemoveAll(applicant => applicant.Id == personId);
        foreach (var (old, _) in association.Refused.Where(refused => refused.Value < hall.Now).ToArray())
            association.Refused.Remove(old);
        association.Refused[personId] = hall.Now + (long)TimeSpan.FromDays(1).TotalMilliseconds;
    }

    /// <summary>Counts a gift to the association, on the day of a moment.</summary>
    public void NoteGift(Association association, string personId, AssociationDonateData gift)
    {
        association.Begin(hall.Today);
        association.Gifts++;
        if (gift.jewel >= LargeGift)
            Happened?.Invoke(association, "circle gives", personId);
        Advance(association);
    }

    /// <summary>Counts a player's game for their association, and takes its share of what they have won.</summary>
    /// <param name="table">Who sat there.</param>
    public void NoteGame(Player player, long tax, IEnumerable<string> table)
    {
        if (Of(player.Id) is not { } association)
            return;
        association.Begin(hall.Today);
        association.Games++;
        PayTax(association, association.Find(player.Id)!, tax);
        if (table.Any(id => id != player.Id && association.Find(id) != null))
            hall.Deeds.Note(player, Deed.GamesBesideMember);
        Advance(association);
    }

    /// <summary>Says that the members have come nearer to what they do together.</summary>
    public void Advance(Association association) => Advanced?.Invoke(association);

    /// <summary>Raises the level for funds; experience only has to be there. Tells with a text why not.</summary>
    public int? RaiseLevel(Association association)
    {
        var level = Tables.Level(association.Level);
        if (association.Level >= Tables.TopLevel)
            return Texts.TopLevel;
        if (association.Funds < level.funds || association.Experience < level.exp)
            return Texts.TooFewFunds;
        association.Funds -= level.funds;
        association.Level++;
        return null;
    }

    /// <summary>Raises a building for funds, as far as the association's level allows. Tells with a text why not.</summary>
    public int? RaiseBuilding(Association association, int id)
    {
        if (!association.Buildings.TryGetValue(id, out var level) || Tables.Building(id, level + 1) is not { } next)
            return Texts.TopLevel;
        if (association.Level < next.associationLevelLimit || association.Funds < next.upgradeNeedFunds)
            return Texts.TooFewFunds;
        association.Funds -= next.upgradeNeedFunds;
        association.Buildings[id] = level + 1;
        return null;
    }

    /// <summary>Tells those who may let people in that somebody waits.</summary>
    public void TellOfApplicants(Association association)
    {
        if (association.Applicants.Count == 0)
            return;
        foreach (var session in SessionsOf(association).Where(session => RightsOf(association, session.Player!.Id)!.operateApply))
            session.Send(new AssociationMessage.AssociationUpdateApply_6016());
    }

    public IEnumerable<Session> SessionsOf(Association association) =>
        association.Members.Select(member => hall.SessionOf(member.Id)).OfType<Session>();

    /// <summary>Writes into a player's record where they belong, and tells them.</summary>
    public void Tell(string playerId, params IEnumerable<int> otherFields)
    {
        if (hall.Accounts.Find(playerId) is not { } player)
            return;
        Note(player);
        hall.SessionOf(playerId)?.Send(RecordUpdate.Of(player.Record, [PlayerMessage.MsgPlayer.MsgAssociationFieldNumber, .. otherFields]));
    }

    /// <summary>Writes into a player's record where they belong.</summary>
    public void Note(Player player)
    {
        player.Record.MsgAssociation = Of(player.Id) is not { } association ? null : new()
        {
            AssociationId = association.Id,
            AssociationName = association.Name,
            IconId = association.Emblem,
            PositionId = association.Find(player.Id)!.Post,
            LastReceiveFreeDailyGiftTime = MemberDay.Of(player, hall).LastFreeGift,
        };
    }

    /// <summary>What somebody has given since they came.</summary>
    public long ContributionOf(AssociationMember member) =>
        hall.Accounts.Find(member.Id) is { } player ? player.Record.Contribution - member.Contribution : member.Contribution;

    /// <summary>What an association is to others at a card table, and does there for its members.</summary>
    public Badge? BadgeOf(string personId) =>
        Of(personId) is not { } association ? null : new(association.Id, association.Name, association.Emblem, association.TaxRate)
        {
            Skills = [.. association.Buildings
                .Select(building => hall.RoleBook.Skill(Tables.Building(building.Key, building.Value)?.skillId))
                .OfType<TableSkill>()],
        };

    /// <summary>Takes an association's share of what a member has won.</summary>
    public void PayTax(Association association, AssociationMember member, long tax)
    {
        association.Funds += tax;
        member.Taxes += tax;
    }

    /// <summary>Damaged accounts may have lost a leader, whom everybody asks for: the highest post follows.</summary>
    void Mend()
    {
        foreach (var association in State.All.ToArray())
        {
            if (association.Members.MinBy(member => member.Post) is { } highest)
            {
                highest.Post = AssociationPost.Leader;
                continue;
            }
            State.All.Remove(association);
            hall.Options.Log($"practice server: nobody belongs to {association.Name} any more, so it ends");
        }
    }

    void Add(Association association, string personId, int post)
    {
        foreach (var other in State.All.Where(other => other.Applicants.RemoveAll(applicant => applicant.Id == personId) > 0))
            TellOfApplicants(other);
        War.Leave(personId, association: 0);
        var member = new AssociationMember { Id = personId, Post = post };
        if (hall.Accounts.Find(personId) is { } player)
            member.Contribution = player.Record.Contribution;
        association.Members.Add(member);
        Tell(personId);
    }

    void Remove(Association association, string personId)
    {
        War.Leave(personId, association.Id);
        association.Members.RemoveAll(member => member.Id == personId);
        if (hall.Accounts.Find(personId) is not { } player)
            return;
        player.Record.LastQuitAssociationTime = hall.Now;
        Tell(personId, PlayerMessage.MsgPlayer.LastQuitAssociationTimeFieldNumber);
    }

    public sealed class Register
    {
        public long LastId { get; set; }
        public List<Association> All { get; set; } = [];

        /// <summary>Until when the regulars' deeds are told, in Unix milliseconds.</summary>
        public long LivedUntil { get; set; }
    }
}
