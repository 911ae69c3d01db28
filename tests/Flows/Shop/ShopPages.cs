/*
 * Drags the shop from page to page and checks after each drag that the expected tab is selected
 * and exactly one page shows. The first two drags happen while the hall holds back the goods, the
 * others after it has let them go. A press on a tab ends the run.
 */
namespace Flows;

/// <summary>Turns the pages of the shop by sideways drags, while they are still empty, round the ring and back, and by the tabs.</summary>
public sealed class ShopPages : Flow
{
    const string Panel = "UIStoreSystem(Clone)/Panel", Pages = $"{Panel}/Pages";
    const int Goods = 3007;

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        // Has to be posted before the shop opens, or the packs could already be there for the
        // first drags.
        hall.Post(() => hall.Hold(Goods));
        ViewStoreSystem.OpenPage((int)MarketLableType.Gifts);
        await player.Until(() => player.Sees($"{Pages}/Gifts"), "the page is there");
        await Drag(260, MarketLableType.SendMoney);
        await Drag(-260, MarketLableType.Gifts);
        hall.Post(() => hall.LetGo(Goods));
        await player.Until(() => player.Sees($"{Pages}/Gifts/Viewport/Content/ginkgo.free.1"), "the packs are there");
        await Drag(260, MarketLableType.SendMoney);
        await Drag(260, MarketLableType.DressUp);
        // A way of 60 is too short to turn the page, so DressUp must stay, while 260 turns it.
        await Drag(-60, MarketLableType.DressUp);
        await Drag(-260, MarketLableType.SendMoney);
        await Drag(-260, MarketLableType.Gifts);
        await Drag(-260, MarketLableType.Diamond);
        await player.Click($"{Panel}/Label/Gifts");
        await player.Wait(1);

        async Task Drag(float way, MarketLableType page)
        {
            await player.Drag(Pages, new(way, 12));
            await player.Wait(.6f);
            Expect(player.Sees($"{Panel}/Label/{page}/Select"), $"a drag of {way} leads to {page}");
            Expect(Enum.GetValues<MarketLableType>().Count(other => player.Sees($"{Pages}/{other}")) == 1, "one page is there");
        }
    }
}
