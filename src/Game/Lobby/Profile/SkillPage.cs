/*
 * Fills a page from one role record: the role's portrait and facts on one side, one item per skill
 * groove on the other. Show looks the role up in the table and hands the parts to ShowRole and
 * ShowCard. Nothing is kept between calls, so each call must set or hide whatever an earlier one
 * left behind.
 */
namespace Game.Hall;

/// <summary>Shows the companion at a player's side, and the skill cards that it carries.</summary>
public static class SkillPage
{
    public static void Show(SceneObject page, PlayerMessage.MsgRole? role)
    {
        // No role is looked up as id 0; where the table has no such row, RoleInfo is hidden and
        // the grooves are an empty list.
        var row = DataManager.Instance.RoleTable.GetValueOrDefault(role?.Id ?? 0);
        page.SetActive("RoleInfo", row != null);
        if (row != null)
            ShowRole(page.Find("RoleInfo")!, role!, row);
        Rows.Fill(page.Find("SkillInfo")!, role?.MsgSkillCardGrooves ?? [], (groove, item) =>
        {
            var card = groove.Skill == null ? null : SkillIcon.Show(item.Find("Frame/Skill")!, groove.Skill.TemplateId, groove.Skill.Lv);
            // An empty groove keeps its item but loses its frame, as does a skill for which
            // SkillIcon gives no card.
            item.SetActive("Frame", card != null);
            if (card != null)
                ShowCard(item, card);
        });
    }

    static void ShowRole(SceneObject info, PlayerMessage.MsgRole role, Data.RoleData row)
    {
        info.SetPlainText("RoleName/Name", string.Join('\n', row.name.AsEnumerable()));
        info.SetFigure("Mask/Icon", role.Id, "lobby_");
        info.SetImage("Ground", $"q_bg_{row.quality}");
        info.SetImage("Quality", $"q_normal_{row.quality}");
        StarRow.Show(info.Find("Stars")!, Tool.GetRoleStar(role.Star, row.quality));
        info.SetText("RonyuBG/RonyuValue", RoleKit.HonourOf(role.Id, role.Star).ToString());
    }

    static void ShowCard(SceneObject item, GameItemData card)
    {
        var quality = Tool.Quality2String(card.m_Quality);
        item.SetText("Frame/Words/SkillName", card.m_Name);
        item.SetText("Frame/SkillDescribe", card.m_Desc);
        item.SetImage("Frame/Words/PinZhiDiBG", $"quality_{quality}");
        item.SetText("Frame/Words/PinZhiDiBG/Value", quality);
        item.SetButtonAction("", () => ViewItemData.ShowPropDetail(card, isShowUse: false));
    }
}
