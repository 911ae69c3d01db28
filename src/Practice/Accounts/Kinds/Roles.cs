/*
 * Keeps companions in the player's HeldRoles, where an EndTime of null means for good. Give lends
 * a role or extends its time, makes it permanent, or pays gold when it is held for good already. A
 * permanent gift also turns a lent role into one for good.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Companions, for good or for some days. Whoever holds one for good gets gold instead.</summary>
sealed class Roles(GameTables tables) : RewardKind
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_ROLE];

    public override void Check(Reward thing) => tables.Row<RoleData>(thing.Id);

    public override bool Holds(Player player, Reward thing) => Find(player, thing.Id) is { EndTime: null };

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        var role = Find(booking.Player, thing.Id);
        var pieces = thing.Num;
        // A role that wasn't found passes this test too, as null doesn't match the pattern.
        if (role is not { EndTime: null })
        {
            role ??= Add(booking.Player, thing.Id);
            var isLent = thing.Day > 0;
            // A new role has no end yet, so 0 stands in and the time runs from now; a lent one
            // runs on from its end.
            role.EndTime = isLent
                ? Math.Max(booking.Now, role.EndTime ?? 0) + (long)TimeSpan.FromDays((double)thing.Day * pieces).TotalMilliseconds
                : null;
            booking.Player.Refresh(role, booking.Now);
            booking.Say(new PlayerMessage.AddRoleResp_1105 { MsgRole = role.ToMessage(booking.Now) });
            if (isLent)
                return [thing];
            pieces--;
        }
        // Three for good give one role and gold for two; if it was held for good before, gold for
        // all three.
        Reward[] own = pieces < thing.Num ? [thing with { Num = 1 }] : [];
        return pieces == 0 ? own : [.. own, booking.AddGold(pieces * tables.Row<RoleData>(thing.Id).GoldInstead(thing.Day))];
    }

    static HeldRole? Find(Player player, int id) => player.State<HeldRoles>().Find(role => role.Id == id);

    static HeldRole Add(Player player, int id)
    {
        var role = new HeldRole { Id = id };
        player.State<HeldRoles>().Add(role);
        return role;
    }
}
