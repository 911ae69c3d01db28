using System.Numerics;

namespace Game.Fight;

/// <summary>A pet uses its skill: a card with both comes out of its owner's seat.</summary>
public static class ViewPetSkillEffect
{
    const float FlightTime = .1f, LifeTime = 5.5f;

    /// <param name="oriPos">Where the card comes from, and where it stays.</param>
    public static void TriggerEffect(int pet, int skill, Vector3 oriPos, Vector3 targetPos)
    {
        if (!DataManager.Instance.PetTable.TryGetValue(pet, out var kind)
            || !DataManager.Instance.SkillTable.TryGetValue(skill, out var used)
            || AssetManage.Instance.LoadSceneObject("PetSkillEffect", UIRoot.Instance.LV3) is not { } effect)
        {
            return;
        }
        ((RectTransform)effect.Transform).Fill();
        Globle.AudioManager.PlaySound("Skill");
        effect.SetImage("Panel/Card", $"call-{kind.quality}");
        effect.SetImage("Panel/Pet/Icon", $"{kind.icon}_big");
        effect.SetText("Panel/Name/Name", used.name);
        effect.Find<Animator>("Panel/Effect")!.Play($"start_{kind.quality}");
        var panel = effect.Find("Panel")!.Transform;
        panel.Position = oriPos;
        panel.MoveTo(targetPos, FlightTime);
        UpdateTimer.Create(effect, LifeTime, effect.Destroy);
    }
}
