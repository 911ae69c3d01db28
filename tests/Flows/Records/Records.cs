/*
 * Fills a guest's history with games that computer players really play out, then logs in and opens
 * the list of records. Open does this for the derived flows too: it posts the work to the hall,
 * where PlayGame produces one record for each mode. Play then checks the title of the union war,
 * for which Open has kept only a game that fits IsWonByPartner.
 */
using Game.Fight;
using Ginkgo;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Flows;

/// <summary>The player looks back at the last games. The war was won, though it was the partner who went out.</summary>
public class Records : Flow
{
    protected const string List = "UIPaiJuRecord(Clone)/Panel/List/Viewport/Content";

    /// <summary>
    /// The order decides the rows: index 0 is the latest game and stands in cell_1, so UnionWar at
    /// index 4 is looked up in cell_5.
    /// </summary>
    static readonly PlayType[] modes =
    [
        PlayType.Gold, PlayType.SuperP4JdFight, PlayType.TwoPlayer, PlayType.FriendFight,
        PlayType.UnionWar, PlayType.Cup, PlayType.BossFight,
    ];

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(1);
        var title = player.Find<Image>($"{List}/cell_{1 + Array.IndexOf(modes, PlayType.UnionWar)}/Title").Sprite;
        Expect(title?.Name.EndsWith("Record_Win") == true, "the war counts as won");
    }

    protected static async Task Open(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        // Posted before the login, so that the games are in the account when the client asks for
        // them.
        hall.Post(() =>
        {
            var id = hall.Accounts.FindByAccount("銀杏茶客")!.Id;
            hall.Accounts.Find(id)!.Record.TotalTrophyNum = 1286;
            // The fixed seed makes the same games come out on every run, as long as the draws from
            // it keep their order.
            var random = new Random(5);
            for (var game = modes.Length - 1; game >= 0; game--)
            {
                // Runs from the oldest to the latest: index 6 ended 12 + 2400 = 2412 minutes ago,
                // index 0 only 12 minutes ago.
                var end = hall.Now - (long)TimeSpan.FromMinutes(12 + 400 * game).TotalMilliseconds;
                GameRecord record;
                // Other modes take the first game played. The war is played again until the
                // partner wins it; each try goes on with the same random numbers and so differs
                // from the last.
                do
                    record = PlayGame(hall, id, modes[game], end, random);
                while (modes[game] == PlayType.UnionWar && !IsWonByPartner(record.Whole, id));
                var ownSide = record.Whole.MsgPaiJuPlayerAllInfo.Take(2).Select(player => player.PlayerId);
                hall.Accounts.Games.Add(id, record.RowFor(id, [.. ownSide]), record.Whole);
            }
        });

        await player.LogIn("銀杏茶客");
        Game.Hall.ViewPaiJuRecord.OpenPaiJuRecord(isFullScreen: true);
        await player.Until(() => player.Sees($"{List}/cell_1"), "the games are there");
    }

    /// <summary>
    /// Somebody else went out and the player still gained, which means that the win came through
    /// the partner.
    /// </summary>
    static bool IsWonByPartner(PlayerMessage.MsgPaiJuAllData game, string id) =>
        game.HuPlayerId != id && game.MsgPaiJuPlayerAllInfo.Any(player => player.PlayerId == id && player.FinalLoseWin > 0);

    /// <summary>Lets the player sit among regulars, and the computer play for all.</summary>
    static GameRecord PlayGame(HallLoop hall, string id, PlayType mode, long end, Random random)
    {
        var self = hall.Accounts.Find(id)!.Record;
        var own = new Guest(new()
        {
            PlayerId = id,
            PlayerName = self.Name,
            MsgRoleInfo = new() { Id = self.CreateRoleId },
            Ioc = $"{self.CreateRoleId}",
            Lv = 8,
            Money = 12_860_000,
            TotalTrophyNum = 1286,
        });
        var settings = new TableSettings { BaseScore = 200, TrophySteps = [20, 20, int.MaxValue] }.For(mode);
        // Skips 0 to 49 regulars and takes one fewer than there are seats, since the player fills
        // the remaining one.
        var regulars = hall.Regulars.All.Skip(random.Next(50)).Take(settings.Seats - 1).Select(regular => regular.Guest);
        // The player takes seat 0. From here on the index in guests, hands, minds and plays is the
        // same seat.
        var guests = regulars.Prepend(own).ToList();

        var game = new CardGame(settings.Seats, random);
        var minds = game.Hands.Select((hand, seat) => new ComputerPlayer(hand, game.WildCards, seat == 0 ? 0 : .6, random)).ToList();
        var plays = guests.Select(_ => new List<MsgDataMessage.CardsGroup>()).ToList();
        while (!game.IsOver)
        {
            // The turn is noted before the move is played, because the game passes it on and the
            // cards must be booked for the seat that played them.
            var (turn, play) = (game.Turn, minds[game.Turn].Choose(game.View));
            var cards = play.UsedCards.Select(used => new MsgDataMessage.UseCardData { Card = used.Card.ID, AsCard = used.AsCard.ID });
            plays[turn].Add(new() { UseCardData = { cards } });
            game.Play(play);
        }

        var ends = guests.Select((guest, seat) => new Finish(guest, game.Hands[seat], guest.Skills) { Plays = plays[seat] });
        var results = Settlement.Settle([.. ends], settings);
        return new(new(mode, settings.BaseScore, game.WildCards, results), settings, end);
    }
}
