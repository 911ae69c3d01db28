using Game.Data;

namespace Game.Hall;

/// <summary>All clothes that are cut for one figure. What is ticked goes into a basket, and the basket to a friend.</summary>
public sealed class PresentChoice : IL_UIBase
{
    const string Page = "Page/Boy/Middle", Basket = $"{Page}/Basket", SureGive = "SureGive";
    const string Coat = "2";

    /// <summary>The basket's length, and that of a piece with the way to the next one. More pieces lie on one another.</summary>
    const float BasketLength = 460, PieceLength = 88, PieceGap = 12;

    readonly List<RoleClothingData> _needBuy = [];
    List<RoleClothingData> rows = [];
    int figure;

    Tabs Labels => SceneObject.Find<Tabs>($"{Page}/ClothLable")!;

    public void Show(int forFigure)
    {
        figure = forFigure;
        _needBuy.Clear();
        UpdateCostText();
        Labels.Choose(Coat);
        Labels.Open(ListClothes);
    }

    public void OnGiven()
    {
        SetActive(SceneObject, SureGive, false);
        _needBuy.Clear();
        UpdateCostText();
        SceneObject.Find<UIScrollControl>($"{Page}/ScrollView")!.RefreshLayoutUI();
    }

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, (_, _) => ShowSum());
        RegistButtonAction($"{Basket}/Btn_Give", OnShowSendPanel);
        foreach (var way in (string[])["GiveFriendMask", "Panel/Close"])
            RegistButtonAction($"{SureGive}/{way}", () => SetActive(SceneObject, SureGive, false));
    }

    void ListClothes(string kind)
    {
        rows = [.. DataManager.Instance.RoleClothesTable.Values.Where(row => row.CanBeGiven && $"{row.type}" == kind && row.Fits(figure))];
        SceneObject.Find<UIScrollControl>($"{Page}/ScrollView")!.Open(rows.Count, ShowRow);
    }

    void ShowRow(int index, SceneObject card)
    {
        var row = rows[index];
        WishCard.Show(card, row, _needBuy.Contains(row));
        SetText(card, "Name", row.name);
        ItemKit.SetQualityTag(card.Find("Qulity")!, row.qulity);
        RegistButtonAction(card, "", () => Toggle(card, row));
    }

    void Toggle(SceneObject card, RoleClothingData row)
    {
        if (!_needBuy.Remove(row))
        {
            if (_needBuy.Count == WishList.MostPresents)
            {
                PWTool.ShowMinTips("禮籃已經滿了。", canRepeat: true);
                return;
            }
            _needBuy.Add(row);
        }
        ClothCard.Mark(card, _needBuy.Contains(row));
        UpdateCostText();
    }

    void UpdateCostText()
    {
        var basket = SceneObject.Find(Basket)!;
        SetText(basket, "Count", $"{_needBuy.Count} 件");
        ShowSum();
        RewardRow.Show(basket.Find("Clothes")!,
            _needBuy.Select(row => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_CLOTHING, row.id, 0, 0, 0)));
        basket.Find<HorizontalLayoutGroup>("Clothes")!.Spacing =
            MathF.Min(PieceGap, (BasketLength - PieceLength) / Math.Max(1, _needBuy.Count - 1) - PieceLength);
    }

    /// <summary>The basket says what it costs, and again beside the friends, where it is paid.</summary>
    void ShowSum()
    {
        foreach (var place in (string[])[Basket, $"{SureGive}/Panel/GiftView"])
            ViewWishSystem.ShowPrice(SceneObject.Find($"{place}/Sum")!, _needBuy);
    }

    void OnShowSendPanel()
    {
        if (_needBuy.Count == 0)
        {
            PWTool.ShowMinTips("請選擇要贈送的服裝", canRepeat: true);
            return;
        }
        var window = SceneObject.Find(SureGive)!;
        window.IsActive = true;
        window.Find<UIScrollControl>("Panel/GiftView/ScrollView")!
            .Open(_needBuy.Count, (index, cell) => WishCard.ShowGoods(cell, _needBuy[index]));
        var friends = FriendManager.GetFriends().Where(friend => friend.Type != RelationType.Blacklisted).ToList();
        SetActive(window, "Panel/TipstTxt", friends.Count == 0);
        window.Find<UIScrollControl>("Panel/FriendView")!.Open(friends.Count, (index, row) =>
        {
            PresentRow.Show(row, friends[index]);
            RegistButtonAction(row, "SendBtn", () => ViewWishSystem.OnBuyItem(_needBuy, friends[index].FriendId,
                [.. window.GetComponentsBelow<Button>().Where(button => button.Name == "SendBtn")]));
        });
    }
}
