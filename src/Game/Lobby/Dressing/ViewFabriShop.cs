/*
 * Sells clothes and lets the figure try them on. Show copies the worn clothes into tryOn,
 * OnSelectItem changes that list and dresses the model from it, and OnClose throws it away and
 * dresses the figure from the room's data. Select stores the tapped row and redraws both the cells
 * and the detail panel, so it is called after tryOn has been changed. OnClickBuy checks the price
 * of the selected row before it sends the request.
 */
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>The clothes shop. A tap tries something on, which changes nothing but what is seen, and says what it costs.</summary>
public sealed class ViewFabriShop(Transform transform) : LabelPage<RoleClothingData>(transform)
{
    /// <summary>What the figure has on here: its own clothes, until it tries on others or takes them off.</summary>
    List<RoleClothingData> tryOn = [];

    /// <summary>
    /// Null means that no detail is shown and there is nothing to buy.
    /// </summary>
    RoleClothingData? selected;

    /// <summary>
    /// Read anew from the room at each use, so it follows what is worn there; the lookup throws for
    /// an id that the table lacks.
    /// </summary>
    static IEnumerable<RoleClothingData> Own => Room.ClothData.Select(worn => DataManager.Instance.RoleClothesTable[worn.Id]);

    SceneObject Panel => transform.SceneObject.Find("RightPanel")!;

    public override void Show()
    {
        // Set before the base shows the page, because ShowRow marks a cell by looking into this
        // list.
        tryOn = [.. Own];
        base.Show();
        SetButton(Panel.Find("Mask")!, () => Select(null));
        SetButton(Panel.Find("Detail/Close")!, OnClose, "Close");
        SetButton(Panel.Find("Detail/Buy")!, OnClickBuy);
    }

    public override void Hide()
    {
        base.Hide();
        OnClose();
    }

    /// <summary>Clothes that have been bought say so from now on.</summary>
    public override void Refresh()
    {
        base.Refresh();
        RefreshDetail();
    }

    /// <summary>
    /// False sorts first: clothes not yet owned lead, and among them those with a price in money.
    /// Unowned rows at 500 money, 30 jewels and 200 money come out as 200 money, 500 money, 30
    /// jewels.
    /// </summary>
    protected override IEnumerable<RoleClothingData> RowsOf(int kind) =>
        from row in DataManager.Instance.RoleClothesTable.Values
        where row.type == kind && row is { showWay: 1, isDefault: not 1, IsFree: false } && row.Fits(CurrentModel.Sex)
        orderby OwnedClothes.Has(row.id), row.money == 0, row.money, row.jewel
        select row;

    protected override void ShowRow(SceneObject cell, RoleClothingData row)
    {
        ClothCard.Show(cell, row, tryOn.Contains(row));
        ShowWhetherOwned(cell, "Price", row);
        cell.Find<Price>("Price")!.ShowWhole(row.Price);
        SetButton(cell, () => OnSelectItem(row));
    }

    protected override void OnClickLable(string label)
    {
        // The detail belongs to a row of the old label and is closed before the rows change.
        Select(null);
        base.OnClickLable(label);
    }

    static void ShowWhetherOwned(SceneObject where, string price, RoleClothingData row)
    {
        var isOwned = OwnedClothes.Has(row.id);
        where.SetActive("HasItem", isOwned);
        where.SetActive(price, !isOwned);
    }

    void OnSelectItem(RoleClothingData row)
    {
        // A gown would hide it, and comes off first.
        var wasHidden = row.type is ClothType.Shirt or ClothType.Trouser && tryOn.RemoveAll(other => other.type == ClothType.Gown) > 0;
        // With a gown and this shirt both in the list, the first tap removes the gown and keeps
        // the shirt on; only the next tap takes the shirt off. This must be asked before the
        // following line empties the place.
        var isWorn = !wasHidden && tryOn.Contains(row);
        // Clears the place whichever way the tap goes, so that two pieces never share a mountpoint
        // after the new one is added.
        tryOn.RemoveAll(other => other.mountpoint == row.mountpoint);
        if (isWorn)
        {
            // The own piece comes back, unless that is what has been taken off; but nobody goes bald.
            tryOn.AddRange(Own.Where(own => own.mountpoint == row.mountpoint && (own != row || own.type == ClothType.Hair)));
        }
        else
        {
            tryOn.Add(row);
            Room.ChangeClothEffect();
        }
        CurrentModel.RefreshClothData(Room.ModelData.ToString(),
            [.. tryOn.Select(worn => new ClothMsg(worn.type, worn.id))], ModelContainer.FigureLayer);
        Select(row);
    }

    void Select(RoleClothingData? row)
    {
        // Stored first, since RefreshDetail reads the field.
        selected = row;
        RefreshRows();
        RefreshDetail();
    }

    void RefreshDetail()
    {
        if (selected is not { } row)
        {
            ClothDetail.Hide(Panel);
            return;
        }
        var luck = ClothDetail.LuckOf(row);
        ClothDetail.Show(Panel, row, luck == "" ? row.desc : $"{Tool.GetFont(row.desc)}\n<b><color=yellow>{luck}</color></b>");
        ShowWhetherOwned(Panel.Find("Detail")!, "Cost", row);
        Panel.Find<Price>("Detail/Cost/Price")!.Show(row.Price, withJewels: true);
        // After a purchase Refresh comes through here, and the button disappears along with the
        // price.
        Panel.SetActive("Detail/Buy", !OwnedClothes.Has(row.id));
    }

    /// <summary>The figure wears its own clothes again.</summary>
    void OnClose()
    {
        // The list is reset before Select redraws the rows, or the cells would still mark what was
        // tried on.
        tryOn = [.. Own];
        Room.Dress();
        Select(null);
    }

    void OnClickBuy()
    {
        if (selected is not { } row)
            return;
        if (!row.IsForSale)
        {
            PWTool.ShowTips("該服裝暫未推出");
        }
        else if (WhatIsShort(row.Price) is { } shortage)
        {
            PWTool.ShowMinTips(shortage, canRepeat: true);
        }
        else
        {
            // Jewels are offered only for a price in money, and only if Purse.TakesJewelsFor
            // agrees; a price in jewels sends false. The success message waits for
            // PendingEnd.Answer, so other endings stay silent here.
            Pending.Send<PlayerMessage.BuyRoleClothingResp_1112>(new PlayerMessage.BuyRoleClothingReq_1112
            {
                ClothingId = row.id, IsCostJewel = row.Price.Type == ItemType.DATA_JSON_TYPE_MONEY && Purse.TakesJewelsFor(row.Price.Num),
            }, Panel.Find<Button>("Detail/Buy")).EvenIfLate().Ended += end =>
            {
                if (end == PendingEnd.Answer)
                    PWTool.ShowMinTips("購買成功", canRepeat: true);
            };
        }
    }

    /// <summary>
    /// Null means that the purchase can go ahead. Missing names the kind that is short, with 0 for
    /// none, but short money is forgiven if Purse.CanPay accepts the sum: at a price of 500 that
    /// CanPay accepts, the result is null although money was reported missing.
    /// </summary>
    static string? WhatIsShort(Reward price) => Purse.Missing(price) switch
    {
        0 => null,
        ItemType.DATA_JSON_TYPE_MONEY => Purse.CanPay(price.Num) ? null : "金幣不足",
        ItemType.DATA_JSON_TYPE_JEWEL => "鑽石不足",
        _ => "道具數量不足",
    };
}
