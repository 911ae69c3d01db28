namespace Game.Hall;

/// <summary>Why a pack can't be bought: what stands on its button, and what a press on it says.</summary>
sealed record NotForSale(string Label, string Reason)
{
    public static readonly NotForSale Bought = new("已購買", "請勿重複購買");
    public static readonly NotForSale BoughtForGood = new("已購買", "已購買");
    public static readonly NotForSale Taken = new("已領取", "已領取");
    public static readonly NotForSale Over = new("已過期", "當前商品限時活動已結束");
}
