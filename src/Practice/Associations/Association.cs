using System.Text.Json.Serialization;
using Game.Data;
using Practice.Accounts;

namespace Practice.Associations;

/// <summary>An association: a court of the tea house, those who belong to it, and those who would like to.</summary>
public sealed class Association
{
    public long Id { get; set; }
    public string Name { get; set; } = "";

    /// <summary>Rows of the tables of labels and emblems.</summary>
    public int Label { get; set; }
    public int Emblem { get; set; }

    public string Signature { get; set; } = "";
    public string Notice { get; set; } = "";

    /// <summary>What somebody must have reached to ask for a place; 0 for anybody.</summary>
    public int LeastLevel { get; set; }
    public int LeastTrophies { get; set; }

    /// <summary>In hundredths of a percent.</summary>
    public int TaxRate { get; set; }

    public int Level { get; set; } = 1;
    public long Funds { get; set; }
    public long Experience { get; set; }

    /// <summary>Levels by building.</summary>
    public SortedDictionary<int, int> Buildings { get; set; } = [];

    public List<AssociationMember> Members { get; set; } = [];
    public List<Applicant> Applicants { get; set; } = [];

    /// <summary>Until when those stay away who were refused, in Unix milliseconds.</summary>
    public Dictionary<string, long> Refused { get; set; } = [];

    /// <summary>When the next regular looks in at a player's association, in Unix milliseconds, and how many have done so.</summary>
    public long NextVisit { get; set; }
    public int Visits { get; set; }

    /// <summary>What all members have done on the day that began at this midnight.</summary>
    public DateTimeOffset Day { get; set; }
    public int Games { get; set; }
    public int Gifts { get; set; }

    /// <summary>The last words of the members and the last notices, the newest last.</summary>
    public List<AssociationLine> Talk { get; set; } = [];
    public int Lines { get; set; }

    [JsonIgnore]
    public AssociationMember Head => Members.First(member => member.Post == AssociationPost.Leader);

    public AssociationMember? Find(string personId) => Members.Find(member => member.Id == personId);

    public int Count(int post) => Members.Count(member => member.Post == post);

    /// <summary>How often all members together have done something today.</summary>
    public int CountOf(Deed deed) => deed switch { Deed.GamesOfMembers => Games, Deed.Donations => Gifts, _ => 0 };

    /// <summary>Forgets what belongs to an earlier day.</summary>
    public void Begin(DateTimeOffset midnight)
    {
        if (Day < midnight)
        {
            Day = midnight;
            Games = 0;
            Gifts = 0;
        }
    }

    /// <summary>Takes what somebody has brought for all.</summary>
    public void Receive(Reward thing)
    {
        if (thing.Type == ItemType.DATA_JSON_TYPE_ASSOCIATION_FUNDS)
            Funds += thing.Num;
        else if (thing.Type == ItemType.DATA_JSON_TYPE_ASSOCIATION_EXP)
            Experience += thing.Num;
    }

    /// <param name="Answer">When a regular who leads lets them in, in Unix milliseconds; 0 where a player decides.</param>
    public sealed record Applicant(string Id, long Answer);
}
