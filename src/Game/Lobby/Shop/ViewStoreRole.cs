/*
 * Lays out the offered packs in a scroll view and dresses the player's portrait in the one at the
 * centre. InitRoleData names each cell by its index in m_Clothes; the view's selection event
 * brings that name back, and OnSelectRole turns it into pack, words, price and clothes. Both
 * buttons act on m_Selected, which is null until the first selection. The window closes when the
 * selected goods are delivered.
 */
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>The shop's clothes from near: the player's figure wears the pack that stands in the middle.</summary>
public sealed class ViewStoreRole : PopWindowBase
{
    const int LeastQuality = 3, MostQuality = 5;

    TablesMessage.GameGoodsDataNew[] m_Clothes = [];
    TablesMessage.GameGoodsDataNew? m_Selected;
    EnhanceScrollView m_EnhanceScrollView = null!;

    /// <summary>
    /// SelectID searches m_Clothes at once, so Created must have filled it by the time CreateMenu
    /// returns. An id that isn't on offer gives a start index of -1.
    /// </summary>
    public static void Open(int goodsId) => ScreenManager.Instance.CreateMenu<ViewStoreRole>(UIPath.UI_StoreRolePanel)?.SelectID(goodsId);

    /// <summary>Begins with a pack; to be called before the first frame.</summary>
    public void SelectID(int id) => m_EnhanceScrollView.startCenterIndex = Array.FindIndex(m_Clothes, pack => pack.Id == id);

    protected override void Created()
    {
        base.Created();
        m_EnhanceScrollView = SceneObject.Find<EnhanceScrollView>("Panel/RoleScrollView")!;
        m_EnhanceScrollView.OnSelectItemEvent += name => OnSelectRole(m_Clothes[int.Parse(name)]);
        InitRoleData();
        // The portrait has to exist before the first selection, since OnSelectRole finds it to try
        // the clothes on.
        SceneObject.Find("Panel/Role")!.AddComponent<PlayerPortrait>().ShowOwn();
        Cashier.Delivered += OnDelivered;
        // Cashier outlives the window, and without this its event would keep calling a closed one.
        AtEnd(() => Cashier.Delivered -= OnDelivered);
        // What is given to a friend counts, too.
        PlayerManager.Listen(this, (_, _) => ShowBuyButton());
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/BuyButton", () =>
        {
            if (m_Selected == null)
                return;
            if (PackPages.IsSoldOut(m_Selected))
                PWTool.ShowMinTips("限購商品，請勿重複購買", canRepeat: true);
            else
                Cashier.Order(m_Selected.Id);
        });
        RegistButtonAction("Panel/FreeButton", () =>
        {
            if (m_Selected != null)
                PWTool.ShowSendGift(m_Selected.Id);
        });
    }

    void InitRoleData()
    {
        m_Clothes = DressPacks.Offered();
        var pattern = SceneObject.Find("Panel/RoleScrollView/Item")!;
        foreach (var (index, pack) in m_Clothes.Index())
        {
            var cell = pattern.Clone(pattern.Transform.Parent);
            cell.Name = index.ToString();
            // The first thing in the pack decides the background. Only qualities 3 to 5 are used:
            // 2 becomes store_role_3, 6 becomes store_role_5, and a pack without a readable thing
            // counts as 3.
            var quality = ItemKit.TranslateItemsData(pack.Commodity).FirstOrDefault()?.m_Quality ?? LeastQuality;
            SetImage(cell, "", $"store_role_{Math.Clamp(quality, LeastQuality, MostQuality)}");
            DressPacks.LayOut(cell.Find("Mask/Clothes")!, pack);
            SetText(cell, "Name", StoreManager.NameOf(pack));
            SetActive(cell, "Disc", DressPacks.IsCheaper(pack));
            cell.IsActive = true;
            m_EnhanceScrollView.listEnhanceItems.Add(cell.GetComponent<EnhanceItem>()!);
        }
    }

    void OnSelectRole(TablesMessage.GameGoodsDataNew pack)
    {
        m_Selected = pack;
        SetText("Panel/Explain", StoreManager.WordsOf(pack)?.explain ?? "");
        SetText("Panel/BuyButton/Text", Price.ToPay(pack.DcRmb));
        ShowBuyButton();
        ClothMsg[] clothes = [.. DressPacks.ClothesOf(pack).Select(garment => new ClothMsg(garment.type, garment.id))];
        // A pack without clothes leaves the portrait in what it wore before.
        if (clothes.Length > 0)
            SceneObject.Find<PlayerPortrait>("Panel/Role")!.TryOn(clothes);
    }

    /// <summary>
    /// Runs on selection and again on news of the player, because a purchase may use up the limit
    /// while the pack stays in the middle.
    /// </summary>
    void ShowBuyButton() => SceneObject.SetOpen("Panel/BuyButton", m_Selected == null || !PackPages.IsSoldOut(m_Selected));

    void OnDelivered(WareType type, int goods, ViewAddItem? window)
    {
        // The type is compared too, as the number alone says only which ware of its kind it is.
        // With nothing selected the comparison with null fails and the window stays.
        if (type == WareType.Goods && goods == m_Selected?.Id)
            Close();
    }
}
