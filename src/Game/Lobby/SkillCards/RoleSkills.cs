/*
 * Draws a companion's own skill and the slots for its skill cards. Show puts the slots in order
 * and hands each to ShowSlot, which draws either a free place with its add button or, through
 * ShowCard, the mounted card with its level and buttons. The buttons open the windows for choosing
 * and feeding, or send the request to take the card off. The levels seen are kept between calls of
 * Show on the same object, which is how a risen card is noticed.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The right side of a companion's page: the own skill, and below it the slots for skill cards.</summary>
/// <param name="onClick">Makes an action the only thing that a click on a button does.</param>
public sealed class RoleSkills(SceneObject panel, Action<SceneObject, string, Action> onClick)
{
    const float TimeOfPraise = 2;

    /// <summary>The cards' levels as last seen; a higher one is praised.</summary>
    readonly Dictionary<long, int> levels = [];

    readonly SceneObject slotRows = panel.Find("SkillScrollView/Viewport/Content")!;

    public void Show(RoleData role)
    {
        var star = RoleKit.StarOf(role.id);
        // A role without skills at this star falls back to id 0; where the table has no such
        // skill, the panel is hidden.
        var skill = DataManager.Instance.SkillTable.GetValueOrDefault(RoleKit.SkillsOf(role.id, star)?.skillId ?? 0);
        panel.SetActive("RoleFixedSkill", skill != null);
        if (skill != null)
            RoleKit.ShowSkill(panel.Find("RoleFixedSkill")!, skill, role.quality);
        RoleKit.ShowQuality(panel, "RoleFixedSkill/Quality", role.quality);
        panel.SetActive("InValid", !RoleManager.IsHasRoleLongTime(role.id));

        // The slots of somebody whose trial is over are empty: the cards go back by themselves.
        var cards = RoleManager.IsRoleValid(role.id) ? RoleManager.GetRole(role.id)!.MsgSkillCardGrooves.ToList() : [];
        // Zeros stand for free slots and are cut to the number of slots: with 2 slots and card 71
        // mounted, 71, 0, 0 becomes 71, 0. Tool slots come before function slots.
        var slots = new[] { SkillCardType.Tool, SkillCardType.Function }.SelectMany(type => cards
            .Where(slot => slot.Type == type).Select(slot => slot.SkillCardId)
            .Concat(Enumerable.Repeat(0L, role.SlotsOf(star, type))).Take(role.SlotsOf(star, type))
            .Select(card => (Type: type, Card: card)));
        Rows.Fill(slotRows, slots, (slot, row) =>
            ShowSlot(row, role, slot.Type, slot.Card == 0 ? null : SkillCardManager.GetSkilCard(slot.Card)));
    }

    void ShowSlot(SceneObject row, RoleData role, int type, SkillMessage.MsgSkillCard? card)
    {
        var isUsable = RoleManager.IsRoleValid(role.id);
        // A card without a table row for its level is drawn like a free slot.
        var data = card == null ? null : SkillCardManager.RowOf(card);
        RoleKit.ShowKind(row, "UnLoaded/FuncIcon", type);
        row.SetActive("UnLoaded", data == null);
        row.SetActive("Loaded", data != null);
        row.SetActive("UnLoaded/Add/Icon", !isUsable);
        row.SetActive("UnLoaded/Add/plus", isUsable);
        row.SetOpen("UnLoaded/Add", isUsable);
        row.Find<CanvasGroup>("UnLoaded")!.Alpha = isUsable ? 1 : .5f;
        onClick(row, "UnLoaded/Add", () => OnClickAdd(role, type));
        if (data != null)
            ShowCard(row.Find("Loaded")!, role, type, card!, data);
    }

    static void OnClickAdd(RoleData role, int type)
    {
        // Asked again at the click, since the role may have lapsed after the row was drawn.
        if (RoleManager.IsRoleValid(role.id))
            ScreenManager.Instance.CreateMenu<ViewRoleSkillChoose>(UIPath.UI_RoleSkillChoose)?.Set(type, role.id);
        else
            PWTool.ShowTips("你尚未擁有該角色");
    }

    void ShowCard(SceneObject row, RoleData role, int type, SkillMessage.MsgSkillCard card, SkillCardData data)
    {
        // The row of the next level holds the experience that fills the bar.
        var next = DataManager.Instance.SkillCardUpLvTable.GetValueOrDefault(data.quality)?.GetValueOrDefault(card.Lv + 1);
        // The quality may have more levels than this card: with 5 rows for the template, Lv 5 is
        // the top even if the quality has a row for 6. The check for null also lets the bar below
        // use next.
        var isTop = next == null || card.Lv >= DataManager.Instance.SkillCardTable[card.TemplateId].Count;
        RoleKit.ShowSkill(row, DataManager.Instance.SkillTable[data.skillId], data.quality);
        row.SetPlainText("Frame/Lv", $"Lv{card.Lv}");
        RoleKit.ShowKind(row, "Kind", type);
        row.SetActive("UpLvStatus/TopLv", isTop);
        row.SetActive("UpLvStatus/ExpValue", !isTop);
        row.SetActive("UpLvBtn", !isTop);
        if (!isTop)
            row.Find<Slider>("UpLvStatus/ExpValue")!.Value = (float)card.Exp / next!.exp;

        onClick(row, "UpLvBtn", () =>
            ScreenManager.Instance.CreateMenu<ViewRoleSkillExp>(UIPath.UI_RoleSkillExp)?.Set(type, role.id, card.Id));
        onClick(row, "UnLoadBtn", () =>
        {
            // Nothing is redrawn here; the answer goes to SkillCardManager, which updates the role
            // and then tells its listeners.
            var request = new SkillMessage.DisboardSkillCardReq_2003 { RoleId = role.id, GroovesType = type, SkillCardId = card.Id };
            Pending.Send<SkillMessage.DisboardSkillCardResp_2003>(request, row.Find<Button>("UnLoadBtn"));
        });

        // A card seen for the first time isn't praised. If it was last seen at 3 and now has 4, it
        // is, and storing 4 below keeps the next Show quiet.
        if (levels.TryGetValue(card.Id, out var before) && before < card.Lv)
            Praise(row.Find(isTop ? "jineng_shengji_manji" : "jineng_shengji_putong")!);
        levels[card.Id] = card.Lv;
    }

    static void Praise(SceneObject effect)
    {
        effect.IsActive = true;
        // Without this, the timer of an earlier praise would end this one too soon: after praises
        // at 0 and 1.5 seconds, the effect would go off at 2 instead of 3.5.
        effect.Transform.CancelTimers();
        effect.Transform.After(TimeOfPraise, () => effect.IsActive = false);
    }
}
