namespace Practice.CardTable;

/// <summary>What a skill does when a game has ended, by the numbers of the tables.</summary>
public enum SkillEffect
{
    MoreGoldWon = 1,
    LessGoldLost = 2,
    MoreExperience = 3,
    MoreJade = 4,
    MoreTrophies = 5,
}
