using Game.Data;

namespace Game.Hall;

/// <summary>Clothes as presents. Its three panels open from the dressing room, the player's own card, and those of others.</summary>
public sealed class ViewWishSystem : PopWindowBase
{
    const string Wish = "Wish", MyWish = "MyWish", Give = "Give";

    string _panel = "";

    /// <summary>The list is a page, the two others are small windows.</summary>
    public override bool NeedEffectBG => _panel == Wish;

    protected override bool IsHandAction => true;

    /// <summary>Shows what friends wish for, and all that can be given to them.</summary>
    public void ShowWishListPanel()
    {
        Open(Wish);
        SceneObject.AddComponent<ViewWishListPanel>().OnShowWishListPanel();
    }

    /// <summary>Lets the player choose what to wish for.</summary>
    /// <param name="pos">The place of the wish, from 1 on.</param>
    public void ShowMyWish(int pos)
    {
        Open(MyWish);
        SceneObject.AddComponent<ViewChoiceWishPanel>().OnShowChoicePanel(pos);
    }

    /// <summary>Offers to grant somebody's wish.</summary>
    public void ShowGiving(int clothesId, PlayerMessage.MsgOhterPlayer friend)
    {
        Open(Give);
        SceneObject.AddComponent<ViewWishGivePanel>().OnShowGivePanel(clothesId, friend);
    }

    /// <summary>What clothes cost together.</summary>
    public static (long Gold, long Jewels) GetPrice(IEnumerable<RoleClothingData> clothes)
    {
        var prices = clothes.Select(row => row.Price).ToLookup(price => price.Type, price => (long)price.Num);
        return (prices[ItemType.DATA_JSON_TYPE_MONEY].Sum(), prices[ItemType.DATA_JSON_TYPE_JEWEL].Sum());
    }

    /// <summary>Shows on a row made from the template "GiftSum" what the player pays for clothes together.</summary>
    public static void ShowPrice(SceneObject sum, IEnumerable<RoleClothingData> clothes)
    {
        var (gold, jewels) = GetPrice(clothes);
        var parts = Purse.InGold(gold, jewels);
        foreach (var (name, type) in new[] { ("Gold", ItemType.DATA_JSON_TYPE_MONEY), ("Jewel", ItemType.DATA_JSON_TYPE_JEWEL) })
            sum.Find<Price>(name)!.Show(type, parts.FirstOrDefault(part => part.Type == type).Num);
    }

    /// <summary>Pays for clothes and gives them to somebody, or leads to the shop. Jewels make up for missing gold.</summary>
    /// <param name="buttons">They rest until the server has answered.</param>
    public static void OnBuyItem(IReadOnlyCollection<RoleClothingData> tryOnList, string playerId, params Button?[] buttons)
    {
        var (gold, jewels) = GetPrice(tryOnList);
        if (!Purse.CanPay(gold, jewels))
        {
            Purse.OfferTopUp();
            return;
        }

        var request = new PlayerMessage.SendRoleClothingReq_1117
        {
            RoleId = playerId,
            IsCostJewel = Purse.TakesJewelsFor(gold),
            ClothingId = { tryOnList.Select(row => row.id) },
        };

        IEnumerable<int> granted = request.ClothingId;
        Pending.Send<PlayerMessage.SendRoleClothingResp_1117>(request, answer =>
        {
            granted = answer.ClothingId is { Count: > 0 } named ? named : granted;
            return true;
        }, buttons).EvenIfLate().Ended += end =>
        {
            if (end == PendingEnd.Answer)
                MarkGranted(playerId, granted);
            // Another friend was quicker: neither the list of friends nor a card offers the wish any more.
            if (end != PendingEnd.Error)
                return;
            FriendManager.Refresh();
            PlayerManager.OnGetOhterPlayerInfoReq_1010(playerId);
        };
    }

    protected override void Created()
    {
        base.Created();
        RoleManager.Listen(this, OnRoleDataEvent);
    }

    protected override void Started()
    {
        if (_panel == "")
            ShowWishListPanel();
    }

    void Open(string panel)
    {
        _panel = panel;
        InitMask();
        if (!NeedEffectBG)
            PopWindow(.02f);
    }

    void OnRoleDataEvent(DataEvent change, object? answer)
    {
        if ((change, _panel) is (DataEvent.OnSendWish, Give) or (DataEvent.OnUpdataWishData, MyWish))
            Close();
        else if (change == DataEvent.OnSendWish)
            GetComponent<ViewWishListPanel>()?.OnGiven();
    }

    /// <summary>The list of friends comes with its wishes only now and then.</summary>
    static void MarkGranted(string friendId, IEnumerable<int> clothes)
    {
        foreach (var wish in FriendManager.GetFriendById(friendId)?.WishData.Where(wish => clothes.Contains(wish.ClothingId)) ?? [])
            wish.PlayerId = LocalPlayerData.id;
    }
}
