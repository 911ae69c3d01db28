/*
 * Tells by text and colour whether a free gift waits, drawn anew when StoreManager or
 * PlayerManager tells a change.
 */
namespace Game.Hall;

/// <summary>商城: whether the free gift of the day waits.</summary>
public sealed class StoreMenuCard : MenuCard
{
    public override int Module => 39;
    protected override string Screen => UIPath.UI_StoreSystem;

    protected override void Created()
    {
        base.Created();
        StoreManager.Listen(this, RefreshAt);
        PlayerManager.Listen(this, RefreshAt);
        // Asked only after the listeners stand, so that a change which follows redraws the card.
        StoreManager.GetGoodsInfoReq3007((int)MarketLableType.Gifts);
    }

    protected override void Refresh()
    {
        var waits = StoreManager.IsHasFreeGift();
        SceneObject.SetText("Gift/Text", waits ? "今天還沒拿" : "明天再來");
        SceneObject.SetTextColor("Gift/Text", Color.Parse(waits ? "#FFD866" : "#D9CDB2"));
    }
}
