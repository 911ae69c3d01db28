/*
 * Shows the role that the player uses, with level, skill cards and the fragments for its next
 * star. Refresh draws all of it anew when player, roles or skill cards change, and keeps nothing.
 * The id and star come from the player's data; name, slots and steps come from the local table,
 * whose row may be missing.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>角色: whoever sits at the table for the player, with their skill cards.</summary>
public sealed class RoleMenuCard : MenuCard
{
    public override int Module => 32;
    protected override string Screen => UIPath.UI_TrophySystem;

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, RefreshAt);
        RoleManager.Listen(this, RefreshAt);
        SkillCardManager.Listen(this, RefreshAt);
    }

    protected override void Refresh()
    {
        if (LocalPlayerData.player is not { MsgRole: { } own } player)
            return;
        // A newer client may have chosen somebody whom this one doesn't know.
        var role = DataManager.Instance.RoleTable.GetValueOrDefault(own.Id);
        PlayerKit.SetHead(SceneObject.Find("RoleHead")!, PlayerKit.LookOfOwn($"{own.Id}"), own.Id, player.UseHeadBoxId);
        // A role marked create bears the player's own name, others that of the table; an unknown
        // one has none.
        SceneObject.SetPlainText("RoleName", role?.create == true ? player.Name : role?.name ?? "");
        SceneObject.SetPlainText("RoleLv", $"LV{own.Star}");
        var cards = new Queue<long>(RoleManager.GetRole(own.Id)?.MsgSkillCardGrooves.Select(slot => slot.SkillCardId) ?? []);
        // The slots take the card ids from the front of the queue. With three slots and two ids
        // the third stays empty, as does a slot whose card isn't found. A role without a row has
        // no slots.
        Rows.Fill(SceneObject.Find("RoleSkill")!, Enumerable.Range(0, role?.SlotsOf(own.Star, SkillCardType.Function) ?? 0), (_, slot) =>
        {
            var card = cards.TryDequeue(out var id) ? SkillCardManager.GetSkilCard(id) : null;
            slot.SetActive("Skill", card != null);
            if (card != null)
                SkillIcon.Show(slot.Find("Skill")!, card.TemplateId, card.Lv);
        });
        ShowFragments(role);
    }

    void ShowFragments(RoleData? role)
    {
        var step = role == null ? null : RoleKit.NextStep(role);
        SceneObject.SetActive("Fragments", step != null);
        SceneObject.SetActive("FragmentsOf", step != null);
        if (step == null)
            return;
        var held = RoleKit.FragmentsFor(role!);
        // The cast keeps the fraction: 15 of 60 give 0.25.
        SceneObject.Find<Slider>("Fragments")!.Value = (float)held / step.upStarNum;
        SceneObject.SetPlainText("FragmentsOf", $"{Tool.GetFont("升星碎片")} {held} / {step.upStarNum}");
    }
}
