/*
 * Answers the two membership requests, one for the common term and one for the special term, and
 * opens a term when a membership order is delivered. Both kinds go through the same helpers and
 * differ only in the settings columns, the table of privileges and the Membership.Term they pass
 * on. A term carries its own state: Begin and End, the day of the last award, and whether its end
 * has been announced. Delivery resets these four together, GiveAward and WriteOnLastDay then
 * change one each, and the responses are computed from them at the moment of asking.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Makes members of those who have paid, tells what members enjoy, and gives them something every day.</summary>
sealed class Memberships : IFeature
{
    const int TakeAward = 1, LetterOfLastDay = 1007;

    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.GetVipInfoReq_1571>((session, request) =>
        {
            // The settings are read again for each request, while term is the player's own object,
            // so what GiveAward writes to it shows in the response below.
            var (settings, term) = (Settings(hall), session.Player!.State<Membership>().Common);
            // A refused award ends the request here, since GiveAward has already told the client
            // why. After a successful one the full information follows, with IsGot already 1.
            if (request.ReqType == TakeAward && !GiveAward(hall, session, term, settings.vipDayAward))
                return;
            var goods = hall.Tables.Row<GoodsData>(settings.VipLbId);
            session.Send(new PlayerMessage.GetVipInfoResp_1571
            {
                ReqType = request.ReqType, VipLbId = goods.id, Money = (int)goods.dcRmb,
                IsVip = IsOpen(hall, term) ? 1 : 0, IsGot = term.Award == hall.Today ? 1 : 0, CurDay = DayOf(hall, term),
                BuyAward = { Reward.ReadAll(goods.commodity).ToItems() }, DayAward = { Reward.ReadAll(settings.vipDayAward).ToItems() },
                ConfigVipTqDatas = { hall.Tables.Rows<VipTqData>().Values.Select(row => Privilege(row.id, row.name, row.icon, row.type, row.num, row.ext1)) },
            });
        });
        hall.On<PlayerMessage.GetSpVipInfoReq_1572>((session, request) =>
        {
            var (settings, term) = (Settings(hall), session.Player!.State<Membership>().Special);
            if (request.ReqType == TakeAward && !GiveAward(hall, session, term, settings.SpvipDayAward))
                return;
            var goods = hall.Tables.Row<GoodsData>(settings.SpVipLbId);
            session.Send(new PlayerMessage.GetSpVipInfoResp_1572
            {
                ReqType = request.ReqType, VipLbId = goods.id, Money = (int)goods.dcRmb, IsShow = 1,
                IsVip = IsOpen(hall, term) ? 1 : 0, IsGot = term.Award == hall.Today ? 1 : 0, CurDay = DayOf(hall, term),
                BuyAward = { Reward.ReadAll(goods.commodity).ToItems() }, DayAward = { Reward.ReadAll(settings.SpvipDayAward).ToItems() },
                ConfigVipTqDatas = { hall.Tables.Rows<SpVipTqData>().Values.Select(row => Privilege(row.id, row.name, row.icon, row.type, row.num, row.ext1)) },
            });
        });
        hall.Orders.AddSeller((player, goods) => hall.Privileges.TermOf(player, goods.id) != null ? DateTimeOffset.MaxValue : null);
        hall.Orders.Delivered += (player, goods) =>
        {
            // Goods without a term are no membership and are passed over. Of the others, VipLbId
            // selects the common length, and whatever remains gets the special one.
            if (hall.Privileges.TermOf(player, goods.id) is { } term)
                Begin(hall, term, goods.id == Settings(hall).VipLbId ? Settings(hall).VIPDays : Settings(hall).SpVIPDays);
        };
        hall.Calendar.Add(ActivityType.VipJieMian);
        hall.LoggedIn += session => WriteOnLastDay(hall, session.Player!);
        hall.DayBegan += () =>
        {
            foreach (var session in hall.LoggedInSessions)
                WriteOnLastDay(hall, session.Player!);
        };
    }

    /// <summary>
    /// The last row of the table counts, however many there are; an empty table makes Last throw.
    /// </summary>
    static PlayerCommongData Settings(HallLoop hall) => hall.Tables.Read<PlayerCommongData>().Last();

    static bool IsOpen(HallLoop hall, Membership.Term term) => term.IsOpen(hall.Clock.GetUtcNow());

    /// <summary>
    /// Day 0 stands for a closed term, so clients can't mistake an old Begin for a running count.
    /// </summary>
    static int DayOf(HallLoop hall, Membership.Term term) => IsOpen(hall, term) ? term.DayOf(hall.Today) : 0;

    /// <summary>
    /// Clearing Award lets the player take an award on the day of purchase, and clearing IsEndTold
    /// makes the letter due again for the new term.
    /// </summary>
    static void Begin(HallLoop hall, Membership.Term term, int days) =>
        (term.Begin, term.End, term.Award, term.IsEndTold) = (hall.Today, hall.MidnightOf(hall.Clock.GetUtcNow(), days), null, false);

    static bool GiveAward(HallLoop hall, Session session, Membership.Term term, string award)
    {
        // Two cases are refused here: a closed term gives NotReached, an open one whose award was
        // taken today gives AlreadyTaken.
        if (!IsOpen(hall, term) || term.Award == hall.Today)
        {
            session.Refuse(IsOpen(hall, term) ? Texts.AlreadyTaken : Texts.NotReached);
            return false;
        }
        term.Award = hall.Today;
        hall.Ledger.Give(session.Player!, Reward.ReadAll(award));
        return true;
    }

    /// <summary>The last day begins with a letter; who wasn't there finds it later.</summary>
    static void WriteOnLastDay(HallLoop hall, Player player)
    {
        var membership = player.State<Membership>();
        foreach (var term in (Membership.Term[])[membership.Common, membership.Special])
        {
            // Passes over terms already announced, terms never begun, and those whose midnight one
            // day before End still lies ahead. A term that ended long ago is not passed over,
            // which is how an absent player gets the letter at the next login.
            if (term.IsEndTold || term.End is not { } end || hall.MidnightOf(end, days: -1) > hall.Today)
                continue;
            // Login and the start of a day both lead here, so this mark keeps it to one letter a
            // term.
            term.IsEndTold = true;
            hall.Letters.Send(player, LetterOfLastDay);
        }
    }

    static PlayerMessage.ConfigVipTqData Privilege(int id, string name, string icon, int type, int num, string skills) =>
        new() { Id = id, Name = name, Icon = icon, Type = type, Num = num, Ext1 = { NumberList.Read(skills) } };
}
