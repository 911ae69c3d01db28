/*
 * Shows the player's gift, takes new ones and leafs through the lists of past days. Lists live in
 * a dictionary shared with RankingManager, which stores each answer before it tells its listeners;
 * this window only asks for missing days and redraws in RefreshDays when word comes. Created
 * therefore sets up the listeners, and Started wires the buttons and calls Begin for the first
 * requests. The selected day and the open or closed panel decide what a redraw shows.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The street collects gold for roof, windows, bell and bench of its house: what the player has given, which place
/// yesterday's gift has brought, and who gave most on the last days.
/// </summary>
public sealed class ViewDonate : PopWindowBase
{
    /// <summary>
    /// Counted back from today, which is itself left out: on the 10th the lists of the 9th down to
    /// the 3rd can be reached.
    /// </summary>
    const int DaysBack = 7;
    const string Editor = "Panel/InvestEditor", Days = "Panel/RankingView";

    /// <summary>The day whose list is shown.</summary>
    DateTime m_SelectTime;

    /// <summary>The day on which the server is.</summary>
    static DateTime Today => ServerTimeManager.GetServerTime().Date;

    /// <summary>
    /// Keyed by the date text of KeyOf. RankingManager stores only lists with entries, so a missing
    /// day is either still on its way or was empty.
    /// </summary>
    static Dictionary<string, RankingMessage.GetDonateMoneyRankingsResp_4302> Known => DataManager.Instance.DonateRankingsDic;

    Button InvestButton => SceneObject.Find<Button>($"{Editor}/InvestButton")!;

    protected override void Created()
    {
        base.Created();
        SetActive(SceneObject, Editor, false);
        SetActive(SceneObject, Days, false);

        RankingManager.Listen(this, (change, data) =>
        {
            if (change == DataEvent.OnDonateMoneyRankData)
                RefreshDays();
        });
        // If the day changes while the window is open, the selection jumps to the new yesterday
        // and everything is asked afresh.
        ActivityManager.Listen(this, (change, _) =>
        {
            if (change == DataEvent.OnUpNewday)
                Begin();
        });

        // The line may break just as the player gives.
        Receive<EngineMessage.LoginResp_103>(_ => ILInvoke(AskGift, 0));
        Receive<PlayerMessage.GetDonateMoneyResp_1511>(answer => ShowGift(answer.DonateMoney));
        // The editor closes only here, on the server's answer, so an amount that isn't accepted
        // stays in the field.
        Receive<PlayerMessage.DonateMoneyResp_1512>(answer =>
        {
            ShowGift(answer.DonateMoney);
            PWTool.ShowMinTips("投資成功！", canRepeat: true);
            SetActive(SceneObject, Editor, false);
        });
    }

    protected override void Started()
    {
        base.Started();
        // Both panels close by their own button and by the mask behind them. The loop variables
        // are new in each round, so each handler keeps its own panel.
        foreach (var (panel, close) in new[] { (Editor, "CloseInvest"), (Days, "CloseRank") })
        {
            RegistButtonSound(close, "Close");
            foreach (var way in new[] { close, "Mask" })
                RegistButtonAction($"{panel}/{way}", () => SetActive(SceneObject, panel, false));
        }
        RegistButtonAction("Panel/DonateButton", ShowInvest);
        RegistButtonAction($"{Editor}/InvestButton", Invest);
        RegistButtonAction("Panel/CheckRankingButton", ShowRank);
        // The selected day is read when the button is pressed, not now, so each press goes on from
        // the list then shown.
        RegistButtonAction($"{Days}/YestoDay", () => ShowDay(m_SelectTime.AddDays(-1)));
        RegistButtonAction($"{Days}/NextDay", () => ShowDay(m_SelectTime.AddDays(1)));
        Begin();
    }

    /// <summary>A new day has a new box, and yesterday's list.</summary>
    void Begin()
    {
        // Must be set before RefreshDays, which looks up the list of this day. The gift is blanked
        // until its answer arrives, so that yesterday's amount doesn't linger.
        m_SelectTime = Today.AddDays(-1);
        SetText("Panel/MyDonate/Value", "");
        AskGift();
        Ask(m_SelectTime);
        RefreshDays();
    }

    static void AskGift() => NetControl.Request(new PlayerMessage.GetDonateMoneyReq_1511());

    void ShowGift(long gold) => SetText("Panel/MyDonate/Value", $"{gold}");

    // ---- Giving

    void ShowInvest()
    {
        SetActive(SceneObject, Editor, true);
        // The field starts with the least amount, focused and selected, so typing replaces it at
        // once.
        var field = SceneObject.Find<InputField>($"{Editor}/InputField")!;
        field.Content = $"{Donation.Least}";
        field.Focus();
        field.SelectAll();
        var gold = Tool.NumberToUint(Purse.Owned(ItemType.DATA_JSON_TYPE_MONEY));
        SetText($"{Editor}/Tip",
            TextLanguage.Choose($"你有 {gold}，最低{Donation.Least}金币起", $"你有 {gold}，最低{Donation.Least}金幣起"));
    }

    /// <summary>
    /// The first failing test decides the message: with 3000 gold, an entry of 4000 is met with too
    /// little gold, even if it is below the minimum as well. Success is handled by the receiver in
    /// Created.
    /// </summary>
    void Invest()
    {
        if (!long.TryParse(SceneObject.Find<InputField>($"{Editor}/InputField")!.Content, out var gold))
            PWTool.ShowMinTips("請輸入金額", canRepeat: true);
        else if (Purse.Owned(ItemType.DATA_JSON_TYPE_MONEY) < gold)
            PWTool.ShowMinTips("金幣不足", canRepeat: true);
        else if (gold < Donation.Least)
            PWTool.ShowMinTips("最低5000金幣起", canRepeat: true);
        else
            Pending.Send<PlayerMessage.DonateMoneyResp_1512>(new PlayerMessage.DonateMoneyReq_1512 { Money = gold }, InvestButton);
    }

    // ---- Past days

    static void Ask(DateTime day)
    {
        // A known day is not asked for again. An empty one never becomes known, so it is asked for
        // each time.
        if (!Known.ContainsKey(RankingManager.KeyOf(day)))
            NetControl.Request(new RankingMessage.GetDonateMoneyRankingsReq_4302 { Date = RankingManager.KeyOf(day) });
    }

    /// <summary>
    /// Without yesterday's list the panel stays shut; the request sent here lets a later press
    /// succeed once entries have come.
    /// </summary>
    void ShowRank()
    {
        if (!Known.ContainsKey(RankingManager.Yesterday))
        {
            Ask(Today.AddDays(-1));
            PWTool.ShowMinTips("當前無往期記錄", canRepeat: true);
            return;
        }
        // The panel has to be active before ShowDay, because RefreshDays leaves a closed one
        // unfilled.
        SetActive(SceneObject, Days, true);
        ShowDay(Today.AddDays(-1));
    }

    void ShowDay(DateTime day)
    {
        // A day out of reach or not yet known leaves the current list and selection as they are.
        if (!CanShow(day))
            return;
        m_SelectTime = day;
        // So that the way further back is known when the player wants to go there.
        if (IsInReach(day.AddDays(-1)))
            Ask(day.AddDays(-1));
        RefreshDays();
    }

    /// <summary>
    /// Today gives 0 and is out, yesterday gives 1, and the eighth day back is out again.
    /// </summary>
    static bool IsInReach(DateTime day) => (Today - day).Days is >= 1 and <= DaysBack;

    static bool CanShow(DateTime day) => IsInReach(day) && Known.ContainsKey(RankingManager.KeyOf(day));

    void RefreshDays()
    {
        // The tiers stand outside the panel of days, so they are drawn first, even while it is
        // closed, and follow yesterday's place whichever day is selected.
        ShowTiers(Known.GetValueOrDefault(RankingManager.Yesterday)?.Index ?? 0);
        if (!SceneObject.Find(Days)!.IsActive || !Known.TryGetValue(RankingManager.KeyOf(m_SelectTime), out var day))
            return;
        SetText($"{Days}/Time", day.Date);
        // A neighbouring day becomes available only with its list. Its arrival triggers another
        // refresh, which is what enables the button.
        SceneObject.Find<Button>($"{Days}/YestoDay")!.Interactable = CanShow(m_SelectTime.AddDays(-1));
        SceneObject.Find<Button>($"{Days}/NextDay")!.Interactable = CanShow(m_SelectTime.AddDays(1));
        SceneObject.Find<UIScrollControl>($"{Days}/RankContainer")!.Open(day.MsgRankingEntry.Count, (index, row) =>
        {
            var entry = day.MsgRankingEntry[index];
            PlayerRow.Show(row, entry.PlayerId, entry.PlayerName, entry.Ioc, entry.RoleId, entry.UseHeadBoxId);
            ShowPlace(row, index + 1, entry.Var);
        });
        // The player's own row stands apart from the list and is filled even without a place;
        // ShowPlace then gives it no prize.
        var (own, player) = (SceneObject.Find($"{Days}/CurPlayer")!, LocalPlayerData.player!);
        PlayerRow.Show(own, player.Id, player.Name, PlayerKit.OwnHead, player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        ShowPlace(own, day.Index, day.Var);
    }

    static void ShowPlace(SceneObject row, int place, long gold)
    {
        PlayerRow.ShowPlace(row, place);
        row.SetText("Value", $"{gold}");
        RewardRow.Show(row.Find("Award")!, place < 1 ? [] : PrizeOf(place));
    }

    // ---- What places bring

    static IReadOnlyList<GameItemData?> PrizeOf(int place) =>
        DataManager.Instance.DonateMoneyRewardTable.FirstOrDefault(tier => tier.minRank <= place && place <= tier.maxRank) is { } tier
            && DataManager.Instance.EmailTable.TryGetValue(tier.rewardMailId, out var letter) ? [.. Tool.GetAward(letter.annexs)] : [];

    void ShowTiers(int ownPlace)
    {
        SetText("Panel/Ranking", ownPlace < 1 ? "未上榜" : $"{ownPlace}");
        Rows.Fill(SceneObject.Find("Panel/Rankings")!, DataManager.Instance.DonateMoneyRewardTable, (tier, row) =>
        {
            PlayerRow.ShowPlace(row, tier.minRank);
            // A tier of several places shows its range instead of a single place: 4 to 10 reads
            // "4-10". This must follow ShowPlace, whose title it replaces.
            if (tier.minRank != tier.maxRank)
            {
                row.SetActive("Title/img", false);
                row.SetActive("Title/num", true);
                row.SetText("Title/num", $"{tier.minRank}-{tier.maxRank}");
            }
            // With place 6 the row of tier 4 to 10 is lit. The tier's first place is enough to
            // find the prize, since PrizeOf searches by range.
            row.SetImage("", tier.minRank <= ownPlace && ownPlace <= tier.maxRank ? "row-on" : "row");
            RewardRow.Show(row.Find("Award")!, PrizeOf(tier.minRank));
        });
    }
}
