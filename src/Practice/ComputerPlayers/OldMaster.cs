using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Companions;

namespace Practice.ComputerPlayers;

/// <summary>The old tea master, who takes on the whole street. His life travels as his gold; each lost card costs him some.</summary>
/// <param name="life">What is left of it now.</param>
sealed class OldMaster(RoomRuleData rules, RoleFigureData? looks, RoleBook skills, Func<long> life) : IHousePlayer
{
    public const string Id = "B00000011";

    const int Star = 5, LevelOfCards = 5;

    /// <summary>He brings cards that raise a win: one sees them, but they cost nobody anything.</summary>
    static readonly int[] cards = [305, 310];

    readonly Guest guest = new(new()
    {
        PlayerId = Id,
        PlayerName = rules.bossName,
        CreateRoleId = Gender.Man,
        MsgRoleInfo = new() { Id = rules.bossRole, Star = Star },
        Ioc = $"{rules.bossRole}",
        Lv = Math.Max(1, rules.bossLv),
        CreateRoleModelData = FigureShape.Any(new(rules.bossRole), looks?.hairColor, looks?.skinColor, looks?.shape ?? ""),
        CreateRoleClothing = { NumberList.Read(looks?.clothes ?? "").Select(id => new MsgDataMessage.MsgClothing { Id = id }) },
    })
    {
        Skills = [.. cards.Select(card => skills.SkillOfCard(card, LevelOfCards)).OfType<TableSkill>()],
    };

    public Guest Guest
    {
        get
        {
            guest.Info.Money = life();
            return guest;
        }
    }

    public double Ease => .3;

    public void Remember(Guest afterGame)
    {
    }
}
