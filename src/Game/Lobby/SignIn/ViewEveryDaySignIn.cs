/*
 * Shows the month's sign-in card, signs the current day by itself, and lets the player stamp
 * missed days and draw chests. Open creates the window, and events of EveryDaySigninManager lead
 * to Refresh, which redraws days, chests and detail from the manager's card and then calls Sign if
 * today has no stamp. Sign and Draw work out the reward from the tables before they send their
 * request, and show it only when the request ended with an answer. The fields signedDay and
 * stampedDay carry state from one redraw to the next.
 */
using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>The dim sum card of the month. Today's stamp falls while the player looks; missed days can be stamped for a card.</summary>
public sealed class ViewEveryDaySignIn : IL_UIWindow
{
    const string Reason = "每日签到", Milestone = "Panel/Milestone", Prize = "Panel/Detail/MonthAward";

    /// <summary>Between the stamp and what it brings, which also comes to whoever has left the card meanwhile.</summary>
    const float TimeOfStamp = .5f;

    /// <summary>The last day that this window has signed by itself; a refusal isn't asked for again.</summary>
    int signedDay;

    /// <summary>The day whose stamp falls just now.</summary>
    int stampedDay;

    Action? myCallBack;

    static ActivityMessage.MsgEverydaySignIn? Card => EveryDaySigninManager.mSingin;

    /// <param name="callBack">Runs when the player has closed the card.</param>
    public static void Open(Action callBack)
    {
        // The callback runs at once if no window comes up, so the caller's flow goes on either
        // way.
        if (ScreenManager.Instance.CreateMenu<ViewEveryDaySignIn>(UIPath.UI_EveryDaySignin) is { } window)
            window.myCallBack = callBack;
        else
            callBack();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        myCallBack?.Invoke();
    }

    protected override void Started()
    {
        base.Started();
        // Listening comes before the request below, so that the card's arrival leads to a second
        // Refresh. The first one may still find no card.
        EveryDaySigninManager.Listen(this, (_, _) => Refresh());
        Refresh();
        if (Card == null)
            EveryDaySigninManager.Refresh();
    }

    void Refresh()
    {
        var days = EveryDaySigninManager.Days;
        Rows.Fill(SceneObject.Find("Panel/EveryDay")!, days, ShowDay);
        ShowChests();
        ShowDetail(days.Count);
        // The cells must be filled by now, because Sign looks up the day's button by the name that
        // ShowDay gives it.
        if (LocalPlayerData.isLogin && Card is { } card && days.Count > 0 && card.Day != signedDay && !card.SignInDays.Contains(card.Day))
        {
            // Noted before sending, so that a Refresh which comes while the request is under way
            // doesn't sign a second time.
            signedDay = card.Day;
            Sign(card.Day);
        }
    }

    // ---- The days

    void ShowDay(EverydaySignInData row, SceneObject cell)
    {
        // Rows may be drawn only when there is a card; Refresh calls this once for each entry of
        // Days.
        var card = Card!;
        var (isSigned, isToday) = (card.SignInDays.Contains(row.day), card.Day == row.day);
        // With card.Day 10, an unsigned day 7 is missed, while 10 itself and 12 are not.
        var isMissed = !isSigned && row.day < card.Day;
        // Only the first item of the reward is pictured; without one the picture and number stay
        // hidden.
        var reward = Tool.GetAward(row.rewardJson).OfType<GameItemData>().FirstOrDefault();

        // Sign finds the cell again under this name.
        cell.Name = $"{row.day}";
        cell.SetImage("", isToday ? "row-on" : "row");
        cell.SetPlainText("Day", $"{row.day}");
        cell.SetActive("State", isMissed);
        cell.GetComponent<Button>()!.Spends = isMissed;
        cell.SetActive("IMG_Get", isSigned);
        cell.SetActive("Number", reward != null && !isSigned && !isMissed);
        cell.SetActive("Thing", reward != null);
        cell.Find<CanvasGroup>("Thing")!.Alpha = isSigned ? .42f : isMissed ? .55f : 1;
        if (reward != null)
        {
            cell.SetImage("Thing/IMG_Icon", reward.m_Icon);
            cell.SetPlainText("Number", $"x{Tool.NumberToUint(reward.m_Count)}");
        }
        // Only a redraw within TimeOfStamp after the answer plays the fall; afterwards stampedDay
        // is 0 and the stamp just lies there.
        if (isSigned && stampedDay == row.day)
            cell.Find("IMG_Get")!.GetComponent<Animator>()?.Play("Fall");

        // The action holds the state of this drawing, so a stamped day needs a new drawing before
        // its click shows the reward instead of signing.
        RegistButtonAction(cell, "", () =>
        {
            if (isMissed)
                OnClickSigninOld(row.day);
            else if (reward != null)
                ViewItemData.ShowPropDetail(reward, isShowUse: false);
        });
    }

    void OnClickSigninOld(int day)
    {
        // This only checks that there is a card to spend; the count isn't lowered here.
        if (ItemManager.GetItemNumber(DataManager.Instance.PlayerCommonData.buQianKa) > 0)
            Sign(day);
        else
            PWTool.ShowMinTips("缺少補簽卡", canRepeat: false);
    }

