/*
 * Works out what a player's companions are worth right now, from the roles they hold and the
 * tables in RoleBook. Honour decides which roads are open, LevelOn how far each has been gone, and
 * Skills gathers what the role in use, the house and the garments give. Results aren't stored but
 * worked out at each reading, so they follow the clock. The sources of Skills may yield null for a
 * missing skill; Skills drops those.
 */
using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>What a player has of their companions at this moment: honour, stories, and the skills that count at the card table.</summary>
public sealed class Household(HallLoop hall, Player player)
{
    readonly RoleBook book = hall.RoleBook;
    readonly HeldRoles roles = player.State<HeldRoles>();

    /// <summary>Only roles that are held for good bring honour.</summary>
    public int Honour => roles.Where(role => role.EndTime == null).Sum(role => book.HonourOf(role.Id, role.Star));

    /// <summary>The level on a road of honour; 0 while it is closed.</summary>
    public int LevelOn(int road)
    {
        if (Honour < road)
            return 0;
        // With privileges that add 2, a road of 5 steps starts at level 3, and a raised level of 2
        // changes nothing, while one of 4 wins. The cap keeps privileges from leading past the
        // last step.
        var first = Math.Min(1 + hall.Privileges.Sum(player, Privilege.HigherHonours), book.Roads[road].Count());
        return Math.Max(first, player.State<RaisedHonours>().GetValueOrDefault(road));
    }

    public bool IsComplete(RoleBook.Story story) => story.Roles.All(role => roles.Usable(role, hall.Now) != null);

    public IReadOnlyList<TableSkill> Skills =>
        [.. SkillsOfRoleInUse().Concat(SkillsOfHouse()).Concat(SkillsOfGarments()).OfType<TableSkill>()];

    IEnumerable<TableSkill?> SkillsOfRoleInUse()
    {
        // The created figure steps in only if no role is recorded as in use. A recorded role that
        // is no longer usable gives no skills at all.
        if (roles.Usable(player.Record.MsgRole?.Id ?? player.Record.CreateRoleId, hall.Now) is not { } role)
            return [];
        var cards = player.State<HeldCards>().Cards;
        return
        [
            book.SkillOf(role.Id, role.Star),
            .. role.Cards.Select(slot => cards.Find(card => card.Number == slot.Card)).OfType<HeldCards.Card>()
                .Select(card => book.SkillOfCard(card.Template, card.Level)),
        ];
    }

    /// <summary>
    /// For a complete story the role with the fewest stars decides: 3 and 1 count as 1. Filtering
    /// by IsComplete first is what makes the lookup of each role there certain to succeed.
    /// </summary>
    IEnumerable<TableSkill?> SkillsOfHouse() =>
    [
        .. roles.Where(role => role.IsUsable(hall.Now)).Select(role => book.HaloOf(role.Id, role.Star)),
        .. book.Roads
            .Select(road => road.FirstOrDefault(step => step.level == LevelOn(road.Key)))
            .Select(step => book.Skill(step?.skillId)),
        .. book.Stories.Where(IsComplete)
            .Select(story => book.SkillOfStory(story, story.Roles.Min(role => roles.Usable(role, hall.Now)!.Star))),
        .. hall.Privileges.SkillsOf(player).Select(skill => book.Skill(skill)),
    ];

    /// <summary>
    /// Garments count from the created figure alone, whichever role is in use.
    /// </summary>
    IEnumerable<TableSkill?> SkillsOfGarments() =>
        roles.Find(role => role.Id == player.Record.CreateRoleId)?.Clothes.Select(worn => book.SkillOfGarment(worn.Id)) ?? [];
}
