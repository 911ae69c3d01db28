/*
 * Pays for three goods while the player sits at the table, the third after the line is cut, and
 * checks that their windows open only once the lobby is the next scene. The handler of
 * Cashier.Delivered collects goods and windows in the order they show. Pay works inside the hall,
 * where it takes an order and pays it at once, without a slip.
 */
using Game;
using Game.Data;
using Ginkgo;
using Practice.Shop;

namespace Flows;

/// <summary>
/// Jewels are paid for while the player sits at the card table, where the line breaks:
/// the lobby shows all of them, as many as a first purchase brings, and each once.
/// </summary>
public sealed class PaidAtTable : Flow
{
    const int ToldAgain = 1, Forgotten = 2, Last = 3;

    public override async Task Play(Player player)
    {
        player.Provoke(Player.LostLine);
        await player.SitDown("銀杏茶客");
        var (hall, shown) = (player.Server.Hall, new List<(int Goods, ViewAddItem? Window)>());
        Cashier.Delivered += (_, goods, window) => shown.Add((goods, window));
        await Pay(ToldAgain);
        await Pay(Forgotten);
        await player.Until(() => Cashier.FirstPurchases!.FristRechargeDoubleGoodId.Contains(Forgotten), "the player's game knows of both");
        // This may only happen once the client knows of the goods, hence the wait before it: from
        // here on the hall no longer has them waiting, while ToldAgain stays in its list.
        await hall.Ask(() => hall.LoggedInSessions.Single().Player!
            .State<FirstPurchases>().Waiting.RemoveAll(delivery => delivery.GoodsId == Forgotten));
        await player.CutLine();
        await Pay(Last);
        await player.Wait(1);
        Expect(shown.Count == 0, "nothing lies on the cards");

        SceneManage.Instance.nextScene = SceneManage.Hall;
        await player.Until(() => shown.Count == 3, "the lobby shows all that has come");
        await player.Wait(3);
        var table = DataManager.Instance.GoodsTable;
        var named = shown.Select(reward => $"{reward.Goods}: {Read(reward.Window!)}");
        // The sequence is compared as a whole, so a missing, doubled or swapped delivery fails as
        // well as a wrong amount.
        var due = new[] { ToldAgain, Forgotten, Last }.Select(goods => $"{goods}: {Reward.First(table[goods].firstCommodity).Num}");
        Expect(named.SequenceEqual(due), "the first purchases bring more");

        Task Pay(int goods) => hall.Ask(() =>
        {
            var buyer = hall.LoggedInSessions.Single().Player!;
            var row = hall.Tables.Row<GoodsData>(goods);
            return hall.Orders.Pay(hall.Orders.Take(buyer, "", row), row.pId);
        });

        // Turns a text such as "x160" into "160", to match the plain number from the goods table.
        static string Read(ViewAddItem window) =>
            window.SceneObject.GetComponentsBelow<Text>().First(text => text.Name == "num").PlainContent.TrimStart('x');
    }
}
