/*
 * Draws the season page from the last answer kept in FinchReamManager, and switches between two
 * faces of it: the road of levels and the panel that sells the cards. Opening the window asks for
 * a fresh state, and Redraw then rebuilds dates, progress, levels, buttons and cards from it.
 * Scores and claimed lists are read anew through State, while the season itself is held in a field
 * that Redraw renews first. Claims and purchases go out as requests, so the page changes only once
 * the manager or the purchases have.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The road of the season: each level has a reward for everybody, and one more for whoever has one of the two cards.</summary>
public sealed class ViewFinchReam : ActivityBase
{
    const float FullBar = 448, LevelWidth = 148, PurseAboveSheet = 70;

    /// <summary>How many things of the dearer card are also in the other one.</summary>
    const int Shared = 4;

    /// <summary>
    /// Set here so that handlers have a season before the first Redraw, which then replaces it.
    /// </summary>
    Season season = FinchReamManager.Season;
    int shownLevel;

    public override ActivityType ActType => ActivityType.FinchReam;

    /// <summary>
    /// Before the first answer this gives a new empty state at each read, so drawing needs no null
    /// checks, but anything written into it would be lost.
    /// </summary>
    static PlayerMessage.GetQsjqInfoResp_1521 State => FinchReamManager.recFinchResp1561 ?? new();

    bool IsBuying => SceneObject.Find("Panel/BuyPanel")!.IsActive;

    protected override void Created()
    {
        base.Created();
        // Others may have asked for the cards before.
        FinchReamManager.isUpgrade = false;
        FinchReamManager.Refresh();
    }

    protected override void Started()
    {
        RegistButtonAction("Panel/Top/GoldInfo/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Gold));
        RegistButtonAction("Panel/Top/DiamondInfo/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond));
        RegistRules("Panel/Top/ActivityTime/helpBtn", "Panel/Introduce");
        RegistButtonAction("Panel/ExpProgress/GetExpBtn", () => ScreenManager.Instance.CreateMenu(UIPath.UI_TaskSystem));
        RegistButtonAction("Panel/FinchAward/Btns/UpgradeBtn", () =>
        {
            if (FinchReamManager.MissingCard == null)
                PWTool.ShowMinTips("已開通", canRepeat: true);
            else
                ShowCards(true);
        });
        RegistButtonAction("Panel/FinchAward/Btns/GetBtn", ClaimNext);
        RegistButtonAction("Panel/BuyPanel/Close", () => ShowCards(false));
        PlacePurse();
        // The screen raises this event without regard to the window, so the handler has to be
        // taken off at the end; otherwise PlacePurse would go on looking for objects of a closed
        // page.
        Scene.Current.Screen.Changed += PlacePurse;
        AtEnd(() => Scene.Current.Screen.Changed -= PlacePurse);
        base.Started();
    }

    protected override void EachFrame()
    {
        // Other code asks for the cards by setting a static flag, which is polled here. It is
        // cleared before the panel opens, so one request opens it once and the player can close it
        // again.
        if (!FinchReamManager.isUpgrade)
            return;
        FinchReamManager.isUpgrade = false;
        ShowCards(true);
    }

    protected override void Redraw()
    {
        // Has to come first: the pictures, levels and cards below are all taken from this field,
        // and the season may have changed since the last drawing.
        season = FinchReamManager.Season;
        SetImage(SceneObject, "Panel/background", $"season-{season.Quarter}");
        if (Listed is { } act)
            SetText("Panel/Top/Title", act.Title);
        ShowDates();
        ShowProgress();
        ShowLevels();
        ShowButtons();
        FillCards();
    }

    /// <summary>The purse stands beside the title, which in a high window lies further above the sheet.</summary>
    void PlacePurse()
    {
        // Half of the height beyond the design: a window 200 units higher moves the purse up by
        // 100, to 170. A lower window gives a negative number and moves it down.
        var higher = (Scene.Current.Screen.Size.Y - ScreenShape.Design.Y) / 2;
        foreach (var currency in (string[])["GoldInfo", "DiamondInfo"])
        {
            var place = SceneObject.Find<RectTransform>($"Panel/Top/{currency}")!;
            place.AnchoredPosition = place.AnchoredPosition with { Y = PurseAboveSheet + higher };
        }
    }

    // ---- The road

    void ShowDates()
    {
        SetActive(SceneObject, "Panel/Top/ActivityTime", State.EndTime != 0);
        // The long factor makes the product 64 bits wide; seconds turned into milliseconds would
        // overflow a uint.
        var start = Tool.GetDate((uint)State.StartTime * 1000L);
        var end = Tool.GetDate((uint)State.EndTime * 1000L);
        SetPlainText("Panel/Top/ActivityTime/Text",
            $"{TextLanguage.Choose("活动时间：", "活動時間：")}{start.Month}月{start.Day}日-{end.Month}月{end.Day}日");
    }

    void ShowProgress()
    {
        if (season.LevelOf(State.Score) is not { } level)
            return;
        // Both bounds belong to the level, hence the 1 added to its length. With scores from 100
        // to 199 and a score of 125, 25 of 100 are shown and the bar is 448 / 100 * 25 = 112 wide.
        var (from, to) = level.Scores;
        // At the end of the road there is no next level, so the whole score counts.
        var shown = Math.Max(0, level == season.Levels[^1] ? State.Score : State.Score - from);
        // On the last level the score can exceed the length, so the bar is capped at its full
        // width while the text keeps the real number.
        var width = MathF.Min(FullBar, FullBar / (to + 1 - from) * shown);
        SetPlainText("Panel/ExpProgress/Level/Text", $"Lv.{level.order}");
        SetPlainText("Panel/ExpProgress/expPro/ExpTxt/Exp", $"{shown}/{to + 1 - from}");
        SetActive(SceneObject, "Panel/ExpProgress/Slider/value", width > 0);
        // A bar that has begun is drawn at least 20 wide; at zero the line above hides it
        // altogether.
        SceneObject.Find<RectTransform>("Panel/ExpProgress/Slider/value")!.ResizeWidth(MathF.Max(width, 20));
    }

    void ShowLevels()
    {
        var reached = season.LevelOf(State.Score)?.order ?? 0;
        var hasCard = FinchReamManager.HasCard;
        var next = FinchReamManager.NextLevel;
        // ShowRewards takes the last free reward without checking that there is one, so levels
        // with an empty row must be filtered out here.
        var levels = season.Levels.Where(FinchReamManager.IsOnRoad).ToArray();
        Rows.Fill(SceneObject.Find("Panel/FinchAward/Scroll View")!, levels, (level, row) =>
        {
            row.Name = $"{level.order}";
            row.SetPlainText("Level/Text", $"{level.order}{TextLanguage.Choose("级", "級")}");
            row.SetActive("Level/unlockBG", reached >= level.order);
            row.SetActive("Level/Way", reached > level.order);
            row.SetActive("Level/Now", reached == level.order);
            row.SetActive("Current", reached == level.order);
            ShowRewards(row, level, reached >= level.order, hasCard);
        });

        if (levels.LastOrDefault() is { } last)
        {
            var top = SceneObject.Find("Panel/FinchAward/StageTopAward")!;
            top.SetPlainText("StageTopLevel", $"{last.order}{TextLanguage.Choose("级", "級")}");
            ShowRewards(top, last, reached >= last.order, hasCard);
        }

        // The left side is read before the assignment, so this compares the old target with the
        // new one and stores the new. The road scrolls only when the target changes, and a redraw
        // with the same target leaves the player's own scrolling alone.
        if (shownLevel != (shownLevel = next?.order ?? reached))
            After(0, ScrollToLevel);
    }

    static void ShowRewards(SceneObject row, QsjqData level, bool isReached, bool hasCard)
    {
        RoadAward.Show(row.Find("Up")!, Rewards(level.items)[^1], isReached, isOpen: true, State.GotList.Contains(level.id));
        var paid = Rewards(level.jkItems);
        // Two rewards are smaller and stand side by side.
        var cells = row.Find<Transform>("Down")!.Children.ToArray().Select(cell => cell.SceneObject).ToArray();
        // The first cell is for a single reward, those after it are for several. Zip stops at the
        // shorter list, so rewards beyond the number of cells aren't shown.
        var used = paid.Count > 1 ? cells[1..] : cells[..1];
        foreach (var cell in cells)
            cell.IsActive = used.Contains(cell);
        foreach (var (cell, reward) in used.Zip(paid))
            RoadAward.Show(cell, reward, isReached, hasCard, State.JkGotList.Contains(level.id));
    }

    /// <summary>
    /// Levels count from 1. In a view 740 wide, five levels fit and two stand before the middle, so
    /// level 5 makes the road begin at (5 - 1 - 2) * 148 = 296.
    /// </summary>
    void ScrollToLevel() => RoadAward.BringToMiddle(SceneObject.Find<ScrollRect>("Panel/FinchAward/Scroll View")!, shownLevel, LevelWidth);

    void ShowButtons()
    {
        var (missing, next) = (FinchReamManager.MissingCard, FinchReamManager.NextLevel);
        // With no card left to buy, the last one still lends its name to the button, which is then
        // shown but not open. If that isn't found either, the button is hidden.
        var offered = missing ?? DataManager.Instance.GoodsTable.GetValueOrDefault(season.Cards.LastOrDefault());
        SetText("Panel/FinchAward/CurRank/Down/rankName/Text",
            ActivityKit.IsBought(season.Cards.ElementAtOrDefault(1)) ? "尊赫卡" : "奢享卡");
        SetActive(SceneObject, "Panel/FinchAward/CurRank/Down/notUnlockBG", !FinchReamManager.HasCard);
        SetActive(SceneObject, "Panel/FinchAward/Btns/UpgradeBtn", offered != null);
        SetPlainText("Panel/FinchAward/Btns/UpgradeBtn/Text", Tool.GetFont("開通") + offered?.name);
        SceneObject.SetOpen("Panel/FinchAward/Btns/UpgradeBtn", missing != null);
        SceneObject.Find<Button>("Panel/FinchAward/Btns/GetBtn")!.Interactable = next != null;
        SetActive(SceneObject, "Panel/FinchAward/Btns/GetBtn/RedPoint", next != null);
    }

    /// <summary>Takes the lowest level that holds something: what is for everybody, and for holders of a card what that opens.</summary>
    void ClaimNext()
    {
        if (FinchReamManager.NextLevel is not { } level)
            return;
        // Read once, so that the request, the expected rewards and the check of the reply agree
        // even if a card is bought in between.
        var hasCard = FinchReamManager.HasCard;
        // Collected before the request goes out: once the answer has replaced the state, this
        // level counts as taken and the list would come out empty.
        List<GameItemData> rewards = [.. Purse.Expect(
        [
            .. State.GotList.Contains(level.id) ? [] : Rewards(level.items),
            .. !hasCard || State.JkGotList.Contains(level.id) ? [] : Rewards(level.jkItems),
        ]).OfType<GameItemData>()];
        Claim<PlayerMessage.GetQsjqInfoResp_1521>(
            new PlayerMessage.GetQsjqInfoReq_1521 { ReqType = SeasonRequest.Take, Id = { level.id } },
            reply => reply.GotList.Contains(level.id) && (!hasCard || reply.JkGotList.Contains(level.id)),
            () => ShowGain(rewards), SceneObject.Find<Button>("Panel/FinchAward/Btns/GetBtn"));
    }

    /// <summary>Below the reward stands what the next card itself brings.</summary>
    void ShowGain(List<GameItemData> rewards)
    {
        // The first card is shown with all it contains. For the dearer one the first four things
        // are skipped, since they are also in the other card.
        if (FinchReamManager.MissingCard is { } card)
            PWTool.ShowAwardsCard(rewards, Rewards(card.commodity).Skip(card.id == season.Cards[0] ? 0 : Shared));
        else
            PWTool.ShowAwards(rewards);
        SDKMessager.ResourcesChange(isRec: true, isRefreshData: false, "雀行令", rewards);
    }

    // ---- The cards

    void ShowCards(bool show)
    {
        // Opening does nothing when no card is missing, whichever way it was asked for. Closing
        // goes through in any case and fetches the state again.
        if (show && FinchReamManager.MissingCard == null)
            return;
        SetActive(SceneObject, "Panel/BuyPanel", show);
        SetActive(SceneObject, "Panel/ExpProgress", !show);
        SetActive(SceneObject, "Panel/FinchAward", !show);
        if (!show)
            FinchReamManager.Refresh();
    }

    void FillCards()
    {
        SetImage(SceneObject, "Panel/BuyPanel/background", $"season-{season.Quarter}");
        FillCard("SheXiang", "buySheBtn", place: 0, "ItemRoot");
        FillCard("ZunHe", "buyZunBtn", place: 1, "upItemRoot", "downItemRoot");
        // Closes the panel when the last card has been bought while it was open. ShowCards hides
        // it first, so the next redraw finds IsBuying false and doesn't repeat this.
        if (IsBuying && FinchReamManager.MissingCard == null)
            ShowCards(false);
    }

    void FillCard(string name, string button, int place, params string[] rows)
    {
        var panel = SceneObject.Find($"Panel/BuyPanel/{name}")!;
        // A season with fewer cards gives the id 0 here; whenever the lookup finds no goods, the
        // whole panel is hidden.
        var card = DataManager.Instance.GoodsTable.GetValueOrDefault(season.Cards.ElementAtOrDefault(place));
        panel.IsActive = card != null;
        if (card == null)
            return;

        foreach (var (line, row) in rows.Index())
        {
            // With two rows the first takes four things and the second the rest, so seven become 4
            // and 3. A single row takes them all.
            var things = Rewards(card.commodity).Skip(line * Shared).Take(rows.Length > 1 && line == 0 ? Shared : int.MaxValue);
            Rows.Fill(panel.Find(row)!, things, (thing, cell) =>
            {
                ItemKit.SetItemPropData(cell, thing);
                cell.SetText("Info", thing.m_Name);
                cell.SetButtonAction("", () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
            });
        }

        panel.SetText("GetExp/Text", TextLanguage.Choose(
            $"购买后可获得<color=#ffd146>{card.score}</color>经验",
            $"購買後可獲得<color=#ffd146>{card.score}</color>經驗"));
        panel.SetText($"{button}/Text", Price.ToPay(card.dcRmb));
        panel.SetOpen(button, !ActivityKit.IsBought(card.id));
        panel.OnPress(button, () =>
        {
            // Asked again at the press, because the card may have been bought since the button was
            // drawn.
            if (ActivityKit.IsBought(card.id))
                PWTool.ShowMinTips("已購買", canRepeat: true);
            else
                Cashier.Order(card.id);
        });
    }

    /// <summary>
    /// Entries that couldn't be translated come back as null and are dropped, so the list can be
    /// shorter than the text suggests, or empty.
    /// </summary>
    static List<GameItemData> Rewards(string json) => [.. ItemKit.TranslateItemsData(json).OfType<GameItemData>()];
}
