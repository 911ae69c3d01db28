/*
 * Shows what the first purchase earns and follows the state that Cashier keeps. Ensure has two
 * uses: it requests the gift if one waits, and otherwise closes the window and opens the shop at
 * the Gifts page. Success is handled in OnActivityDataEvent, where OnRecFirstReCharge shows the
 * awards and closes; other events only redraw the button. The cells and the awards both read
 * Things, so they name the same goods.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>What the first purchase earns besides: a companion, a thing, gold and diamonds, once.</summary>
public sealed class ViewFirstReCharge : PopWindowBase
{
    public override bool NeedEffectBG => false;

    protected override bool ClearCloseMask => true;

    static FristRechargeData Gift => DataManager.Instance.FirstReChargeData;

    /// <summary>
    /// The order is fixed: thing, gold, diamonds. Started pairs the entries by place with the cells
    /// "item", "money" and "jewel", so what the table doesn't give must stay as null; leaving it
    /// out would shift the rest into the wrong cells.
    /// </summary>
    static IEnumerable<GameItemData?> Things =>
    [
        Thing,
        Gift.money > 0 ? ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_MONEY, -1, Gift.money, 0, 0) : null,
        Gift.jewel > 0 ? ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_JEWEL, -1, Gift.jewel, 0, 0) : null,
    ];

    /// <summary>The table needn't say what kind it is: then it lies in the bag.</summary>
    static GameItemData? Thing => Reward.ReadAll(Gift.itemJson) is [var thing, ..]
        ? ItemKit.TranslateItemData(thing.Type > 0 ? thing : thing with { Type = ItemType.DATA_JSON_TYPE_ITEM })
        : null;

    protected override void Created()
    {
        base.Created();
        Cashier.Listen(this, OnActivityDataEvent);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Ensure", () =>
        {
            if (Cashier.HasFirstGift)
            {
                var request = new ActivityMessage.ReceiveFristRechargeReq_10101();
                // No awards are shown here; they wait for the event that Cashier tells.
                Pending.Send<ActivityMessage.ReceiveFristRechargeResp_10101>(request, SceneObject.Find<Button>("Panel/Ensure"));
            }
            else
            {
                OnReCharge();
            }
        });

        RefreshButton();
        SetText("Panel/Root/Condition",
            TextLanguage.Choose($"一次买满{Gift.minBuyJewel}钻石，就送这份礼。", $"一次買滿{Gift.minBuyJewel}鑽石，就送這份禮。"));
        SetActive(SceneObject, "Panel/Root/Condition", Gift.minBuyJewel > 0);

        foreach (var (name, thing) in new[] { "item", "money", "jewel" }.Zip(Things))
        {
            var cell = SceneObject.Find($"Panel/Root/{name}")!;
            cell.IsActive = thing != null;
            if (thing == null)
                continue;
            ItemKit.SetItemPropData(cell.Find("Icon")!, thing);
            // The count stands in the Info line already, as in "name x5".
            cell.SetActive("Icon/num", false);
            SetButtonAction(cell, "Icon", () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
            SetText(cell, "Info", $"{thing.m_Name} x{thing.m_Count}");
        }

        var role = DataManager.Instance.RoleTable.GetValueOrDefault(Gift.roleId);
        SetActive(SceneObject, "Panel/Root/role", role != null);
        // Without a role in the table its place is hidden and the method ends, so steps that don't
        // concern the role belong above this.
        if (role == null)
            return;
        SceneObject.SetFigure("Panel/Root/role/Icon", role.id, "lobby_");
        SetText("Panel/Root/role/Info", role.name);
        RegistButtonAction("Panel/Root/role/Trigger", () =>
            ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_ROLE, role.id, count: 1, isShowUse: false));
    }

    void RefreshButton()
    {
        // The pattern fails on null as well, so the button is hidden both while there is no record
        // and after the gift has been received.
        SetActive(SceneObject, "Panel/Ensure", Cashier.FirstPurchases is { Receive: false });
        SetText("Panel/Ensure/Tips", Cashier.HasFirstGift ? "領取" : "儲值");
    }

    void OnReCharge()
    {
        Close();
        ViewStoreSystem.OpenPage((int)MarketLableType.Gifts);
    }

    void OnActivityDataEvent(DataEvent change, object? data)
    {
        if (change != DataEvent.OnRecFirstReCharge)
        {
            RefreshButton();
            return;
        }
        // A list of its own is needed for the Insert below. The role goes in second, which makes
        // the order thing, role, gold, diamonds; entries that are null stay in.
        List<GameItemData?> given = [.. Things];
        given.Insert(1, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ROLE, Gift.roleId, 1, 0, 0));
        PWTool.ShowAwards(given);
        Close();
        SDKMessager.GameEvent("FirstBuy");
        SDKMessager.ResourcesChange(isRec: true, isRefreshData: true, "首充", given);
    }
}
