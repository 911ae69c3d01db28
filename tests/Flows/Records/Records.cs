using Game.Fight;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Flows;

/// <summary>The player looks back at the last games.</summary>
public class Records : Flow
{
    protected const string List = "UIPaiJuRecord(Clone)/Panel/List/Viewport/Content";

    static readonly PlayType[] modes = [PlayType.Gold, PlayType.SuperP4JdFight, PlayType.TwoPlayer, PlayType.FriendFight, PlayType.Gold, PlayType.Cup, PlayType.BossFight];

    public override async Task Play(Player player)
    {
        await Open(player);
        await player.Wait(1);
    }

    protected static async Task Open(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() =>
        {
            var id = hall.Accounts.FindByAccount("銀杏茶客")!.Id;
            hall.Accounts.Find(id)!.Record.TotalTrophyNum = 1286;
            var random = new Random(5);
            for (var game = modes.Length - 1; game >= 0; game--)
                Remember(hall, id, modes[game], hall.Now - (long)TimeSpan.FromMinutes(12 + 400 * game).TotalMilliseconds, random);
        });
        await player.LogIn("銀杏茶客");
        Game.Hall.ViewPaiJuRecord.OpenPaiJuRecord(isFullScreen: true);
        await player.Until(() => player.Sees($"{List}/cell_1"), "the games are there");
    }

    /// <summary>Lets the player sit among regulars, and the computer play for all.</summary>
    static void Remember(HallLoop hall, string id, PlayType mode, long end, Random random)
    {
        var self = hall.Accounts.Find(id)!.Record;
        var own = new Guest(new()
        {
            PlayerId = id, PlayerName = self.Name, MsgRoleInfo = new() { Id = self.CreateRoleId }, Ioc = $"{self.CreateRoleId}", Lv = 8, Money = 12_860_000, TotalTrophyNum = 1286,
        });
        var settings = new TableSettings { BaseScore = 200, TrophySteps = [20, 20, int.MaxValue] }.For(mode);
        var guests = hall.Neighbours.All.Skip(random.Next(50)).Take(settings.Seats - 1).Select(regular => regular.Guest).Prepend(own).ToList();
        var game = new CardGame(settings.Seats, random);
        var minds = game.Hands.Select((hand, seat) => new ComputerPlayer(hand, game.WildCards, seat == 0 ? 0 : .6, random)).ToList();
        var plays = guests.Select(_ => new List<MsgDataMessage.CardsGroup>()).ToList();
        while (!game.IsOver)
        {
            var (turn, play) = (game.Turn, minds[game.Turn].Choose(game.View));
            plays[turn].Add(new()
            {
                CardCategory = ServerCategory.ToNumber(play.CardCategory),
                UseCardData = { play.UsedCards.Select(used => new MsgDataMessage.UseCardData { Card = used.Card.ID, AsCard = used.AsCard.ID }) },
            });
            game.Play(play);
        }
        var results = Settlement.Settle([.. guests.Select((guest, seat) => new Finish(guest, game.Hands[seat], guest.Skills) { Plays = plays[seat] })], settings);
        var record = new GameRecord(new(mode, settings.BaseScore, game.WildCards, results), settings, end);
        hall.Accounts.Games.Add(id, record.RowFor(id, [id, guests[1].Id]), record.Whole);
    }
}
