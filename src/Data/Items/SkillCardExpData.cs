namespace Game.Data;

/// <summary>What a card of one quality is worth when another one takes it in.</summary>
public sealed class SkillCardExpData
{
    [Key] public int quality;
    public long exp;
}
