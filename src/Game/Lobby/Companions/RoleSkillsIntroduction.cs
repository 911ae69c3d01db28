namespace Game.Hall;

/// <summary>Explains what companions can do at the card table.</summary>
public sealed class RoleSkillsIntroduction : PopWindowBase
{
    public override bool NeedEffectBG => false;
}
