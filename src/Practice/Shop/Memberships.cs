/*
 * Runs two memberships from purchase to last day. Listen has to come first, as it sets the hall
 * and the settings that the handlers use. A paid order reaches Begin through the order book's
 * Delivered event, which dates the term; the two info requests report that term and hand out the
 * award of the day; and the hall's Met event leads to the check for a last day. Terms lie in the
 * player's Membership state, awards taken in the gifts of the day.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Makes members of those who have paid, tells what members enjoy, and gives them something every day.</summary>
sealed class Memberships : IFeature
{
    const int LetterOfLastDay = 1007;

    HallLoop hall = null!;
    /// <summary>
    /// Read at first use rather than in Listen, and then kept; the last row of the table counts.
    /// </summary>
    Lazy<PlayerCommongData> settings = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, settings) = (hall, new(() => hall.Tables.Read<PlayerCommongData>().Last()));
        hall.On<PlayerMessage.GetVipInfoReq_1571>(TellCommon);
        hall.On<PlayerMessage.GetSpVipInfoReq_1572>(TellSpecial);
        hall.Orders.AddSeller((player, goods) => hall.Privileges.TermOf(player, goods.id) != null ? DateTimeOffset.MaxValue : null);
        hall.Orders.Delivered += Begin;
        hall.Calendar.Add(ActivityType.VipJieMian);
        hall.Met += WriteOnLastDay;
    }

    void TellCommon(Session session, PlayerMessage.GetVipInfoReq_1571 request)
    {
        var term = session.Player!.State<Membership>().Common;
        var goods = hall.Tables.Row<GoodsData>(settings.Value.VipLbId);
        var award = settings.Value.vipDayAward;
        // A refused take has had its answer from GiveAward. A successful one goes on, so that the
        // reply already shows the award as got.
        if (request.ReqType == RewardRequest.Take && !GiveAward(session, goods, award))
            return;
        session.Send(new PlayerMessage.GetVipInfoResp_1571
        {
            ReqType = request.ReqType, VipLbId = goods.id, Money = (int)goods.dcRmb,
            IsVip = IsOpen(term) ? 1 : 0, IsGot = AwardsOfDay(session).Contains(goods.id) ? 1 : 0, CurDay = DayOf(term),
            BuyAward = { Reward.ReadAll(goods.commodity).ToItems() }, DayAward = { Reward.ReadAll(award).ToItems() },
            ConfigVipTqDatas =
            {
                hall.Tables.Rows<VipTqData>().Values.Select(row => Privilege(row.name, row.icon, row.type, row.num, row.ext1)),
            },
        });
    }

    void TellSpecial(Session session, PlayerMessage.GetSpVipInfoReq_1572 request)
    {
        var term = session.Player!.State<Membership>().Special;
        var goods = hall.Tables.Row<GoodsData>(settings.Value.SpVipLbId);
        var award = settings.Value.SpvipDayAward;
        if (request.ReqType == RewardRequest.Take && !GiveAward(session, goods, award))
            return;
        session.Send(new PlayerMessage.GetSpVipInfoResp_1572
        {
            ReqType = request.ReqType, VipLbId = goods.id, Money = (int)goods.dcRmb, IsShow = 1,
            IsVip = IsOpen(term) ? 1 : 0, IsGot = AwardsOfDay(session).Contains(goods.id) ? 1 : 0, CurDay = DayOf(term),
            BuyAward = { Reward.ReadAll(goods.commodity).ToItems() }, DayAward = { Reward.ReadAll(award).ToItems() },
            ConfigVipTqDatas =
            {
                hall.Tables.Rows<SpVipTqData>().Values.Select(row => Privilege(row.name, row.icon, row.type, row.num, row.ext1)),
            },
        });
    }

    void Begin(Player player, GoodsData goods)
    {
        // Delivered is raised for other goods, too; those have no term and are passed over.
        if (hall.Privileges.TermOf(player, goods.id) is not { } term)
            return;
        var days = goods.id == settings.Value.VipLbId ? settings.Value.VIPDays : settings.Value.SpVIPDays;
        term.Begin = hall.Today;
        // With 30 days bought on the 1st, this is the midnight that begins the 31st: the 30th is
        // day 30 and the last.
        term.End = hall.MidnightOf(hall.Clock.GetUtcNow(), days);
        // Without this a renewed term would end without a letter, since the flag of the former one
        // would still stand.
        term.IsEndTold = false;
    }

    bool GiveAward(Session session, GoodsData goods, string award)
    {
        var isMember = hall.Privileges.IsMember(session.Player!, goods.id);
        // The order matters: Add runs for members alone, so a refused visitor isn't marked as
        // having taken the award. It returns false if the goods' id is there already.
        if (!isMember || !AwardsOfDay(session).Add(goods.id))
        {
            session.Refuse(isMember ? Texts.AlreadyTaken : Texts.NotReached);
            return false;
        }
        hall.Ledger.Give(session.Player!, Reward.ReadAll(award));
        return true;
    }

    /// <summary>The last day begins with a letter; who wasn't there finds it later.</summary>
    void WriteOnLastDay(Player player)
    {
        var membership = player.State<Membership>();
        foreach (var term in (Membership.Term[])[membership.Common, membership.Special])
        {
            if (term.IsEndTold || term.End is not { } end)
                continue;
            // End is the midnight after the last day, so one day back is where the last day
            // begins. Whoever comes later still passes the check below and gets the letter.
            var lastDay = hall.MidnightOf(end, days: -1);
            if (lastDay > hall.Today)
                continue;
            term.IsEndTold = true;
            hall.Letters.WriteAbout(lastDay, () => hall.Letters.Send(player, LetterOfLastDay));
        }
    }

    bool IsOpen(Membership.Term term) => term.IsOpen(hall.Clock.GetUtcNow());

    HashSet<int> AwardsOfDay(Session session) => GiftsOfDay.Of(session.Player!, hall).Memberships;

    /// <summary>
    /// 0 tells that no term is running; days of a running one count from 1.
    /// </summary>
    int DayOf(Membership.Term term) => IsOpen(term) ? term.DayOf(hall.Today) : 0;

    static PlayerMessage.ConfigVipTqData Privilege(string name, string icon, int type, int num, string skills) =>
        new() { Name = name, Icon = icon, Type = type, Num = num, Ext1 = { NumberList.Read(skills) } };
}
