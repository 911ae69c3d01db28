namespace Game.Data;

/// <summary>The experience that completes a level of the cards of one quality.</summary>
public sealed class SkillCardUpLvData
{
    [Key] public int quality;
    [Key] public int lv;
    public long exp;
}
