using Game.Data;

namespace Game.Hall;

/// <summary>What the two windows about skill cards have in common: cells to choose from on the left, one card on the right.</summary>
public abstract class SkillCardWindow : PopWindowBase
{
    const int CellsInView = 28;

    public override bool NeedEffectBG => false;

    /// <summary>Whether the best come first.</summary>
    protected bool IsUp => SceneObject.Find("Panel/Order/Up")!.IsActive;

    protected UIScrollControl List => SceneObject.Find<UIScrollControl>("Panel/ScrollView")!;

    protected override void Created()
    {
        base.Created();
        SkillCardManager.Listen(this, OnSkillDataEvent);
        RegistButtonAction("Panel/Apply", OnClickApply);
        RegistButtonAction("Panel/Order", SetOrder);
    }

    protected abstract void OnSkillDataEvent(DataEvent change, object? data);

    protected abstract void OnClickApply();

    /// <summary>Draws the cells anew, in the order that is set.</summary>
    protected abstract void RefreshSkillCard();

    void SetOrder()
    {
        var isUp = IsUp;
        SetActive(SceneObject, "Panel/Order/Up", !isUp);
        SetActive(SceneObject, "Panel/Order/Down", isUp);
        RefreshSkillCard();
    }

    protected IEnumerable<T> InOrder<T>(IEnumerable<T> cheapestFirst) => IsUp ? cheapestFirst.Reverse() : cheapestFirst;

    /// <summary>Fills the cells; free places follow where there are few.</summary>
    protected void ShowCells(int count, Func<int, GameItemData> itemAt, Func<int, bool> isSelected, Action<int> onClick) =>
        List.Open(Math.Max(count, CellsInView), (index, cell) =>
        {
            SetActive(cell, "Item", index < count);
            SetActive(cell, "Select", index < count && isSelected(index));
            if (index >= count)
                return;
            ItemKit.SetItemPropData(cell.Find("Item")!, itemAt(index), showItemEffect: false);
            RegistButtonAction(cell, "Item", () => onClick(index));
        }, isInit: false);

    /// <summary>Without anything to choose, the button leads to the machines that have it.</summary>
    protected void ShowApply(bool isEmpty, string words)
    {
        SetActive(SceneObject, "Panel/Tips", isEmpty);
        SetText("Panel/Apply/Text", isEmpty ? "獲取" : words);
    }

    protected void ShowCard(SkillMessage.MsgSkillCard card, SkillCardData row)
    {
        var panel = SceneObject.Find("Panel/RoleSkill")!;
        var skill = DataManager.Instance.SkillTable[row.skillId];
        panel.IsActive = true;
        ItemKit.SetItemPropData(panel.Find("Item")!, ItemOf(card)!);
        RoleKit.ShowQuality(panel, "Quality", row.quality);
        SetText(panel, "Name", skill.name);
        SetPlainText(panel, "Intro", skill.explain);
    }

    protected static GameItemData? ItemOf(SkillMessage.MsgSkillCard card) =>
        ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card.TemplateId, 0, card.Lv, 0);

    protected void OpenMachines()
    {
        ViewSummon.Open(ViewSummon.SummonType.JiNengNiuDan);
        Close();
    }
}
