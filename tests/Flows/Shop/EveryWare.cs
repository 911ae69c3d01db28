/*
 * Goes through one ware of each kind and compares the window of received things with the game's
 * tables. Exchange covers the orders between friends, Buy the player's own, and both rest on
 * Order, which answers the slip, and on Take and ExpectNothing, which check the window. Play must
 * first store the player and the friend's id, because the helpers read these fields. Each ware has
 * to leave the window closed, or the next check would see the old one.
 */
using Game;
using Game.Data;
using Ginkgo;
using Practice.Shop;
using Practice.Social;

namespace Flows;

/// <summary>
/// One of each kind of goods is let go, got from a friend, given to one and bought: what comes to the player has one window,
/// which says what it is, and nothing else has any.
/// </summary>
public sealed class EveryWare : EventFlow
{
    const string Friend = "旺角美姐", Slip = "PracticeSlip(Clone)/Panel/Sale", Window = "UIAddItem(Clone)/Panel";
    const int Jewels = 2, Pack = 503, Treat = 801, Clothes = 901, CheaperClothes = 911, Packet = 1101;
    /// <summary>
    /// The first three are keys of the goods table like those above, the coupon is an item, and the
    /// dish is a key of the table of limited offers.
    /// </summary>
    const int MonthCard = 401, SeasonCard = 601, Membership = 701, CouponForClothes = 10365, Dish = 13;

    Player player = null!;
    /// <summary>
    /// Filled on the server in Play, before the first order: Order and Exchange look the friend up
    /// by it.
    /// </summary>
    string friend = "";

    public override async Task Play(Player player)
    {
        this.player = player;
        await EnterFestival(player);
        Main.Host = new PracticeHost();
        await Do(player, (hall, guest) =>
        {
            var other = hall.Accounts.FindByAccount(Friend)!;
            friend = other.Id;
            guest.Record.Lv = 10;
            // The two must know each other and the guest needs the level, the group and the
            // coupons before any ware is ordered.
            guest.State<Relations>().Set(friend, RelationType.Followed, hall.Now);
            hall.Associations.Found(guest, "茶會", label: 1, emblem: 1);
            hall.Ledger.Give(guest, Reward.Item(CouponForClothes, 9));
            hall.Ledger.Give(other, Reward.Item(CouponForClothes));
        });

        ActivityManager.Refresh();
        await player.Until(() => ActivityManager.limitedTimeDiscountTable.ContainsKey(Dish), "the packs of the day are known");
        var wares = new[] { Jewels, Pack, Treat, Clothes, CheaperClothes, Packet, MonthCard, SeasonCard, Membership };
        foreach (var goods in wares.Select(id => DataManager.Instance.GoodsTable[id]))
        {
            // Only goods with a page go between friends; the others are just bought.
            if (goods.pageId > 0)
                await Exchange(goods);
            // What a friend has given was the first of its kind.
            await Buy(goods.name, () => Cashier.Order(goods.id), goods.commodity);
        }

        await Buy("a dish", () => Cashier.OrderPack(Dish), DataManager.Instance.LimitedTimeTable[Dish].items);
    }

    /// <summary>
    /// Has three parts: a gift to the friend that is cancelled, one from the friend that must show
    /// its window, and one to the friend that is paid and must show none.
    /// </summary>
    async Task Exchange(GoodsData goods)
    {
        await Order(() => Cashier.Order(goods.id, friend), "Cancel");
        await Do(player, (hall, guest) =>
        {
            // The friend has no client here, so the order is taken and paid directly in the hall,
            // with the guest as the one who receives it.
            var order = hall.Orders.Take(hall.Accounts.Find(friend)!, guest.Id, hall.Tables.Row<GoodsData>(goods.id));
            hall.Orders.Pay(order, goods.pId);
        });
        // The first of a kind may bring other things than later ones. Where the table names none
        // for it, the usual ones are expected.
        await Take($"{goods.name} from a friend", goods.firstCommodity != "" ? goods.firstCommodity : goods.commodity);
        await Order(() => Cashier.Order(goods.id, friend), "Buy");
        await ExpectNothing($"{goods.name} for a friend");
    }

    /// <summary>
    /// Cancels once before paying, so a window that comes without payment is noticed.
    /// </summary>
    async Task Buy(string name, Action order, string things)
    {
        await Order(order, "Cancel");
        await ExpectNothing($"{name} that isn't paid for");
        await Order(order, "Buy");
        await Take(name, things);
    }

    /// <summary>Nothing is sold out, and nobody too poor.</summary>
    async Task Order(Action order, string answer)
    {
        await Do(player, (hall, guest) =>
        {
            guest.Record.MsgGoodsBuyLimit.Clear();
            // Both allowances are filled before each order, since earlier orders may have used
            // them up.
            guest.State<Allowance>().Left = hall.Accounts.Find(friend)!.State<Allowance>().Left = Allowance.Most;
        });
        order();
        await player.Click($"{Slip}/{answer}");
        await player.Until(() => !player.Sees(Slip), "the slip is gone");
    }

    /// <summary>
    /// Reads the numbers in the window and compares them, in their order, with the things from the
    /// table. Two things with the numbers 2 and 5 must read "x2 x5".
    /// </summary>
    async Task Take(string name, string things)
    {
        await player.Until(() => player.CanClick($"{Window}/Close"), $"{name} has a window");
        await player.Wait(1);
        var texts = Scene.Current.Find($"{Window}/Scroll View/Viewport/Content")!.GetComponentsBelow<Text>();
        // Only labels that are shown count; hidden ones would add numbers nobody sees.
        var said = texts.Where(text => text is { Name: "num", SceneObject.IsShown: true }).Select(text => text.PlainContent);
        var came = Reward.ReadAll(things)
            .Where(thing => thing.Type != ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD)
            .Select(thing => $"x{thing.Num}");
        Expect(said.SequenceEqual(came), $"{name} brings {string.Join(' ', came)}, and the window says {string.Join(' ', said)}");
        await player.Click($"{Window}/Close");
        await ExpectNothing($"{name} once more");
    }

    /// <summary>
    /// That something doesn't come can't be waited for with Until, so this gives a late window a
    /// second and a half to show up.
    /// </summary>
    async Task ExpectNothing(string name)
    {
        await player.Wait(1.5f);
        Expect(!player.Sees(Window), $"there is no window for {name}");
    }
}
