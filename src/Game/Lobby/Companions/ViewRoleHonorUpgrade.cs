/*
 * Shows one level of an honour skill with the needs of the level above it, and asks the server for
 * that level. SetData has to come first, because the other methods work from the level it stores.
 * A press only sends the request; RoleManager records the answer and tells its listeners, and
 * OnRoleEvent then moves the window to the new level and plays the growth. Events from
 * PlayerManager redraw the needs in between.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>A skill on the roads of honour, and what its next level takes.</summary>
public sealed class ViewRoleHonorUpgrade : PopWindowBase
{
    const string Skill = "Panel/HonorSkill", Condition = "Panel/Condition";
    const float TimeToRead = 1.5f, FadeTime = .5f;

    /// <summary>
    /// Null until SetData; Levels, Next and the drawing are derived from it.
    /// </summary>
    RoleHonorData roleHonorData = null!;

    public override bool NeedEffectBG => false;

    Table<RoleHonorData> Levels => DataManager.Instance.RoleHonorTable[roleHonorData.honor];

    /// <summary>
    /// Null at the top level, which hides the needs and the button.
    /// </summary>
    RoleHonorData? Next => Levels.GetValueOrDefault(roleHonorData.level + 1);

    /// <param name="honor">The road.</param>
    public void SetData(int honor, int lv)
    {
        roleHonorData = DataManager.Instance.RoleHonorTable[honor][lv];
        // Clears the growth left from an earlier rise. OnRoleEvent therefore plays the effect
        // after SetData, or it would be hidden at once.
        SetActive(SceneObject, $"{Skill}/Intro/UpEffect", false);
        RefreshUI();
    }

    protected override void Created()
    {
        base.Created();
        RoleManager.Listen(this, OnRoleEvent);
        // What the player can pay may have changed, so the red values and the button are worked
        // out again.
        PlayerManager.Listen(this, (_, _) => RefreshUI());
        RegistButtonAction("Panel/FuncBtn", OnClickUpGrade);
    }

    /// <summary>The record also comes anew after a lost line; only a level more is worth a word.</summary>
    void OnRoleEvent(DataEvent change, object? data)
    {
        // The old level is kept here because SetData replaces the field, and the growth is the
        // difference between the two.
        var (before, level) = (roleHonorData, HonourRoads.LevelOf(roleHonorData.honor));
        if (change != DataEvent.OnUnlockRoleHonor || level <= before.level)
            return;
        PWTool.ShowMinTips("升級成功", canRepeat: true);
        SetData(before.honor, level);
        PlayUpEffect(SkillOf(roleHonorData).vul - SkillOf(before).vul);
    }

    /// <summary>
    /// A level whose skill isn't in the table gets an empty one, so drawing and subtracting need no
    /// null check.
    /// </summary>
    static SkillData SkillOf(RoleHonorData level) => DataManager.Instance.SkillTable.GetValueOrDefault(level.skillId) ?? new();

    void RefreshUI()
    {
        RoleKit.ShowSkill(SceneObject.Find(Skill)!, SkillOf(roleHonorData), quality: 3);
        SetPlainText($"{Skill}/Frame/Lv", $"LV{roleHonorData.level}");
        SetActive(SceneObject, $"{Condition}/Full", Next == null);
        SetActive(SceneObject, $"{Condition}/Tips", Next != null);
        SetActive(SceneObject, $"{Condition}/Other", Next != null);
        SetActive(SceneObject, "Panel/FuncBtn", Next != null);
        // At the top the needs below are hidden already, so their old texts can stay.
        if (Next is not { } next)
            return;
        SetPlainText($"{Condition}/Tips", string.Format(Tool.GetFont("LV{0}的升级条件"), next.level));
        var hasHonour = HonourRoads.Sum >= next.honorCondition;
        ShowNeed("Honor", next.honorCondition.ToString(), hasHonour);
        SetActive(SceneObject, $"{Condition}/Other/Money", next.money != 0);
        ShowNeed("Money", next.money.ToString("N0"), Purse.CanPay(next.money));
        DrawButtons.ShowPrice(SceneObject.Find("Panel/FuncBtn")!, Purse.InGold(next.money));
        ShowItem(next);
        // The same three conditions as in OnClickUpGrade; a change to one belongs in both.
        SceneObject.SetOpen("Panel/FuncBtn", hasHonour && Purse.CanPay(next.money) && HonourRoads.HasThingsFor(next));
    }

    void ShowNeed(string name, string value, bool isMet) =>
        SetText($"{Condition}/Other/{name}/Value", isMet ? value : $"<color=red>{value}</color>");

    void ShowItem(RoleHonorData next)
    {
        // An itemId of 0 means that the level takes no item, and the item's row is hidden.
        var item = next.itemId == 0 ? null : ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, next.itemId, 0, 0, 0);
        SetActive(SceneObject, $"{Condition}/Other/Item", item != null);
        if (item == null)
            return;
        var held = ItemManager.GetItemNumber(next.itemId);
        var cell = SceneObject.Find($"{Condition}/Other/Item/Cell")!;
        ItemKit.SetItemPropData(cell, item, showItemEffect: false);
        SetButtonAction(cell, "", () => ViewItemData.ShowPropDetail(item, isShowUse: false));
        SetText($"{Condition}/Other/Item/Lable", item.m_Name);
        ShowNeed("Item", $"{held} / {next.itemNum}", held >= next.itemNum);
    }

    void OnClickUpGrade()
    {
        if (Next is not { } next)
            return;
        // The needs are tested in turn, so the player is told only of the first that isn't met:
        // honour, then money, then materials.
        if (HonourRoads.Sum < next.honorCondition)
        {
            PWTool.ShowMinTips("榮譽值不足", canRepeat: true);
        }
        else if (!Purse.CanPay(next.money))
        {
            PWTool.ShowTips("金幣不足");
        }
        else if (!HonourRoads.HasThingsFor(next))
        {
            PWTool.ShowMinTips("升級材料不足", canRepeat: true);
        }
        else
        {
            // Asks for the next level, not the current one. IsCostJewel tells the server what
            // Purse has decided about paying this sum with jewels.
            var request = new PlayerMessage.UnlockRoleHonorReq_1110
            {
                Honor = next.honor,
                Level = next.level,
                IsCostJewel = Purse.TakesJewelsFor(next.money),
            };
            // The shown level stays as it is until the answer has come through RoleManager.
            Pending.Send<PlayerMessage.UnlockRoleHonorResp_1110>(request, SceneObject.Find<Button>("Panel/FuncBtn"));
            SDKMessager.ResourcesChange(false, false, "秘書",
            [
                ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_MONEY, -1, next.money, 0, 0),
                next.itemId == 0 ? null : ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, next.itemId, next.itemNum, 0, 0),
            ]);
        }
    }

    /// <summary>Shows behind the words by how much the skill has grown.</summary>
    /// <param name="growth">In hundredths of a percent.</param>
    void PlayUpEffect(int growth)
    {
        var (words, effect) = (SceneObject.Find<Text>($"{Skill}/Intro")!, SceneObject.Find<Text>($"{Skill}/Intro/UpEffect")!);
        // Dividing by a decimal keeps the fraction: a growth of 125 reads ↑1.25%, and 50 reads
        // ↑0.5%.
        SetPlainText(effect.SceneObject, "", $"↑{growth / 100m:0.##}%");
        effect.SceneObject.IsActive = true;
        // A rise soon after another would otherwise be faded out by the tweens still running; the
        // alpha is set back because the last run ended at 0.
        effect.SceneObject.StopTweens();
        effect.Color = effect.Color.WithAlpha(1);
        // Puts the first character of the effect where the intro's last one ends. The effect's own
        // caret offset is taken off, since its text needn't begin at its origin.
        effect.Transform.LocalPosition = new(words.Layout.CaretAt(words.PlainContent.Length) - effect.Layout.CaretAt(0), 0);
        effect.Transform.LocalScale = new(0);
        // Grows from nothing to 1.3 in .3 seconds, settles at 1 in .2, stays readable for
        // TimeToRead and then fades.
        effect.Transform.ScaleTo(1.3f, .3f).Then(effect.Transform.ScaleTo(1, .2f)).Then(effect.FadeTo(0, FadeTime).After(TimeToRead));
    }
}
