using Game.Data;

namespace Game.Hall;

/// <summary>What unlocking an emoji or a phrase costs. Jewels make up for missing gold.</summary>
public readonly record struct UnlockPrice(long Gold, long Jewels)
{
    /// <summary>Whether gold alone is too little.</summary>
    public bool TakesJewelsForGold => Purse.TakesJewelsFor(Gold);

    public bool IsGoldEnough => Purse.CanPay(Gold);

    public bool AreJewelsEnough => Purse.Owned(ItemType.DATA_JSON_TYPE_JEWEL) >= Jewels;

    public bool IsFree => Gold == 0 && Jewels == 0;

    public void ShowIn(SceneObject row, string path)
    {
        row.SetActive(path, !IsFree);
        if (!IsFree)
            row.Find<Price>(path)!.Show(Gold > 0 ? ItemType.DATA_JSON_TYPE_MONEY : ItemType.DATA_JSON_TYPE_JEWEL, Gold > 0 ? Gold : Jewels);
    }
}
