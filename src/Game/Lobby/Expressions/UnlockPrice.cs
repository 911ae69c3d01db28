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

    /// <summary>Leads whoever can't pay to the shop.</summary>
    public static void OfferTopUp() => PWTool.ShowTips("當前鑽石不足，是否進行儲值？", Alignment.MiddleCenter, canClickBack: true, hideClose: false,
        new BtnInfo { tagStr = "取消", btColorStr = PWTool.Btn_Red },
        new BtnInfo { tagStr = "儲值", btColorStr = PWTool.Btn_Lv, func = () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond) });
}
