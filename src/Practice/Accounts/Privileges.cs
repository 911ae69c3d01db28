using Game.Data;
using Practice.Hall;
using Practice.Shop;

namespace Practice.Accounts;

/// <summary>Who is a member of the house, and what members enjoy. What the special membership brings adds to the other one.</summary>
public sealed class Privileges(HallLoop hall)
{
    readonly Lazy<PlayerCommongData> settings = new(() => hall.Tables.Read<PlayerCommongData>().Last());

    public bool IsMember(Player player) => IsOpen(player.State<Membership>().Common) || IsOpen(player.State<Membership>().Special);

    /// <summary>Whether a player is a member by these goods, and can't buy them again yet.</summary>
    public bool IsMember(Player player, int goodsId) => TermOf(player, goodsId) is { } term && IsOpen(term);

    /// <summary>The membership that goods stand for; null if they are something else.</summary>
    public Membership.Term? TermOf(Player player, int goodsId) =>
        goodsId == 0 ? null
        : goodsId == settings.Value.VipLbId ? player.State<Membership>().Common
        : goodsId == settings.Value.SpVipLbId ? player.State<Membership>().Special
        : null;

    public int Sum(Player player, int type) => Of(player).Where(row => row.Type == type).Sum(row => row.Num);

    /// <summary>The skills that members bring to the card table.</summary>
    public IEnumerable<int> SkillsOf(Player player) =>
        Of(player).Where(row => row.Type == Privilege.TableSkills).SelectMany(row => NumberList.Read(row.Ids));

    bool IsOpen(Membership.Term term) => term.IsOpen(hall.Clock.GetUtcNow());

    IEnumerable<(int Type, int Num, string Ids)> Of(Player player)
    {
        var membership = player.State<Membership>();
        return
        [
            .. IsOpen(membership.Common) ? hall.Tables.Rows<VipTqData>().Values.Select(row => (row.type, row.num, row.ext1)) : [],
            .. IsOpen(membership.Special) ? hall.Tables.Rows<SpVipTqData>().Values.Select(row => (row.type, row.num, row.ext1)) : [],
        ];
    }
}
