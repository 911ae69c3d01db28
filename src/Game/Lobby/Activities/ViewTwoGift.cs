/*
 * Shows two packs side by side, each with its own price and its own mark of purchase. Redraw takes
 * both from the first entry of the server's configuration and lets SetGift fill one half each.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>雙喜盒: two packs of the festival, both once.</summary>
public sealed class ViewTwoGift : ActivityBase
{
    public override ActivityType ActType => ActivityType.TwoGift;

    public override bool MiniPage => true;

    protected override void Redraw()
    {
        var state = ActivityManager.GetLglbData(ActTypeId);
        var packs = state?.ConfigData.FirstOrDefault();
        // Without a state or an entry the whole panel is hidden.
        SetActive(SceneObject, "BuyPanel", packs != null);
        if (packs == null)
            return;
        SetGift(packs.LbId, "BuyPanel/Libao1", packs.LbGift, state!.GotIds.Contains(packs.LbId));
        SetGift(packs.Lb2Id, "BuyPanel/Libao2", packs.Lb2Gift, state.GotIds.Contains(packs.Lb2Id));
    }

    /// <summary>
    /// Hides its half if the goods aren't in the table, so one missing pack doesn't harm the other.
    /// </summary>
    void SetGift(int id, string root, int worth, bool isBought)
    {
        var goods = DataManager.Instance.GoodsTable.GetValueOrDefault(id);
        SetActive(SceneObject, root, goods != null);
        if (goods == null)
            return;
        SetText($"{root}/Name", goods.name);
        SetPlainText($"{root}/Seal/Tips", $"{worth}");
        RewardRow.Show(SceneObject.Find($"{root}/ItemRoot")!, ItemKit.TranslateItemsData(goods.commodity));
        PackButton.Show(SceneObject.Find($"{root}/GetBtn")!, goods.dcRmb,
            isBought ? NotForSale.BoughtForGood : null, () => Cashier.Order(id));
    }
}
