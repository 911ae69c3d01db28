/*
 * Prepares the rich account that the companion flows share. Enter starts the game, hands the
 * furnishing to the hall and only then logs in, so the goods are there when the game first asks
 * for them. Furnish adds companions, then goods, and last puts cards on companion 12.
 */
using Game.Data;
using Practice.Accounts;

namespace Flows;

/// <summary>Somebody with companions, cards and tickets, as after some weeks in the house.</summary>
static class Household
{
    const string Guest = "銀杏茶客";

    /// <summary>Furnishes the account, and enters the lobby with it.</summary>
    public static async Task Enter(Player player)
    {
        await player.StartGame();
        player.Server.Hall.Post(() => Furnish(player.Server.Hall, player.Server.Hall.Accounts.FindByAccount(Guest)!));
        await player.LogIn(Guest);
    }

    static void Furnish(Practice.Hall.HallLoop hall, Practice.Accounts.Player player)
    {
        var roles = player.State<HeldRoles>();
        // Pairs of companion and stars. Somebody already held is left alone and keeps the stars
        // they have.
        foreach (var (id, star) in new[] { (12, 7), (11, 3), (13, 5), (15, 6), (17, 5), (16, 2) })
            if (!roles.Exists(role => role.Id == id))
                roles.Add(new() { Id = id, Star = star });
        // The one companion on trial: the end lies 2 days, 4 hours, 10 minutes and 30 seconds
        // ahead of the hall's clock, which is 187,830,000 milliseconds.
        if (!roles.Exists(role => role.Id == 21))
            roles.Add(new() { Id = 21, Star = 1, EndTime = hall.Now + (long)new TimeSpan(2, 4, 10, 30).TotalMilliseconds });
        hall.Ledger.Give(player, Reward.ReadAll("""
            [
                {"type":1,"num":2000000},{"type":2,"num":3260},{"type":4,"id":11012,"num":62},{"type":4,"id":11011,"num":21},{"type":4,"id":11013,"num":14},
                {"type":4,"id":11021,"num":12},{"type":4,"id":11020,"num":17},{"type":4,"id":11018,"num":22},{"type":4,"id":10201,"num":5},{"type":4,"id":10202,"num":4},{"type":4,"id":10203,"num":2},
                {"type":4,"id":10821,"num":4},{"type":4,"id":10822,"num":4},{"type":4,"id":10405,"num":8},{"type":4,"id":10401,"num":12},
                {"type":6,"id":304,"num":1,"lv":3},{"type":6,"id":302,"num":1,"lv":5},{"type":6,"id":306,"num":1,"lv":1},{"type":6,"id":305,"num":2,"lv":2},
                {"type":6,"id":303,"num":3,"lv":1},{"type":6,"id":301,"num":4,"lv":1},{"type":6,"id":308,"num":2,"lv":1},{"type":6,"id":311,"num":1,"lv":2}
            ]
            """));
        // Comes after the gifts, because two held cards are needed here; the companion refers to
        // them by their numbers.
        var cards = player.State<HeldCards>().Cards;
        roles.Find(role => role.Id == 12)!.Cards = [new(1, cards[0].Number), new(1, cards[1].Number)];
    }
}
