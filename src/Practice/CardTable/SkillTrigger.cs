namespace Practice.CardTable;

/// <summary>What a skill waits for, by the numbers of the tables.</summary>
public enum SkillTrigger
{
    Always,
    Chance,
    /// <summary>The winner's last group has just so many cards.</summary>
    SizeOfLastGroup,
    /// <summary>Somebody else still holds so many cards, or more.</summary>
    FullHandElsewhere,
    /// <summary>At least the second win in a row.</summary>
    WinsInARow,
    WildCardInLastGroup,
}
