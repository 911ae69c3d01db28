/*
 * Gives an emoji to the figure that the player has made, while Holds looks through all held roles,
 * so one known to another role already comes as gold through OnceOnly.
 */
using Game.Data;
using Practice.Files;

namespace Practice.Accounts.Kinds;

/// <summary>Emoji for the card table. The player's own figure knows them.</summary>
sealed class Emojis(GameTables tables) : OnceOnly
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_EMOJI];

    public override bool Holds(Player player, Reward thing) => player.State<HeldRoles>().Exists(role => role.Emoji.Contains(thing.Id));

    protected override int QualityOf(int id) => tables.Row<EmojiData>(id).quality;

    protected override void Add(Booking booking, Reward thing)
    {
        var figure = booking.Player.Figure;
        figure.Emoji.Add(thing.Id);
        // This renews the record's copy only if the figure is the role in use.
        booking.Player.Refresh(figure, booking.Now);
        booking.Say(new PlayerMessage.AddRoleResp_1105 { MsgRole = figure.ToMessage(booking.Now) });
    }
}
