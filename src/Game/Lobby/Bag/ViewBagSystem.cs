using Game.Data;

namespace Game.Hall;

/// <summary>The player's bag: everything in it, by kind, and what can be done with it.</summary>
public sealed class ViewBagSystem : PopWindowBase
{
    const string Message = "Panel/ItemMessage", List = "Panel/Scroll View";

    /// <summary>The kinds of things that a press uses: they stand before all others.</summary>
    static readonly int[] usableKinds = [1, 2, 6, 7, 8, 10, 12, 13];

    /// <summary>The tabs; the kinds of things in them are numbered alike, and the first holds everything.</summary>
    static readonly string[] bagTypes = ["All", "Role", "Tool", "Skill"];

    List<GameItemData> _itemList = [];
    int selected;

    Tabs Kinds => SceneObject.Find<Tabs>("Panel/ButtonArray")!;

    UIScrollControl ScrollRect => SceneObject.Find<UIScrollControl>(List)!;

    protected override void Started()
    {
        base.Started();
        RegistButtonAction($"{Message}/UsingButton", () => Use(_itemList[selected]));
        ItemManager.Listen(this, OnItemEvent);
        SkillCardManager.Listen(this, OnItemEvent);
        AtEnd(ItemManager.LookAtNewItems);
        Kinds.Open(OnClickItemType);
    }

    /// <summary>Shows a tab anew, from its top, with its first thing chosen.</summary>
    void OnClickItemType(string selectType) => Fill(selectType, kept: null);

    /// <param name="kept">The thing that stays chosen if it is still there; the list stays where it is, too.</param>
    void Fill(string selectType, GameItemData? kept)
    {
        var bagType = Array.IndexOf(bagTypes, selectType);
        _itemList =
        [
            .. ThingsOf(bagType),
            .. selectType is "All" or "Skill" ? Cards : [],
        ];
        var hasItems = _itemList.Count > 0;
        SetActive(SceneObject, $"{Message}/Information", hasItems);
        SetActive(SceneObject, $"{Message}/Description", hasItems);
        SetActive(SceneObject, $"{Message}/UsingButton", hasItems);
        // Of two cards that are alike the nearer one is meant.
        selected = Enumerable.Range(0, _itemList.Count)
            .Where(index => IsSame(_itemList[index], kept))
            .OrderBy(index => Math.Abs(index - selected)).FirstOrDefault();
        ScrollRect.Open(_itemList.Count, Init, isInit: kept == null);
        if (hasItems)
            SelectedItem(selected);
    }

    static bool IsSame(GameItemData item, GameItemData? other) =>
        (item.m_Type, item.m_Id, item.m_Lv) == (other?.m_Type, other?.m_Id, other?.m_Lv);

    /// <summary>What the bag lists, usable things first, then by rank.</summary>
    public static IEnumerable<GameItemData> ThingsOf(int bagType) =>
        ItemManager.GetAllItem().Values.Where(item => IsOfKind(item.ItemId, bagType)).Select(Describe).OfType<GameItemData>()
            .Where(item => item.m_Icon != "" && IsOfSomebodyHere(item))
            .OrderByDescending(item => item.m_CanUse > 0 && usableKinds.Contains(item.m_FunType)).ThenByDescending(item => item.m_Quality);

    static IEnumerable<GameItemData> Cards => SkillCardManager.GetAllSkillCards()
        .Where(card => SkillCardManager.RowOf(card)?.quality is >= 1 and <= 6)
        .OrderByDescending(card => card.Lv)
        .Select(card => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card.TemplateId, 0, card.Lv, 0))
        .OfType<GameItemData>();

    static bool IsOfKind(int item, int bagType) =>
        DataManager.Instance.ItemTable.TryGetValue(item, out var row) && (bagType == 0 || row.bagType == bagType);

    /// <summary>Fragments of a role and pictures of one are hidden with the role.</summary>
    static bool IsOfSomebodyHere(GameItemData item)
    {
        const string Head = "HeadIMG_";
        return !item.m_Icon.StartsWith(Head, StringComparison.Ordinal)
            || int.TryParse(item.m_Icon.Split('_')[1], out var id) && DataManager.Instance.RoleTable.ContainsKey(id);
    }

    static GameItemData? Describe(ItemMessage.MsgItemData item)
    {
        var data = ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ITEM, item.ItemId, item.ItemNum, 0, 0);
        data?.m_CreateTime = item.CreatTime;
        return data;
    }

    void Init(int index, SceneObject cell)
    {
        var item = _itemList[index];
        RegistButtonAction(cell, "", () => SelectedItem(index));
        ItemKit.SetItemPropData(cell, item, showItemEffect: false);
        SetActive(cell, "usAbleIcon", item.m_CanUse > 0);
        SetActive(cell, "selected", index == selected);
    }

    void SelectedItem(int index)
    {
        (var before, selected) = (selected, index);
        ScrollRect.RefreshIndex(before);
        ScrollRect.RefreshIndex(index);

        var item = _itemList[index];
        var cell = SceneObject.Find($"{Message}/Information/Item")!;
        ItemKit.SetItemPropData(cell, item);
        SetActive(cell, "num", false);
        SetText($"{Message}/Information/Name", item.m_Name);
        ItemKit.SetQualityTag(SceneObject.Find($"{Message}/Information/Quality")!, item.m_Quality);
        var isCard = item.m_Type == ItemType.DATA_JSON_TYPE_SKILL_CARD;
        SetText($"{Message}/Information/Count", isCard ? "等級" : "數量");
        SetPlainText($"{Message}/Information/Count/Value", Tool.NumberToUint(isCard ? item.m_Lv : item.m_Count));
        SceneObject.Find<ScrollRect>($"{Message}/Description")!.NormalizedPosition = System.Numerics.Vector2.UnitY;
        SetText($"{Message}/Description/Viewport/Content/Text", "　　" + item.m_Desc);
        SetActive(SceneObject, $"{Message}/UsingButton", item.m_CanUse > 0);
    }

    static void Use(GameItemData item)
    {
        if (ViewBoxItemData.IsBox(item))
            ViewBoxItemData.ShowBoxItemDetail(item, isShowUse: true);
        else
            ViewItemData.ShowPropDetail(item, isShowUse: true);
    }

    void OnItemEvent(DataEvent change, object? data)
    {
        // The list comes again with each new line, perhaps just when the player is about to press a button.
        if (change is DataEvent.OnGetItemList)
            Fill(Kinds.Chosen, _itemList.ElementAtOrDefault(selected));
        else if (change is DataEvent.OnUseItem or DataEvent.OnGetMultiGift or DataEvent.OnUpdateItem or DataEvent.OnSellItem)
            OnClickItemType(Kinds.Chosen);
    }
}
