/*
 * Shows a reward for each day with a payment, as tabs above one detail panel. The server's state
 * lists which rows are taken and which can be taken; LastDay is the highest day in either list,
 * and what is open or locked follows from it. Redraw fills the tabs, picks a day if none is chosen
 * and hands the chosen row to ShowDay, whose button claims the reward or leads to the store.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>七日添茶: each day of a week on which the player pays a little brings the next reward.</summary>
public sealed class SevenDayChargePage : ActivityBase
{
    const int LeastGoods = 1, MostRewards = 4;

    public override ActivityType ActType => ActivityType.LeiJiChongZhi;

    ActivityMessage.ljczInfoResp_10810? State => ActivityManager.GetLJCZInfo(ActTypeId);

    /// <summary>
    /// Sorted by day, so that DefaultDay finds the earliest reward that can be taken.
    /// </summary>
    ActLjczData[] Table => [.. DataManager.Instance.m_LjczTable.Values.Where(row => row.actTypeId == ActTypeId).OrderBy(row => row.days)];

    Tabs Days => SceneObject.Find<Tabs>("Days")!;

    /// <summary>The last day that has been reached.</summary>
    int LastDay => State is { } state
        ? Table.Where(row => state.GotIds.Contains(row.id) || state.CanGetIds.Contains(row.id))
            .Select(row => row.days).DefaultIfEmpty(0).Max()
        : 0;

    protected override bool IsKnown => State != null;

    protected override void Redraw()
    {
        // Stands before the check of the state, so the least price shows even while the server
        // hasn't answered. Missing goods give a price of 0.
        SetText("Head/Least/Value", Price.InMoney(DataManager.Instance.GoodsTable.GetValueOrDefault(LeastGoods)?.dcRmb ?? 0));
        if (State is not { } state)
            return;
        (ActStartTime, ActEndTime) = (state.StartTime, state.EndTime);
        ShowDates(TextLanguage.Choose("【活动时间】", "【活動時間】"), state.StartTime, state.EndTime);

        Rows.Fill(Days.SceneObject, Table, (row, tab) =>
        {
            tab.Name = $"{row.days}";
            // The name is written twice, for the plain look of the tab and for the selected one.
            foreach (var look in (string[])["", "Select/"])
                tab.SetText($"{look}Day", DayName(row.days));
            var first = ItemKit.TranslateItemsData(row.items).OfType<GameItemData>().FirstOrDefault();
            tab.SetActive("Item", first != null);
            tab.SetText("ItemName", first?.m_Name ?? "");
            tab.SetActive("RedPoint", state.CanGetIds.Contains(row.id));
            // A day without a GameItemData among its rewards keeps its name and red point, but has
            // no picture to fill.
            if (first == null)
                return;
            ItemKit.SetItemPropData(tab.Find("Item")!, first, showItemEffect: false);
            // The picture lies in the middle of its day.
            tab.SetButtonAction("Item", () =>
            {
                Days.Choose($"{row.days}");
                ViewItemData.ShowPropDetail(first, isShowUse: false);
            });
            tab.SetActive("Item/Got", state.GotIds.Contains(row.id));
        });

        // Holds back once a day is chosen, so a redraw doesn't throw the player off the day in
        // view.
        if (Days.Chosen == "")
            Days.Choose($"{DefaultDay(state)}");
        Days.Open(day => ShowDay(state, Array.Find(Table, row => $"{row.days}" == day)));
    }

    /// <summary>The first day whose reward can be taken, else the day that comes next.</summary>
    int DefaultDay(ActivityMessage.ljczInfoResp_10810 state)
    {
        // With days 1 and 2 taken and nothing to take, LastDay is 2 and day 3 is chosen. After the
        // last day of the table the sum names no row, and the page falls back to day 1.
        var day = Table.FirstOrDefault(row => state.CanGetIds.Contains(row.id))?.days ?? LastDay + 1;
        return Array.Exists(Table, row => row.days == day) ? day : 1;
    }

    void ShowDay(ActivityMessage.ljczInfoResp_10810 state, ActLjczData? row)
    {
        if (row == null)
            return;
        SetText("Detail/Day", DayName(row.days));
        SetPlainText("Detail/Price/Value", Tool.NumberToUint(row.cost));
        RewardRow.Show(SceneObject.Find("Detail/Awards")!, ItemKit.TranslateItemsData(row.items).Take(MostRewards));
        // With LastDay 3, day 4 is open while today's payment is still to come. Once TodayCz is
        // set, day 4 stays locked.
        var isOpen = row.days <= LastDay + (state.TodayCz ? 0 : 1);
        var offer = state.GotIds.Contains(row.id) ? Offer.Taken
            : state.CanGetIds.Contains(row.id) ? Offer.Take
            : isOpen ? Offer.Go
            : Offer.NotYet("未解鎖", "當前天數未解鎖");
        ActRow.ShowButton(SceneObject.Find("Detail/ClickButton")!, offer, button =>
        {
            // Offers are records and compare by value, so this tells taking from going to the
            // store.
            if (offer == Offer.Take)
            {
                Claim<ActivityMessage.ljczInfoResp_10810>(
                    new ActivityMessage.ljczInfoReq_10810 { ReqType = RewardRequest.Take, ActTypeId = ActTypeId, TId = row.id },
                    reply => reply.ActTypeId == ActTypeId && reply.GotIds.Contains(row.id), ItemKit.TranslateItemsData(row.items), button);
            }
            else
            {
                ViewStoreSystem.OpenPage((int)MarketLableType.Diamond);
            }
        });
    }

    /// <summary>
    /// The text goes through GetFont with {0} still in it, so it is the same for each day; the
    /// number comes in afterwards.
    /// </summary>
    static string DayName(int day) => Tool.GetFont("第{0}天").Replace("{0}", $"{day}");
}
