/*
 * Asks for the lots at a steady pace and redraws the cells from each answer. A bid takes two
 * steps: a cell's button opens the question through ShowTipsPanel, and OnSureClick sends the bid
 * with the number and cost fixed when the question opened. _sureId and ask belong to that open
 * question and are set and cleared together. Thus OnEnd can close it when its lot runs out, and
 * news of the player can rewrite it.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The auction: a few lots, who leads, and a bid that raises the price by one step.</summary>
public sealed class ViewAuction : PopWindowBase
{
    const int LastSeconds = 30;
    const float Pace = 5;

    /// <summary>How questions name a sum.</summary>
    const string Sum = "<color=#ff0000ff>{0}</color>{1}";

    static readonly Color calm = Color.Parse("#FFD866"), urgent = Color.Parse("#FF8A6E");

    readonly AuctionPrice prices = new(DataManager.Instance.ActivityDataTable.Values.First());
    int _sureId;

    /// <summary>Writes the open question.</summary>
    Action? ask;

    protected override void Created()
    {
        base.Created();
        Receive<ActivityMessage.getAuctionInfoResp_10805>(OnAuction);
        MsgManager.OnErrorEvent += OnErrorMsg;
        // The event outlives the window; without this removal it would go on calling a closed one.
        AtEnd(() => MsgManager.OnErrorEvent -= OnErrorMsg);
        // The bid for another lot may come back while the question is open.
        PlayerManager.Listen(this, (_, _) => ask?.Invoke());
    }

    protected override void Started()
    {
        base.Started();
        RegistRules("Panel/Info", "Introduce");
        // So the back key closes the question first.
        RegistButtonSound("TipClose", "Close");
        RegistButtonAction("TipPanel/TipClose", OnCloseTipPanel);
        RegistButtonAction("TipPanel/Panel/Cancel", OnCloseTipPanel);
        Every(Pace, () => GetAuctionInfoReq(AuctionRequest.List), first: 0);
    }

    /// <summary>
    /// Requests for the list leave id and times at 0. isChange goes out as IsCostJewel and is true
    /// only for a bid that the owned currency doesn't cover.
    /// </summary>
    static void GetAuctionInfoReq(int type, int id = 0, int times = 0, bool isChange = false) =>
        NetControl.Request(new ActivityMessage.getAuctionInfoReq_10805 { ReqType = type, Id = id, Times = times, IsCostJewel = isChange });

    void OnAuction(ActivityMessage.getAuctionInfoResp_10805 answer)
    {
        if (answer.ReqType == AuctionRequest.Bid)
            PWTool.ShowMinTips("競拍成功", canRepeat: true);
        // Lots without a row in the player's table are dropped here, since Fill looks the row up
        // by index and would throw. Of lots with the same id the first stays.
        var lots = answer.Data.Where(lot => DataManager.Instance.AuctionActAwardTable.ContainsKey(lot.Id)).DistinctBy(lot => lot.Id);
        Rows.Fill(SceneObject.Find("Panel/Content")!, lots.Index(), (lot, cell) =>
        {
            cell.Name = $"{lot.Index}";
            Fill(cell, lot.Item);
        });
    }

    void Fill(SceneObject cell, ActivityMessage.MsgAuctionData lot)
    {
        var row = DataManager.Instance.AuctionActAwardTable[lot.Id];
        var isOwn = lot.PlayerId == LocalPlayerData.id;
        // One thing that isn't owned for good is enough to keep the lot open for bids.
        var isHeld = Reward.ReadAll(row.item).All(thing => Purse.HasForGood(thing.Type, thing.Id));
        if (ItemKit.TranslateItemsData(row.item).FirstOrDefault() is { } thing)
        {
            ItemKit.SetItemPropData(cell.Find("Prop")!, thing);
            SetText(cell, "Name", thing.m_Name);
            SetButtonAction(cell, "Prop", () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
        }

        var price = Reward.First(row.cost);
        // This is the price as it stands after the bids made so far; the question asks for the
        // next one, with Times + 1.
        cell.Find<Price>("Money")?.Show(price.Type, prices.After(price.Num, lot.Times), isPaid: isOwn);
        SetActive(cell, "HeadImg", lot.Name != "");
        SetActive(cell, "Nobody", lot.Name == "");
        if (lot.Name != "")
        {
            PlayerKit.SetHead(cell.Find("HeadImg/Head")!, lot.Ioc, lot.RoleId, lot.UseHeadBoxId);
            SetPlainText(cell, "HeadImg/Name", lot.Name);
            SetPlainText(cell, "HeadImg/Own/Name", lot.Name);
            SetActive(cell, "HeadImg/Own", isOwn);
            RegistButtonAction(cell, "HeadImg", () => PlayerKit.ShowPersionMessage(lot.PlayerId));
        }

        // Time alone doesn't end a lot. Times 3 with Time 0 is over, but Times 0 with Time 0 still
        // waits for its first bid: no clock, and the bid button stays.
        var isOver = lot.Times > 0 && lot.Time < 1;
        SetActive(cell, "FuncBtn", !isOwn && !isOver);
        SetActive(cell, "Leads", isOwn || isOver);
        // The end goes before the lead, so whoever led an ended lot reads that it is over.
        SetText(cell, "Leads", isOver ? "競拍已結束" : "你暫時領先");
        SetActive(cell, "Wait", lot.Times == 0);
        SetActive(cell, "Time", lot.Time >= 1);
        if (lot.Time >= 1)
        {
            // lot.Time is what remains in seconds, so the server's present time is added to get
            // the moment of the end.
            Countdown.Start(cell.Find("Time")!, ServerTimeManager.GetServerUnixTime() + lot.Time,
                seconds => ShowTime(cell, seconds), () => OnEnd(lot.Id));
        }

        SetText(cell, "FuncBtn/Text", isHeld ? "已擁有" : "出價");
        cell.SetOpen("FuncBtn", !isHeld);
        RegistButtonAction(cell, "FuncBtn", () =>
        {
            if (isHeld)
                PWTool.ShowMinTips("已擁有", canRepeat: true);
            else
                ShowTipsPanel(lot, price);
        });
    }

    static void ShowTime(SceneObject cell, long seconds)
    {
        SetText(cell, "Time/Value", Tool.TimeToString(seconds));
        // At 31 seconds the clock is still calm, at 30 it turns urgent.
        SetTextColor(cell, "Time/Value", seconds <= LastSeconds ? urgent : calm);
        SetImageColor(cell, "Time/Clock", seconds <= LastSeconds ? urgent : calm);
    }

    void OnEnd(int id)
    {
        GetAuctionInfoReq(AuctionRequest.List);
        // The list is asked for in any case, but a question about another lot stays open.
        if (_sureId != id)
            return;
        OnCloseTipPanel();
        PWTool.ShowMinTips("競拍已結束", canRepeat: true);
    }

    void ShowTipsPanel(ActivityMessage.MsgAuctionData lot, Reward first)
    {
        // After two bids this one is number 3 and costs prices.After(first.Num, 3). Both values
        // are kept for the confirmation, so a redraw of the cell meanwhile doesn't change what the
        // player agreed to.
        var (times, cost) = (lot.Times + 1, prices.After(first.Num, lot.Times + 1));
        _sureId = lot.Id;
        ask = () =>
        {
            // Gold may fall into several parts, which are joined in the question; any other
            // currency stays one sum. The split is worked out anew each time ask runs.
            var parts = first.Type == ItemType.DATA_JSON_TYPE_MONEY ? Purse.InGold(cost) : [first with { Num = cost }];
            // The sentence must contain Sum letter for letter: Replace swaps the whole coloured
            // mark for the finished sums, and would leave the placeholders standing if it
            // differed.
            var question = Tool.GetFont("是否使用<color=#ff0000ff>{0}</color>{1}競拍該物品？")
                .Replace(Sum, string.Join("和", parts.Select(InWords)));
            // The question for a first bid says nothing of a sum that comes back.
            if (times > 1)
            {
                question += "\n" + Tool.GetFont("您的競價被超越時會有<color=#ff0000ff>{0}</color>{1}返回給您")
                    .Replace(Sum, InWords(first with { Num = prices.Back(cost) }));
            }
            SetText("TipPanel/Panel/Content", question);
        };
        ask();
        SetActive(SceneObject, "TipPanel", true);
        RegistButtonAction(SceneObject, "TipPanel/Panel/Ensure", () => OnSureClick(lot.Id, times, first.Type, cost));
    }

    static string InWords(Reward sum) => Sum.Replace("{0}", $"{sum.Num}").Replace("{1}", ItemKit.TranslateItemData(sum)?.m_Name);

    void OnCloseTipPanel()
    {
        (_sureId, ask) = (0, null);
        SetActive(SceneObject, "TipPanel", false);
    }

    void OnSureClick(int id, int times, int currency, long cost)
    {
        // Clearing the question first loses nothing, because the bid comes in the arguments.
        OnCloseTipPanel();
        var isShort = Purse.Owned(currency) < cost;
        // Too little gold can still do if Purse.CanPay agrees. With 300 owned and a cost of 500,
        // gold then goes out with isChange true, while any other currency leads to the top-up.
        if (isShort && (currency != ItemType.DATA_JSON_TYPE_MONEY || !Purse.CanPay(cost)))
        {
            Purse.OfferTopUp();
            return;
        }
        GetAuctionInfoReq(AuctionRequest.Bid, id, times, isChange: isShort);
    }

    /// <summary>Somebody was faster; the common toast says so.</summary>
    void OnErrorMsg(int error)
    {
        // The cells still show the price from before the other bid, so the list is fetched at once
        // instead of at the next turn of the clock.
        if (error == Texts.Overtaken)
            GetAuctionInfoReq(AuctionRequest.List);
    }
}
