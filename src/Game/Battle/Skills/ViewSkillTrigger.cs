/*
 * Takes the player's own line from the stored result and sets its skills side by side, one a
 * second, then closes. Without a result or an own line it closes after 1.5 seconds with nothing
 * shown.
 */
using System.Collections;

namespace Game.Fight;

/// <summary>Shows one after the other what the player's skills have done in the game just settled.</summary>
public sealed class ViewSkillTrigger : IL_UIBase
{
    const float Width = 150, Pause = 1, ClosingTime = .5f;

    public Action? onDestroy { get; set; }

    public override bool NeedEffectBG => false;

    protected override void Started()
    {
        AtEnd(() => onDestroy?.Invoke());
        // TableFollower stores the result before it raises OnResult, so it is there for whatever
        // opens this window on that event.
        var result = LocalPlayerData.Get(LocalPlayerData.Result) as PlayerBroadMessage.PaiJuJieSuanResp_10;
        var own = result?.XiaoJieSuanPlayerInfo.FirstOrDefault(line => line.MsgPlayerInfo.PlayerId == LocalPlayerData.id);
        StartILRoutine(ShowSkills([.. own?.SkillId ?? []]));
    }

    IEnumerator ShowSkills(IReadOnlyList<int> skills)
    {
        var pattern = SceneObject.Find("Skill/Item")!;
        foreach (var (index, id) in skills.Where(DataManager.Instance.SkillTable.ContainsKey).Index())
        {
            yield return Wait.Seconds(Pause);
            var cell = pattern.Clone(pattern.Transform.Parent!);
            var skill = DataManager.Instance.SkillTable[id];
            // Centres the row around 0: three skills, all known to the table, stand at -150, 0 and
            // 150.
            cell.Transform.LocalPosition = new(Width * index - Width / 2 * skills.Count + Width / 2, 0, 0);
            SetImage(cell, "Icon", skill.nameJ);
            SetText(cell, "Name", skill.name);
            cell.IsActive = true;
            cell.Transform.LocalScale = new(1.5f);
            cell.Transform.ScaleTo(.8f, .5f).Then(cell.Transform.ScaleTo(1, .27f));
        }
        yield return Wait.Seconds(Pause + ClosingTime);
        Close();
    }
}
