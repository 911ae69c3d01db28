/*
 * Lists the unworn skill cards of one kind and mounts the chosen one on a role. Set has to give
 * the kind and the role before Started draws the list. A click stores the card's id and shows its
 * details, and Apply checks the choice and sends the request. The window doesn't close on sending
 * but in OnSkillDataEvent, once the manager tells that the card is in use.
 */
namespace Game.Hall;

/// <summary>Chooses a skill card for a free slot of a companion.</summary>
public sealed class ViewRoleSkillChoose : SkillCardWindow
{
    readonly List<SkillMessage.MsgSkillCard> m_ActiveList = [];
    int mCardType, mRoleId;
    /// <summary>
    /// Kept as an id and not as a place in the list, so the choice survives a change of order.
    /// </summary>
    long m_SelectId;

    /// <param name="cardType">A <see cref="Data.SkillCardType"/>.</param>
    public void Set(int cardType, int roleId)
    {
        (mCardType, mRoleId) = (cardType, roleId);
        RoleKit.ShowKind(SceneObject, "Kind", cardType);
    }

    protected override void Started()
    {
        base.Started();
        // Stays hidden until a click on a card, when ShowCard turns it on.
        SetActive(SceneObject, "Panel/RoleSkill", false);
        RefreshSkillCard();
    }

    /// <summary>
    /// The window ends when the role carries the card.
    /// If the answer was lost with the line, the lists tell that come with the next one.
    /// </summary>
    protected override void OnSkillDataEvent(DataEvent change, object? data)
    {
        // The second condition looks at the role itself, so that any event of the manager can
        // close the window once the chosen card is in a slot.
        if (change == DataEvent.OnSkiilCardUse
            || RoleManager.GetRole(mRoleId)?.MsgSkillCardGrooves.Any(slot => slot.SkillCardId == m_SelectId) == true)
        {
            Close();
        }
    }

    protected override void RefreshSkillCard()
    {
        m_ActiveList.Clear();
        // Sorted from the lowest quality and, within it, the lowest level; InOrder turns the whole
        // row round when the best come first.
        m_ActiveList.AddRange(InOrder(SkillCardManager.GetFreeCards().Where(card => SkillCardManager.RowOf(card)!.type == mCardType)
            .OrderBy(card => SkillCardManager.RowOf(card)!.quality).ThenBy(card => card.Lv)));
        ShowCells(m_ActiveList.Count, index => ItemOf(m_ActiveList[index])!,
            index => m_ActiveList[index].Id == m_SelectId, OnClickSkillCard);
        ShowApply(isEmpty: m_ActiveList.Count == 0, "確定");
    }

    void OnClickSkillCard(int index)
    {
        var before = m_ActiveList.FindIndex(card => card.Id == m_SelectId);
        // Changed before the two cells are redrawn, because they compare with it: the old one
        // loses its mark and the new one gets it.
        m_SelectId = m_ActiveList[index].Id;
        List.RefreshIndex(before);
        List.RefreshIndex(index);
        ShowCard(m_ActiveList[index], SkillCardManager.RowOf(m_ActiveList[index])!);
    }

    protected override void OnClickApply()
    {
        // An empty list comes first, since the button then bears another label and leads to the
        // machines.
        if (m_ActiveList.Count == 0)
        {
            OpenMachines();
        }
        else if (m_ActiveList.Find(card => card.Id == m_SelectId) is not { } card)
        {
            PWTool.ShowMinTips("請選擇一張技能卡", canRepeat: true);
        }
        else if (HasSameSkill(card))
        {
            PWTool.ShowMinTips("該角色已存在相同屬性技能卡", canRepeat: true);
        }
        else
        {
            // Sent only for a card that is still in the list and whose family the role doesn't
            // carry yet.
            var request = new SkillMessage.MosaicSkillCardReq_2002 { RoleId = mRoleId, GroovesType = mCardType, SkillCardId = card.Id };
            Pending.Send<SkillMessage.MosaicSkillCardResp_2002>(request, SceneObject.Find<Button>("Panel/Apply"));
        }
    }

    /// <summary>A companion carries one card of a family.</summary>
    bool HasSameSkill(SkillMessage.MsgSkillCard chosen) => RoleManager.GetRole(mRoleId)!.MsgSkillCardGrooves
        .Select(slot => SkillCardManager.GetSkilCard(slot.SkillCardId)).OfType<SkillMessage.MsgSkillCard>()
        .Any(worn => worn.TemplateId == chosen.TemplateId || FamilyOf(worn) == FamilyOf(chosen));

    /// <summary>
    /// Cards of different templates count as one family if their skills share a groupType, so
    /// HasSameSkill refuses one beside the other.
    /// </summary>
    static int FamilyOf(SkillMessage.MsgSkillCard card) => DataManager.Instance.SkillTable[SkillCardManager.RowOf(card)!.skillId].groupType;
}
