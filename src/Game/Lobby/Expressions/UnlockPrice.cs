using Game.Data;

namespace Game.Hall;

/// <summary>What unlocking an emoji or a phrase costs.</summary>
/// <param name="WithJewels">Whether jewels make up for missing gold.</param>
public readonly record struct UnlockPrice(long Gold, long Jewels, bool WithJewels = true)
{
    /// <summary>What the player pays, each currency by itself.</summary>
    public IReadOnlyList<Reward> Parts =>
        Gold < 1 ? [Reward.Jewels((int)Jewels)]
        : WithJewels ? Purse.InGold(Gold)
        : [Reward.Gold((int)Gold)];

    /// <summary>Whether gold alone is too little.</summary>
    public bool TakesJewelsForGold => WithJewels && Purse.TakesJewelsFor(Gold);

    public bool IsGoldEnough => Purse.CanPay(Gold);

    public bool AreJewelsEnough => Purse.Owned(ItemType.DATA_JSON_TYPE_JEWEL) >= Jewels;

    public bool IsFree => Gold == 0 && Jewels == 0;

    public void ShowIn(SceneObject row, string path)
    {
        row.SetActive(path, !IsFree);
        if (IsFree)
            return;
        var (currency, price) = Gold > 0 ? (ItemType.DATA_JSON_TYPE_MONEY, Gold) : (ItemType.DATA_JSON_TYPE_JEWEL, Jewels);
        row.Find<Price>(path)!.Show(currency, price, withJewels: WithJewels);
    }
}
