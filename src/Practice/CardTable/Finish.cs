using Game.Fight;

namespace Practice.CardTable;

/// <summary>A player when the last group lies: the cards that are left to them, and the skills that have fired.</summary>
public sealed record Finish(Guest Guest, CardSet CardsLeft, IReadOnlyList<TableSkill> Skills)
{
    /// <summary>What they have played, with an empty group for each pass.</summary>
    public IReadOnlyList<MsgDataMessage.CardsGroup> Plays { get; init; } = [];

    /// <summary>What the pet beside them adds to a win, in ten-thousandths.</summary>
    public long PetBonus { get; init; }

    /// <summary>The best kind of group that they have laid.</summary>
    public CardCategory BestGroup { get; init; }

    /// <summary>What the skills of one kind give together, in ten-thousandths.</summary>
    public int StrengthOf(SkillEffect effect) => Skills.Where(skill => skill.Effect == effect).Sum(skill => skill.Strength);
}