    void Sign(int day)
    {
        EveryDaySigninManager.curSignInDay = day;
        // The handler below asks this object, taken at the time of sending, and not whatever Card
        // returns when the request ends.
        var before = Card!;
        // The reward comes from the day's table row; the handler doesn't read the answer's
        // content.
        var reward = Purse.Expect(EveryDaySigninManager.Days.FirstOrDefault(row => row.day == day)?.rewardJson ?? "");

        var signing = Pending.Send<ActivityMessage.EverydaySignInResp_10502>(
            new ActivityMessage.EverydaySignInReq_10502 { Day = day }, SceneObject.Find<Button>($"Panel/EveryDay/{day}"));
        signing.HoweverLate().Ended += end =>
        {
            // The card comes anew with the next login, and shows whether the stamp has fallen.
            if (end == PendingEnd.Reconnect)
                signedDay = 0;
            // Whoever has signed on another line finds the stamp, and no second reward.
            if (end != PendingEnd.Answer || before.SignInDays.Contains(day))
                return;
            stampedDay = day;
            // The timer belongs to HotMain and not to this window, which is how the reward reaches
            // a player who has closed it.
            HotMain.instance.After(TimeOfStamp, () =>
            {
                // Cleared so that later redraws don't let the same stamp fall again.
                stampedDay = 0;
                ShowReward(reward);
            });
        };
    }

    static void ShowReward(List<GameItemData?> rewards)
    {
        PWTool.ShowAwards(rewards);
        SDKMessager.ResourcesChange(true, true, Reason, rewards);
    }

    // ---- The chests

    void ShowChests()
    {
        var chests = DataManager.Instance.EveryDaySiginAwardTable.Values.ToArray();
        var signed = Card?.SignInDays.Count ?? 0;
        foreach (var (place, gift) in TeaChest.Along(SceneObject.Find(Milestone)!, chests.Length).Index())
        {
            var chest = chests[place];
            var day = $"第{chest.day}天";
            // What counts is the number of stamps, not the date: on the 9th with 5 stamps, the
            // chest of day 5 is reached and that of day 7 isn't.
            gift.Show(place + 1, day, Card?.SignInRewards.Contains(chest.day) == true, signed >= chest.day,
                () => Draw<ActivityMessage.DrawEverydaySignInResp_10503>(gift,
                    new ActivityMessage.DrawEverydaySignInReq_10503 { Day = chest.day }, chest.rewardJson),
                () => ViewBoxItemData.ShowChest(day, place + 1, chest.rewardJson));
        }
        SceneObject.Find<Slider>($"{Milestone}/Slider")!.Value = ShareOf(signed, [.. chests.Select(chest => chest.day)]);
    }

    /// <summary>The bar reaches each chest on its day, and its end with the last day of the month.</summary>
    float ShareOf(int signed, int[] days)
    {
        // The days must rise from above 0 without repeats, as each step divides by the distance to
        // the day before.
        var bar = SceneObject.Find<RectTransform>($"{Milestone}/Slider")!;
        var (dayBefore, placeBefore) = (0, 0f);
        foreach (var (index, day) in days.Index())
        {
            var chest = SceneObject.Find<RectTransform>($"{Milestone}/{index + 1}")!;
            // The chest's centre as a share of the bar, counted from its left edge: an edge at
            // -200, a width of 400 and a centre at -100 give 0.25.
            var place = (chest.LocalPosition.X + chest.Rect.Center.X - bar.LocalPosition.X - bar.Rect.X) / bar.Rect.Width;
            // With chests on days 3 and 7 at 0.25 and 0.5, 5 stamps lie halfway between them, at
            // 0.375.
            if (signed <= day)
                return float.Lerp(placeBefore, place, (float)(signed - dayBefore) / (day - dayBefore));
            (dayBefore, placeBefore) = (day, place);
        }
        // Past the last chest the rest of the month fills the rest of the bar: a last chest on day
        // 28 at 0.9 and 29 of 30 stamps give 0.95. Math.Max keeps the divisor above 0 when no days
        // follow the last chest.
        return float.Lerp(placeBefore, 1, (float)(signed - dayBefore) / Math.Max(1, EveryDaySigninManager.Days.Count - dayBefore));
    }

    void ShowDetail(int daysOfMonth)
    {
        SetText("Panel/Detail/Month", $"{Card?.Month}月");
        SetText("Panel/Detail/Day", $"{Card?.Day}");
        SetText("Panel/Detail/RegistDay", $"{Tool.GetFont("已簽")} <color=yellow><size=32>{Card?.SignInDays.Count ?? 0}</size></color> 天");
        SetText("Panel/Detail/All", $"{Tool.GetFont("簽滿")}{daysOfMonth}天");
        var gift = SceneObject.Find<TeaChest>(Prize)!;
        // The prize's row is read when the gift is clicked, not when it is drawn.
        gift.Show(5, "", Card?.AllTsutomu == true, EveryDaySigninManager.CanTakePrize,
            () => Draw<ActivityMessage.DrawEverydaySignInAllTsutomuResp_10504>(gift,
                new ActivityMessage.DrawEverydaySignInAllTsutomuReq_10504(), EveryDaySigninManager.Prize?.rewardJson ?? ""),
            () => ViewBoxItemData.ShowChest(Tool.GetFont("全勤大禮"), 5, EveryDaySigninManager.Prize?.rewardJson ?? ""));
    }

    static void Draw<TAnswer>(TeaChest gift, IMessage request, string rewards) where TAnswer : IMessage
    {
        // Worked out before sending, as for a day's stamp. The chest opens only on an answer, and
        // the things are shown through the callback given to Open.
        var things = Purse.Expect(rewards);
        Pending.Send<TAnswer>(request, gift.Button).HoweverLate().Ended += end =>
        {
            if (end == PendingEnd.Answer)
                gift.Open(() => ShowReward(things));
        };
    }
}
