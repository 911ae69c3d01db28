using Practice.Accounts;
using Practice.Companions;
using Practice.Yard;

namespace Practice.CardTable;

/// <summary>Somebody who sits down at a card table.</summary>
/// <param name="Info">What everybody at the table sees of them; the table fills in the seat.</param>
public sealed record Guest(MsgDataMessage.MsgPlayerInfo Info, int WinsInARow = 0)
{
    public string Id => Info.PlayerId;

    /// <summary>Whether the next usual game should explain itself.</summary>
    public bool NeedsLesson { get; init; }

    public IReadOnlyList<TableSkill> Skills { get; init; } = [];

    /// <summary>What lasts for some days and makes their games better, by <see cref="HeldEffects"/>.</summary>
    public IReadOnlyList<int> Effects { get; init; } = [];

    /// <summary>Until when they see which cards have been played, in Unix milliseconds.</summary>
    public long CounterEndTime { get; init; }

    /// <summary>The badge of their association; null without any.</summary>
    public Badge? Badge { get; init; }

    /// <summary>What they bring along if they are the host, one piece of each kind.</summary>
    public IReadOnlyList<int> Furniture { get; init; } = [];

    /// <summary>The pet beside them, as others may see it.</summary>
    public MsgDataMessage.MsgSimplePet? Pet { get; init; }

    /// <summary>What the pet can do: its first skill with its owner's first cards, the others when the last ones lie.</summary>
    public IReadOnlyList<TableSkill> PetSkills { get; init; } = [];

    /// <summary>The gold below their tree, which comes with a win.</summary>
    public long Leaves { get; init; }

    public SkillRemainders Remainders { get; init; } = new();

    /// <summary>The same with a pet beside them.</summary>
    public Guest With(HeldPet pet, PetBook pets, RoleBook skills) => this with
    {
        Info = new(Info) { PetFightTId = pet.Kind, PetAdd = pets.BonusOf(pet) },
        Pet = new() { InitAtk = pet.Atk, InitAgile = pet.Agile, InitIntelligence = pet.Intelligence },
        PetSkills = [.. pets.SkillsOf(pet)
            .Select(skill => skills.SkillOfCard(skill.Card, skill.Level)).OfType<TableSkill>()
            .Select(skill => skill with { IsOfPet = true })],
    };
}
