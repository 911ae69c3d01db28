using Game.Data;
using Practice.Features;
using Practice.Files;

namespace Practice.Accounts;

/// <summary>What members of the house enjoy. Those of the special membership add to those of the other one.</summary>
public sealed class Privileges(GameTables tables)
{
    public const int HigherHonours = 1, TableSkills = 9, FreeDraws = 10;

    public int Sum(Player player, int type) => Of(player).Where(row => row.Type == type).Sum(row => row.Num);

    /// <summary>The skills that members bring to the card table.</summary>
    public IEnumerable<int> SkillsOf(Player player) => Of(player).Where(row => row.Type == TableSkills).SelectMany(row => NumberList.Read(row.Ids));

    IEnumerable<(int Type, int Num, string Ids)> Of(Player player)
    {
        var membership = player.State<Memberships.Membership>();
        return
        [
            .. membership.IsVip ? tables.Rows<VipTqData>().Values.Select(row => (row.type, row.num, row.ext1)) : [],
            .. membership.IsSpVip ? tables.Rows<SpVipTqData>().Values.Select(row => (row.type, row.num, row.ext1)) : [],
        ];
    }
}
