using Game.Data;

namespace Practice.CardTable;

/// <summary>A skill that somebody brings to a card table. All of them speak of the end of a game.</summary>
/// <param name="Strength">In ten-thousandths.</param>
/// <param name="Needed">What the trigger asks for: a number of cards, or a chance in ten-thousandths.</param>
/// <param name="IsCard">Skills of cards are shown, one after the other, when they raise the winner's gold.</param>
/// <param name="IsOfPet">Screens let the pet show it.</param>
public sealed record TableSkill(
    int Id, SkillEffect Effect, int Strength, SkillTrigger Trigger = SkillTrigger.Always,
    int Needed = 0, bool IsCard = false, bool IsOfPet = false)
{
    public bool Fires(GameEnd end, Random random) => HasUse(end) && Trigger switch
    {
        SkillTrigger.Always => true,
        SkillTrigger.Chance => random.Next(Share.Whole) < Needed,
        SkillTrigger.SizeOfLastGroup => end.HasWon && end.LastGroup.Count == Needed,
        SkillTrigger.FullHandElsewhere => end.FullestHand >= Needed,
        SkillTrigger.WinsInARow => end.HasWon && end.WinsBefore > 0,
        SkillTrigger.WildCardInLastGroup => end.HasWon && end.LastGroup.Overlaps(end.WildCards),
        _ => false,
    };

    bool HasUse(GameEnd end) => Effect switch
    {
        // What partners win is raised once, by the one who has laid the last cards, and then shared.
        SkillEffect.MoreGoldWon => end.HasWon,
        SkillEffect.MoreTrophies => end.HasWon || end.SharesWin,
        SkillEffect.LessGoldLost => !end.HasWon && !end.SharesWin,
        SkillEffect.MoreExperience or SkillEffect.MoreJade => true,
        _ => false,
    };
}
