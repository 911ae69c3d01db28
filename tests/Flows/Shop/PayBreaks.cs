/*
 * Buys goods 1, 2 and 3 while program, line or server fail, and checks what arrives. The steps
 * build on each other and must keep their order: EndAfterPayment logs in and brings goods 1, and
 * the steps after it use the shop window that Play then opens. The shown list gathers the
 * deliveries of the whole run, while TakeReward closes each reward window before the next step
 * begins. Refused, cancelled and sold-out orders must leave no trace in that list.
 */
using Game;
using Ginkgo;
using Newtonsoft.Json.Linq;

namespace Flows;

/// <summary>Line, server and program end at every step of a purchase: what is paid comes once and shows once, and nothing else.</summary>
public sealed class PayBreaks : Flow
{
    const string Guest = "旺角美姐", Slip = "PracticeSlip(Clone)/Panel/Sale";
    const string Reward = "UIAddItem(Clone)", Message = "UIExplain(Clone)/BG/Text";

    readonly List<int> shown = [];
    Player player = null!;

    static long Jewels => LocalPlayerData.player!.Jewel;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        // Subscribed before the game starts, because goods 1 already arrive during the login.
        Cashier.Delivered += (_, goods, _) => shown.Add(goods);
        await player.StartGame();
        await EndAfterPayment();
        ViewStoreSystem.OpenPage((int)MarketLableType.Diamond);
        await OrderBesideRefused();
        await BreakBeforeOrder();
        await SellOutAtTheSlip();
        await BreakAtTheSlip();
        await StopAtTheSlip();
        await player.Wait(6);
        await TakeGiftForGood();
        // The gift opens the same reward window as a purchase, but must not add to the list.
        Expect(shown is [1, 2, 3] && !player.Sees(Reward), "each purchase was shown once");
    }

    /// <summary>The program ended right after the payment: the next one finds the note, and the player the goods.</summary>
    async Task EndAfterPayment()
    {
        await player.Until(() => player.Sees("UILogin(Clone)"), "the login scene is there");
        var (hall, goods) = (player.Server.Hall, DataManager.Instance.GoodsTable[1]);
        var order = await hall.Ask(() => hall.Orders.Take(hall.Accounts.FindByAccount(Guest)!, "", goods));
        // The note maps the order to its product id. It has to lie on disk before the host is
        // created and the player logs in, as it would after a program that ended too early.
        File.WriteAllText(Path.Combine(Folders.Data, "practice-orders.json"), new JObject { [order] = goods.pId }.ToString());
        Main.Host = new PracticeHost();
        await player.LogIn(Guest);
        await TakeReward(goods: 1);
        Expect(Jewels == 160 + 200, "the jewels of the first purchase have come");
    }

    /// <summary>A refusal doesn't say which of two orders it is about: the good one still gets its slip, and can be repeated.</summary>
    async Task OrderBesideRefused()
    {
        for (var time = 0; time < 2; time++)
        {
            // The order for unknown goods goes first and the good one follows at once. If the
            // refusal dropped both, no slip would open and the click on Cancel would find nothing.
            Cashier.Order(goodsId: 999);
            Cashier.Order(goodsId: 4);
            await player.Click($"{Slip}/Cancel");
            await player.Until(() => !player.Sees(Slip), "the slip is gone");
        }
    }

    async Task BreakBeforeOrder()
    {
        await player.Lose(3001, Goods(2));
        // Goods 2 stay unbought here, so BreakAtTheSlip can still buy them and find them only once
        // in the list.
        Expect(!player.Sees(Slip), "an order that nobody knows is none");
    }

    /// <summary>Goods that the house doesn't sell any more aren't said to be bought.</summary>
    async Task SellOutAtTheSlip()
    {
        await player.Click(Goods(2));
        await player.Until(() => player.CanClick($"{Slip}/Buy"), "the slip asks");
        var hall = player.Server.Hall;
        // Empties the order book while the slip is open, so that Buy pays for an order the house
        // no longer holds.
        hall.Post(() => hall.Accounts.House.State<Practice.Shop.OrderBook.Orders>().Clear());
        await player.Click($"{Slip}/Buy");
        await player.Until(() => player.Says(Message, "購買失敗"), "the player hears that nothing comes");
        // StopAtTheSlip reads the same message window later, so the old words have to go first.
        await player.Until(() => !player.Sees("UIExplain(Clone)"), "the words are gone");
    }

    async Task BreakAtTheSlip()
    {
        var before = Jewels;
        await player.Click(Goods(2));
        await player.Until(() => player.CanClick($"{Slip}/Buy"), "the slip asks, the button works again");
        var id = LocalPlayerData.id;
        player.Server.Hall.Post(() => player.Server.Hall.SessionOf(id)?.Cut());
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        // Pressed while the line is down: the payment is made without a connection, and the goods
        // can only show after ComeBack.
        player.Find<Button>($"{Slip}/Buy").Click();
        await player.ComeBack();
        await TakeReward(goods: 2);
        Expect(Jewels == before + 370, "the goods have come over the new line");
    }

    async Task StopAtTheSlip()
    {
        var before = Jewels;
        await player.Click(Goods(3));
        await player.Until(() => player.CanClick($"{Slip}/Buy"), "the slip asks");
        await player.Server.Stop();
        // Here the whole server is down when the payment is made, not just the line. The player is
        // told of success at once, but the goods are only looked for after the restart and a new
        // connection.
        player.Find<Button>($"{Slip}/Buy").Click();
        await player.Until(() => player.Says(Message, "購買成功"), "what is paid will come");
        await player.Server.Start();
        await player.LoseLine();
        await TakeReward(goods: 3);
        Expect(Jewels == before + 800, "the server has heard of the payment in the end");
    }

    async Task TakeGiftForGood()
    {
        await player.Click("UIStoreSystem(Clone)/Panel/First");
        await player.Click("UIActionFirstReCharge(Clone)/Panel/Ensure");
        await player.Until(() => player.Sees(Reward), "the gift shows");
        await player.Wait(1);
        await player.Click($"{Reward}/Panel/Close");
        await player.Wait(1);
        // Closing the reward leads to a second window, which must be left before the shop can be
        // used again.
        await player.Click("UIAddRole(Clone)/Other/FuncBtn/Enter");
        await player.Until(() => player.CanClick("UIStoreSystem(Clone)/Panel/Close"), "the shop is back");
        await player.Server.Stop();
        await player.Server.Start();
        await player.LoseLine();
        // Closing and reopening makes the shop build its page from what the restarted server says,
        // so a gift that was only hidden on the old page would show again.
        await player.Click("UIStoreSystem(Clone)/Panel/Close");
        ViewStoreSystem.OpenPage((int)MarketLableType.Diamond);
        await player.Wait(2);
        Expect(!player.Sees("UIStoreSystem(Clone)/Panel/First"), "the gift for the first purchase is gone, also after a restart");
    }

    async Task TakeReward(int goods)
    {
        await player.Until(() => player.Sees(Reward), $"goods {goods} are shown");
        await player.Click($"{Reward}/Panel/Close");
        // Waiting for the window to go also keeps the next TakeReward from taking this one for its
        // own.
        await player.Until(() => !player.Sees(Reward), "once");
    }

    static string Goods(int number) => $"UIStoreSystem(Clone)/Panel/Pages/Diamond/Viewport/Content/cell_{number}/Pay";
}
