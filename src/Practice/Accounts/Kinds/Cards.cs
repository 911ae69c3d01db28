/*
 * Hands out skill cards as rewards: Check throws for a pair of id and level that the card table
 * lacks, and Give puts the cards into the player's HeldCards and tells of them in one message.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Skill cards. Each is one of its own, also beside others like it.</summary>
sealed class Cards(GameTables tables) : RewardKind
{
    readonly Lazy<HashSet<(int Id, int Level)>> known = new(() => [.. tables.Read<SkillCardData>().Select(card => (card.id, card.lv))]);

    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_SKILL_CARD];

    public override void Check(Reward thing)
    {
        if (!known.Value.Contains((thing.Id, thing.Lv)))
            throw new KeyNotFoundException($"there is no card for {thing}");
    }

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        var cards = booking.Player.State<HeldCards>();
        // A number beyond int throws before any card is added. ToList runs the additions here,
        // once.
        var added = Enumerable.Range(0, checked((int)thing.Num)).Select(_ => cards.Add(thing.Id, thing.Lv).ToMessage()).ToList();
        booking.Say(new SkillMessage.AddSkillCardNotifyResp_2005 { MsgSkillCard = { added } });
        return [thing];
    }
}
