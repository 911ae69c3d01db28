using Game.Data;

namespace Game.Hall;

/// <summary>三日茶約: a pack that brings something on the day it is bought and on the next two.</summary>
public sealed class ViewFirstCharge3Day : ActivityBase
{
    const string Day = "Day_";

    /// <summary>The day that has begun last while the page was open, which it shows by itself.</summary>
    int newestDay;

    public override ActivityType ActType => ActivityType.ThreeDayCard;

    protected override bool IsKnown => State != null;

    protected override bool IsAllTaken => State?.GotIds.Count == State?.ConfigThreeDayData.Count;

    ActivityMessage.redThreeDayResp_10819? State => ActivityManager.GetThreeDayInfo(ActTypeId);

    GoodsData? Goods => DataManager.Instance.GoodsTable.GetValueOrDefault(Listed?.LbId ?? 0);

    Tabs Days => SceneObject.Find<Tabs>("Panel/LabelBtn")!;

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/Offer/Buy", () =>
        {
            if (Goods is { } goods)
                Cashier.Order(goods.id);
        });
        RegistButtonAction("Panel/Later", () => PWTool.ShowMinTips(IsTaken(Current) ? "已領取" : "還沒有到領取時間！", canRepeat: true));
        RegistButtonAction("Panel/Take", Take);
        // The server may count the purchase after it has told the days.
        PlayerManager.Listen(this, (_, _) => Redraw());
    }

    protected override void Redraw()
    {
        if (State is not { } state)
            return;
        foreach (var tab in Days.Transform.Children.ToArray())
            tab.SceneObject.IsActive = state.ConfigThreeDayData.Any(day => tab.Name == $"{Day}{day.Days}");
        if (state.CurDay > newestDay)
        {
            newestDay = state.CurDay;
            Days.Choose($"{Day}{newestDay}");
        }
        Days.Open(_ => ShowDay());
    }

    TablesMessage.ConfigThreeDayData? Current => State?.ConfigThreeDayData.FirstOrDefault(day => Days.Chosen == $"{Day}{day.Days}");

    bool IsTaken(TablesMessage.ConfigThreeDayData? day) => day != null && State?.GotIds.Contains(day.Id) == true;

    void ShowDay()
    {
        if (State is not { } state || Current is not { } shown)
            return;
        // Who has everything finds no offer listed any more.
        var isBought = ActivityKit.IsBought(Listed?.LbId ?? 0) || state.GotIds.Count > 0;
        var (isOpen, isTaken) = (shown.Days <= state.CurDay, IsTaken(shown));

        foreach (var day in state.ConfigThreeDayData)
        {
            SetActive(SceneObject, $"Panel/LabelBtn/{Day}{day.Days}/Taken", IsTaken(day));
            SetActive(SceneObject, $"Panel/LabelBtn/{Day}{day.Days}/redPoint", isBought && !IsTaken(day));
        }
        RewardRow.Show(SceneObject.Find("Panel/AwardsRoot")!,
            shown.Items.Select(item => Tool.GetAwardData(item.Type, item.Id, item.Num, 0, 0)));

        SetActive(SceneObject, "Panel/Offer", !isBought && Goods != null);
        SetActive(SceneObject, "Panel/Take", isBought && isOpen && !isTaken);
        SetActive(SceneObject, "Panel/Later", isBought && (isTaken || !isOpen));
        SetText("Panel/Later/Text", isTaken ? "已領取" : "待領取");
        if (isBought || Goods is not { } goods)
            return;
        SetText("Panel/Offer/Buy/Text", Price.ToPay(goods.dcRmb));
        SetPlainText("Panel/Offer/CostRmb", Price.InMoney(goods.rmb));
        foreach (var part in (string[])["Word", "CostRmb"])
            SetActive(SceneObject, $"Panel/Offer/{part}", goods.rmb > 0);
    }

    void Take()
    {
        if (Current is { } day)
        {
            Claim<ActivityMessage.redThreeDayResp_10819>(
                new ActivityMessage.redThreeDayReq_10819 { ReqType = RewardRequest.Take, ActTypeId = ActTypeId, Id = day.Id },
                reply => reply.ActTypeId == ActTypeId && reply.GotIds.Contains(day.Id),
                day.Items.Select(item => Tool.GetAwardData(item.Type, item.Id, item.Num, 0, 0)), SceneObject.Find<Button>("Panel/Take"));
        }
    }
}
