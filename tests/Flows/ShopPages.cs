/*
 * Opens four pages of the shop in turn and waits for each to show. The shop is closed after each
 * page but the last, so each opens afresh and the run ends with Gifts on screen.
 */
using Game;

namespace Flows;

/// <summary>The packs of the shop, which open by default.</summary>
public sealed class ShopPages : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        foreach (var tab in (MarketLableType[])[MarketLableType.SendMoney, MarketLableType.DressUp, MarketLableType.Prop, MarketLableType.Gifts])
        {
            ViewStoreSystem.OpenPage((int)tab);
            // Either sight is enough, so a page without a cell_1 passes, too.
            await player.Until(() => player.Sees($"UIStoreSystem(Clone)/Panel/Pages/{tab}/Viewport/Content/cell_1") || player.Sees($"UIStoreSystem(Clone)/Panel/Pages/{tab}"), $"{tab} is there");
            await player.Wait(2);
            if (tab != MarketLableType.Gifts)
                player.Find<ViewStoreSystem>("UIStoreSystem(Clone)").Close();
            await player.Wait(.5f);
        }
    }
}
