/*
 * Draws the newcomers' gifts one week at a time and claims the one that waits. All state comes
 * from Record at each drawing: Taken is the number of days done and CanTake tells whether another
 * is due, so today's gift is that of day Taken + 1. A week's tab is named by the days before it,
 * "0" or "7", and that number is what SelectDayAward and IsTodayAfter work with. The button and
 * today's cell both lead to OnRecItem.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>迎賓禮: two weeks of gifts for newcomers, one a day. Each week ends with a great one.</summary>
public sealed class View7Days : ActivityBase
{
    const string Days = "Panel/Days", Reason = "七天簽到";
    const int Week = 7;

    public override ActivityType ActType => ActivityType.YingBinLi;

    protected override bool IsAllTaken => true;

    static ActivityMessage.MsgNewPlayerSignIn? Record => ActivityManager.m_MsgNewPlayerSignIn;

    /// <summary>
    /// Takes the last row for the last day, so the table must be in the order of its days.
    /// </summary>
    static int LastDay => DataManager.Instance.NewPlayerSignInTable.Values.Last().day;

    /// <summary>The days that are taken: all of them, when there is no record any more.</summary>
    static int Taken => Record?.Day ?? LastDay;

    /// <summary>
    /// False without a record, as null isn't equal to true.
    /// </summary>
    static bool CanTake => Record?.Draw == true;

    Tabs Weeks => SceneObject.Find<Tabs>("Panel/SwitchBtn")!;

    protected override void Started()
    {
        RegistButtonAction("Panel/ReceiveBtn", OnRecItem);
        // Opens at the week of the next gift: 6 taken gives "0", 7 of 14 gives "7". The cap of
        // LastDay - 1 keeps a finished table of 7 days on "0", since no second week exists there.
        Weeks.Choose(Math.Min(Taken, LastDay - 1) < Week ? "0" : $"{Week}");
        SetActive(SceneObject, "Panel/SwitchBtn", LastDay > Week);
        base.Started();
    }

    protected override void Redraw() => Weeks.Open(week => SelectDayAward(int.Parse(week)));

    /// <summary>Whether the gift of today lies in the week that begins after a day.</summary>
    static bool IsTodayAfter(int before) => CanTake && Taken >= before && Taken < before + Week;

    void OnRecItem()
    {
        var before = int.Parse(Weeks.Chosen);
        if (!IsTodayAfter(before))
        {
            // With 9 of 14 taken, the first week is done. With 3 taken and a gift due, the second
            // week isn't unlocked yet. If nothing is due in a week that isn't finished, the player
            // is sent to tomorrow.
            var refusal = Taken >= Math.Min(before + Week, LastDay) ? "獎勵已領取" : CanTake ? "當前天數未解鎖" : "明天再來";
            PWTool.ShowMinTips(refusal, canRepeat: true);
            return;
        }
        // Worked out before the request, because the record may have moved on when the answer
        // comes, and Taken + 1 would then name the next day's gift.
        var reward = Purse.Expect(RewardOf(Taken + 1));
        Claim<ActivityMessage.NewPlayerSignInResp_10402>(new ActivityMessage.NewPlayerSignInReq_10402(), _ => true, () =>
        {
            PWTool.ShowAwards(reward);
            SDKMessager.ResourcesChange(true, true, Reason, reward);
            SDKMessager.GameEvent(SDKEventType.七天簽到領取);
        }, SceneObject.Find<Button>("Panel/ReceiveBtn"), SceneObject.Find<Button>($"{Days}/{Taken + 1}"));
    }

    /// <summary>
    /// The gift depends on the sex of the role the player was created with; an unknown player or
    /// role gets nvRewardJson. A day that isn't in the table gives an empty text, which ShowDay
    /// turns into a hidden cell.
    /// </summary>
    static string RewardOf(int day) => DataManager.Instance.NewPlayerSignInTable.GetValueOrDefault(day) is not { } row ? ""
        : DataManager.Instance.RoleTable.GetValueOrDefault(LocalPlayerData.player?.CreateRoleId ?? 0)?.sex == Gender.Man ? row.nanRewardJson
        : row.nvRewardJson;

    void SelectDayAward(int before)
    {
        // Cells are fetched by position because ShowDay renames them to their day: the third one
        // is "3" in the first week and "10" in the second. OnRecItem later finds today's cell by
        // that name.
        for (var place = 1; place <= Week; place++)
            ShowDay(SceneObject.Find(Days)!.Transform.GetChild(place - 1).SceneObject, before + place, place);
        // The next gift decides which tab is marked: with 6 taken it is day 7 in the first week,
        // with 7 taken it is day 8 in the second.
        SceneObject.SetActive("Panel/SwitchBtn/0/RedPoint", CanTake && Taken < Week);
        SceneObject.SetActive($"Panel/SwitchBtn/{Week}/RedPoint", CanTake && Taken >= Week);
        var isToday = IsTodayAfter(before);
        var isOver = Taken >= before + Week;
        SceneObject.SetOpen("Panel/ReceiveBtn", isToday);
        // With 3 taken and nothing due, the first week reads as received and the second as
        // unfinished.
        SetText("Panel/ReceiveBtn/Text", isToday ? "領取" : isOver || Taken > before ? "已領取" : "未完成");
    }

    void ShowDay(SceneObject cell, int day, int place)
    {
        // With 4 taken and a gift due, days 1 to 4 are taken, 5 is current and 6 is neither.
        var (isTaken, isCurrent) = (day <= Taken, CanTake && day == Taken + 1);
        cell.Name = $"{day}";
        cell.SetActive("Current", isCurrent);
        cell.SetActive("Lost", isTaken);
        var reward = ItemKit.TranslateItemsData(RewardOf(day)).OfType<GameItemData>().FirstOrDefault();
        // Set both ways at each drawing, since the same seven cells serve both weeks and one
        // hidden in a short week must come back in the other.
        cell.IsActive = reward != null;
        if (reward == null)
            return;

        cell.Find<CanvasGroup>("Content")?.Alpha = isTaken ? .55f : 1;
        if (place < Week)
            ShowSmallOne(cell, reward, place, isCurrent);
        else
            ShowGreatOne(cell, reward, day);

        // Registered anew at each drawing, so that the cell acts on the day it shows now.
        RegistButtonAction(cell, "", () =>
        {
            if (isCurrent)
                OnRecItem();
            else
                ViewItemData.ShowPropDetail(reward, isShowUse: false);
        });
    }

    /// <summary>The words stand twice: pale on jade, and dark on the paper of today.</summary>
    static void ShowSmallOne(SceneObject cell, GameItemData reward, int place, bool isCurrent)
    {
        ItemKit.SetItemPropData(cell.Find("Content/Item")!, reward);
        cell.SetActive("Content/Item/num", false);
        // A skill card shows its m_Info in place of a count.
        var number = reward.m_Type == ItemType.DATA_JSON_TYPE_SKILL_CARD ? reward.m_Info : $"x{Tool.NumberToUint(reward.m_Count)}";
        foreach (var ground in (string[])["Content", "Current"])
        {
            // Uses the place and not the day, so the second week counts from 1 again.
            cell.SetText($"{ground}/Day", Tool.GetFont("第{0}天").Replace("{0}", $"{place}"));
            cell.SetPlainText($"{ground}/Number", number);
        }
        // The dark words of today's cell lie in Current, so the pale ones must go or both would
        // show.
        cell.SetActive("Content/Day", !isCurrent);
        cell.SetActive("Content/Number", !isCurrent);
    }

    /// <summary>Somebody who comes to stay stands there in person.</summary>
    static void ShowGreatOne(SceneObject cell, GameItemData reward, int day)
    {
        var isRole = reward.m_Type == ItemType.DATA_JSON_TYPE_ROLE;
        cell.SetActive("Content/Role", isRole);
        cell.SetActive("Content/Item", !isRole);
        if (isRole)
            cell.SetFigure("Content/Role/Figure", reward.m_Id, "lobby_");
        else
            ItemKit.SetItemPropData(cell.Find("Content/Item")!, reward);
        cell.SetText("Plate/Name", reward.m_Name);
        // With 4 taken, the gift of day 7 shows 3 days left; 0 or less means it has been received.
        var left = day - Taken;
        cell.SetText("Plate/Left", left <= 0 ? "已領取" : TextLanguage.Choose($"再签 {left} 天", $"再簽 {left} 天"));
    }
}
