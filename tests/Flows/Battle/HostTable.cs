/*
 * Gives the host's account clothes and furniture, logs in, begins a game and checks that the table
 * carries just this furniture, in this order.
 */
using Game.Fight;

namespace Flows;

/// <summary>A player with more glamour than all guests plays at their own table, in their own room.</summary>
public sealed class HostTable : Flow
{
    const string Host = "銀杏茶客";

    static readonly int[] furniture = [103, 203, 303, 402];

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        // The hall makes the change in its own turn. It is posted before the login, so that the
        // player comes in with these things, and the account must exist by then.
        hall.Post(() =>
        {
            var record = hall.Accounts.FindByAccount(Host)!.Record;
            record.ClothingId.AddRange([2516, 2216, 2614, 2615]);
            record.FurnitureOwned.AddRange(furniture);
            record.FurnitureUsed.AddRange(furniture);
        });
        await player.LogIn(Host);
        Player.ChooseTable(isFlat: false);
        FastGame.Begin(PlayType.Gold);
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there");
        Expect(furniture.SequenceEqual(FightManager.Instance.paiJuInfo!.HostPlayerFurnitureUsed), "the host has brought the furniture");
        await player.Until(() => player.IsOnTurn, "the cards are dealt", seconds: 60);
    }
}
