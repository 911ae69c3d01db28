/*
 * Furnishes the one account that the pet flows play with. Enter starts the game, posts Furnish to
 * the hall, and logs in last, so that the filling is queued ahead of the login.
 */
using Game.Data;
using Practice.Accounts;

namespace Flows;

/// <summary>Somebody with a yard full of pets, and what they live on.</summary>
static class Kennel
{
    public const string Guest = "銀杏茶客";
    public const int Cat = 1;

    /// <summary>
    /// The cat has to stay first: Furnish makes the first pet of the yard the companion and records
    /// its kind as Cat.
    /// </summary>
    static readonly (int Kind, int Level)[] pets =
    [
        (Cat, 12), (13, 4), (9, 12), (11, 6), (3, 15), (4, 15), (6, 15), (3, 7), (4, 3), (2, 10),
        (8, 9), (5, 4), (10, 2), (2, 10), (8, 1), (5, 1), (10, 10), (10, 1), (2, 1), (8, 10), (5, 10),
    ];

    /// <summary>Fills the yard, takes the cat along, and enters the lobby.</summary>
    public static async Task Enter(Player player)
    {
        await player.StartGame();
        player.Server.Hall.Post(() => Furnish(player.Server.Hall, player.Server.Hall.Accounts.FindByAccount(Guest)!));
        await player.LogIn(Guest);
    }

    static void Furnish(Practice.Hall.HallLoop hall, Practice.Accounts.Player player)
    {
        var yard = player.State<HeldPets>();
        // A yard that holds pets is left alone, so a second visit adds neither pets nor goods.
        if (yard.All.Count > 0)
            return;
        foreach (var (kind, level) in pets)
        {
            var pet = yard.Add(hall.PetBook.Bear(kind, level, hall.Random));
            // A pet at the highest level of its quality starts with no experience; others get 26
            // for each level, so level 4 gives 104.
            var isGrown = hall.PetBook.Quality(hall.PetBook.Kind(kind).quality).maxLv == level;
            pet.Exp = isGrown ? 0 : 26 * level;
        }
        (player.Record.PetFightId, player.Record.PetFightTId) = (yard.All[0].Id, Cat);
        hall.Ledger.Give(player,
            Reward.Gold(2_000_000), Reward.Jewels(3000), Reward.Jade(2480), Reward.Item(10410, 23),
            Reward.Item(10610, 26), Reward.Item(10611, 12), Reward.Item(10612, 4), Reward.Item(10613, 3),
            Reward.Item(10602, 2), Reward.Item(10603), Reward.Item(10604), Reward.Item(10605));
    }
}
