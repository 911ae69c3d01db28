/*
 * Lets the player choose cards and things to feed to one skill card, previews the result and sends
 * the upgrade. Refresh looks the card up anew, collects what can be fed, draws the cells and then
 * the preview. Clicks on single cells or on whole qualities change m_SelectList, from which Grown
 * works out level and experience through CardGrowth. Apply checks the choice, asks for
 * confirmation where good material is included, and ends in Feed, which sends the request and
 * closes the window.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Feeds a skill card with others and with tea, and shows beforehand what that brings.</summary>
public sealed class ViewRoleSkillExp : SkillCardWindow
{
    const int BestQuality = 6, GoodQuality = 4;

    /// <summary>
    /// All that can be fed, the part of it that is shown in its order, and what is chosen. The
    /// entries are records and compare by value, so a choice is found again after the lists are
    /// rebuilt.
    /// </summary>
    readonly List<CardFood> m_SkillCardData = [], m_ActiveList = [], m_SelectList = [];
    /// <summary>
    /// An empty set means that no filter is set and all food is shown.
    /// </summary>
    readonly HashSet<int> m_SelectQualityIds = [];
    readonly CardGrowth growth = new(
        DataManager.Instance.SkillCardUpLvTable.Values.SelectMany(levels => levels.Values),
        DataManager.Instance.SkillCardExpTable.Values);

    int mCardType, mRoleId;
    long mSkillCardId;
    SkillMessage.MsgSkillCard? mMsgSkillCard;
    SkillCardData? mSkillCard;

    /// <summary>What the card will be when it has eaten all that is chosen.</summary>
    (int Level, long Experience) Grown =>
        growth.Grow(mSkillCard!.quality, mMsgSkillCard!.Lv, mMsgSkillCard.Exp, m_SelectList.Sum(food => food.Worth));

    int TopLevel => growth.TopLevel(mSkillCard!.quality);

    /// <summary>
    /// Must run before Started, whose Refresh looks for the card by this id.
    /// </summary>
    public void Set(int cardType, int roleId, long skillCardId)
    {
        mCardType = cardType;
        mRoleId = roleId;
        mSkillCardId = skillCardId;
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("QualityBtn", () => ShowQualities(true));
        RegistButtonAction("QualityList", () => ShowQualities(false));
        for (var quality = 1; quality <= BestQuality; quality++)
        {
            // The loop has one variable for all its rounds; without this copy each toggle would
            // report 7 after the loop.
            var chosen = quality;
            SetText($"QualityList/Panel/{quality}/Label", Tool.Quality2String(quality));
            RegistToggleAction($"QualityList/Panel/{quality}", isOn => OnClickQualityButton(chosen, isOn));
        }
        Refresh();
    }

    protected override void OnSkillDataEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnSkillCardUp)
            Refresh();
    }

    void Refresh()
    {
        // Read again each time, since an upgrade changes the card's level and with it the table
        // row.
        mMsgSkillCard = SkillCardManager.GetSkilCard(mSkillCardId);
        mSkillCard = mMsgSkillCard == null ? null : SkillCardManager.RowOf(mMsgSkillCard);
        SetActive(SceneObject, "Panel/RoleSkill", mSkillCard != null);
        // The steps below take the card and its row as given, so they are left out without them.
        if (mSkillCard == null)
            return;
        ShowCard(mMsgSkillCard!, mSkillCard);
        // Has to come before the two steps below: it drops choices that are gone, and both the
        // marks and the sum depend on those.
        CollectFood();
        RefreshSkillCard();
        RefreshTargetExp();
    }

    void CollectFood()
    {
        m_SkillCardData.Clear();
        // Each piece of a thing becomes an entry of its own, so that it can be chosen singly: 3
        // pieces of one item give Piece 0, 1 and 2. The card being fed and cards that roles carry
        // are left out.
        m_SkillCardData.AddRange(
        [
            .. SkillCardManager.GetFreeCards()
                .Where(card => card.Id != mSkillCardId)
                .Select(card => (Card: card, SkillCardManager.RowOf(card)!.quality))
                .Select(food => new CardFood(food.Card.Id, 0, 0, food.quality, growth.WorthOf(food.quality, food.Card.Lv))),
            .. DataManager.Instance.ItemTable.Values.Where(item => ItemManager.GetItemNumber(item.id) > 0 && CardGrowth.WorthOf(item) > 0)
                .SelectMany(item => Enumerable.Range(0, ItemManager.GetItemNumber(item.id))
                    .Select(piece => new CardFood(0, item.id, piece, item.quality, CardGrowth.WorthOf(item)))),
        ]);
        // If pieces 0 and 2 were chosen and only two are left, piece 2 no longer exists and is
        // dropped, while piece 0 stays.
        m_SelectList.RemoveAll(food => !m_SkillCardData.Contains(food));
    }

    protected override void RefreshSkillCard()
    {
        m_ActiveList.Clear();
        // The sort keeps the order within a quality, so cards stand before things there, and after
        // them when InOrder turns the list round.
        m_ActiveList.AddRange(InOrder(m_SkillCardData
            .Where(food => m_SelectQualityIds.Count == 0 || m_SelectQualityIds.Contains(food.Quality))
            .OrderBy(food => food.Quality)));
        ShowCells(m_ActiveList.Count, index => m_ActiveList[index].Item, index => m_SelectList.Contains(m_ActiveList[index]), OnClickFood);
        // Asks for all food and not for the filtered part: a filter that leaves nothing to show
        // doesn't turn the button into the way to the machines.
        ShowApply(isEmpty: m_SkillCardData.Count == 0, "升級");
    }

    void OnClickFood(int index)
    {
        var food = m_ActiveList[index];
        // A chosen entry is taken out, which is possible at the top level too; only adding is
        // limited.
        if (!m_SelectList.Remove(food))
        {
            // Counts what is chosen so far, without the new piece. At a top level of 10, one more
            // piece may be added while the preview shows 9, even if it brings more than is needed.
            if (Grown.Level >= TopLevel)
            {
                PWTool.ShowMinTips("已達到技能卡最大等級", canRepeat: true);
                return;
            }
            m_SelectList.Add(food);
        }
        List.RefreshIndex(index);
        RefreshTargetExp();
    }

    // ---- Whole qualities at once

    void ShowQualities(bool isShown) => SetActive(SceneObject, "QualityList", isShown);

    /// <summary>Shows only the chosen qualities, and chooses all that there is of them.</summary>
    void OnClickQualityButton(int quality, bool isOn)
    {
        Globle.AudioManager.PlaySound("Menu");
        if (isOn)
            m_SelectQualityIds.Add(quality);
        else
            m_SelectQualityIds.Remove(quality);
        // A toggle replaces the whole choice, including what was picked by hand. When the last
        // quality is switched off, nothing is chosen and the list shows everything again.
        m_SelectList.Clear();
        m_SelectList.AddRange(m_SkillCardData.Where(food => m_SelectQualityIds.Contains(food.Quality)));
        RefreshSkillCard();
        RefreshTargetExp();
    }

    // ---- What it brings

    void RefreshTargetExp()
    {
        var (panel, quality) = (SceneObject.Find("Panel/RoleSkill/Exp")!, mSkillCard!.quality);
        var (level, experience) = Grown;
        var gain = m_SelectList.Sum(food => food.Worth);
        // Held at the top level, where there is no next one: with a top of 10, level 7 asks for
        // the needs of 8, and level 10 for those of 10.
        var needed = growth.NeededFor(quality, Math.Min(level + 1, TopLevel));
        // At the top both numbers are the same, so the bar is full.
        var shown = level < TopLevel ? experience : needed;
        // Goes by the card's present level; a preview that reaches the top doesn't bring up the
        // sign.
        SetActive(SceneObject, "Panel/RoleSkill/MaxLv", mMsgSkillCard!.Lv >= TopLevel);
        SetActive(panel, "ExpValue", mMsgSkillCard.Lv < TopLevel);
        SetPlainText(panel, "ExpValue", TextLanguage.Choose("经验", "經驗") + (gain > 0 ? $"+{gain}" : ""));
        // A card of level 3 that would reach 5 shows ↑2.
        SetPlainText(panel, "UpgradeTips", level > mMsgSkillCard.Lv ? $"↑{level - mMsgSkillCard.Lv}" : "");
        SetPlainText(panel, "Value", $"{shown}/{needed}");
        // The cast avoids a division of whole numbers: 30 of 120 gives 0.25 and not 0.
        panel.Find<Slider>("ExpSlider")!.Value = (float)shown / needed;
        ShowSkillAt(level);
    }

    void ShowSkillAt(int level)
    {
        var skill = DataManager.Instance.SkillTable[mSkillCard!.skillId];
        // A card may have fewer levels than its quality.
        var grown = DataManager.Instance.SkillCardTable[mMsgSkillCard!.TemplateId].GetValueOrDefault(level);
        // The rise is in hundredths of a percent: from 1000 to 1250 makes 250, shown as 2.5%.
        // Without a row or skill for the level it is 0, and only the plain text appears.
        var rise = DataManager.Instance.SkillTable.TryGetValue(grown?.skillId ?? 0, out var better) ? better.vul - skill.vul : 0;
        SetText("Panel/RoleSkill/Intro", rise > 0 ? $"{skill.explain}<color=green>↑{rise / 100m:0.##}%</color>" : skill.explain);
    }

    // ---- Feeding

    protected override void OnClickApply()
    {
        // Looks at all food, as ShowApply does, so that the click does what the button's label
        // says.
        if (m_SkillCardData.Count == 0)
        {
            OpenMachines();
        }
        else if (mMsgSkillCard!.Lv >= TopLevel)
        {
            PWTool.ShowMinTips("技能卡已滿級", canRepeat: true);
        }
        else if (m_SelectList.Count == 0)
        {
            PWTool.ShowMinTips("請至少選擇一張技能卡做升級材料", canRepeat: true);
        }
        else if (m_SelectList.FindAll(food => food.Quality >= GoodQuality) is { Count: > 0 } good)
        {
            // A single card among the good material is enough for the warning about cards;
            // otherwise the one about materials is shown. Feed runs only from the confirming
            // button.
            var warning = good.Exists(food => food.CardId != 0)
                ? "您選中的技能卡裏包含高品質技能卡，是否確定進行升級？"
                : "您選中的材料品質很高，是否確定進行升級？";
            PWTool.ShowTips(warning, Alignment.MiddleCenter, canClickBack: true, hideClose: false,
                new BtnInfo { tagStr = "取消", btColorStr = PWTool.Btn_Red },
                new BtnInfo { tagStr = "確定", btColorStr = PWTool.Btn_Lv, func = Feed });
        }
        else
        {
            Feed();
        }
    }

    void Feed()
    {
        // Cards go by their own id, things by item id once for each chosen piece: 3 pieces of item
        // 12 are sent as 12, 12, 12.
        Pending.Send<SkillMessage.UpgradeSkillCardResp_2004>(new SkillMessage.UpgradeSkillCardReq_2004
        {
            RoleId = mRoleId,
            GroovesType = mCardType,
            SkillCardId = mSkillCardId,
            RemoveSkillCardId = { m_SelectList.Where(food => food.CardId != 0).Select(food => food.CardId) },
            RemoveItemId = { m_SelectList.Where(food => food.CardId == 0).Select(food => food.ItemId) },
        });
        Globle.AudioManager.PlaySound("Skill_Up");
        // The window doesn't wait for the answer; SkillCardManager receives it and changes the
        // stored cards.
        Close();
    }
}
