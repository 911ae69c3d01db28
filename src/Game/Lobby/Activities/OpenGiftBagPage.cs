/*
 * Sells a single pack and shows how long it is on offer. Redraw finds the goods through the LbId
 * of the listed activity, dresses the page with pictures named after its title, and leaves the
 * price or the refusal to PackButton. It runs again whenever the player's data change, so the
 * button follows a purchase.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>一杯茶禮: one small pack, at the end of the week.</summary>
public sealed class OpenGiftBagPage : ActivityBase
{
    /// <summary>The instance to which a paper lion comes.</summary>
    const int WithLion = 2;

    public override ActivityType ActType => ActivityType.YiYuanLiBao;

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, (_, _) => Redraw());
    }

    protected override void Redraw()
    {
        if (Listed is not { } act)
            return;
        var goods = DataManager.Instance.GoodsTable.GetValueOrDefault(act.LbId);
        SceneObject.SetImage("Picture", $"{act.Title}_Bg", neutral: "acts/cup-of-tea");
        SceneObject.SetImage("Panel/Title", RoleKit.WordPicture($"{act.Title}_Title"), resize: true);
        SetActive(SceneObject, "Panel/XiongMao", ActTypeId == WithLion);
        // Has to come before ShowTimeLeft, so that the countdown uses the server's times. Without
        // a state the earlier times stay.
        if (ActivityManager.GetYYLBInfo(ActTypeId) is { } state)
            (ActStartTime, ActEndTime) = (state.StartTime, state.EndTime);
        ShowTimeLeft();
        SetActive(SceneObject, "Panel/GiftBag", goods != null);
        SetActive(SceneObject, "Panel/ClickButton", goods != null);
        if (goods == null)
            return;
        RewardRow.Show(SceneObject.Find("Panel/GiftBag/Awards")!, ItemKit.TranslateItemsData(goods.commodity));
        PackButton.Show(SceneObject.Find("Panel/ClickButton")!, goods.dcRmb,
            ActivityKit.IsBought(goods.id) ? NotForSale.BoughtForGood : null, () => Cashier.Order(goods.id));
    }
}
