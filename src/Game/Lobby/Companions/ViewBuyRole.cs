/*
 * Lists the rows of RoleBuyTable for one companion and sends the chosen one to the server;
 * RoleManager takes the answer, so the window closes without waiting for it.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Offers a companion for some days or for good.</summary>
public sealed class ViewBuyRole : IL_UIWindow
{
    /// <summary>
    /// Has to be set before Started, which reads it to pick the offers.
    /// </summary>
    public int roleId { get; set; }

    protected override void Started()
    {
        base.Started();
        // A companion without offers gets an empty list.
        var offers = DataManager.Instance.RoleBuyTable.GetValueOrDefault(roleId)?.Values.ToList() ?? [];
        SceneObject.Find<UIScrollControl>("Scroll View")?.Open(offers.Count, (index, row) =>
        {
            var offer = offers[index];
            SetPlainText(row, "Time", "使用期限：" + (offer.day < 0 ? "永久" : $"{offer.day}天"));
            row.Find<Price>("Buy/Price")?.Show(offer.buyType, offer.buyNumber);
            SetButtonAction(row, "Buy", () => OnClickBuy(offer));
        });
    }

    void OnClickBuy(RoleBuyData offer)
    {
        // Only these two currencies are counted here; an offer in another one goes straight to the
        // request.
        if (offer.buyType is ItemType.DATA_JSON_TYPE_MONEY or ItemType.DATA_JSON_TYPE_JEWEL && Purse.Owned(offer.buyType) < offer.buyNumber)
        {
            PWTool.ShowMinTips(offer.buyType == ItemType.DATA_JSON_TYPE_MONEY ? "金币不足" : "钻石不足", canRepeat: true);
            return;
        }
        Pending.Send<PlayerMessage.BuyRoleResp_1100>(new PlayerMessage.BuyRoleReq_1100 { RoleId = offer.roleId, Day = offer.day });
        Close();
    }
}
