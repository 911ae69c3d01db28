namespace Game.Data;

/// <summary>The two kinds of skill cards. Companions have slots for each.</summary>
public static class SkillCardType
{
    public const int Tool = 1, Function = 2;
}
