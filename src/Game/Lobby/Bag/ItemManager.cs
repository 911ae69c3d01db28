namespace Game.Hall;

/// <summary>The player's bag as the server last told it, and whether something new lies in it.</summary>
public sealed class ItemManager : ManagerBase<ItemManager>
{
    static readonly Dictionary<int, ItemMessage.MsgItemData> itemTable = [];
    static readonly SeenThings<int> oldItem = new("oldItem");

    /// <summary>Something has come that the bag didn't hold; the bag's screen clears this.</summary>
    public static bool HasNewItem { get; private set; }

    /// <summary>Asks the server for the whole bag.</summary>
    public static void Refresh() => NetControl.Request(new ItemMessage.GetItemBackpackReq_4401());

    public static int GetItemNumber(int itemId) =>
        itemTable.TryGetValue(itemId, out var item) ? (int)Math.Min(item.ItemNum, int.MaxValue) : 0;

    /// <summary>The bag itself, by item: to look at, not to change.</summary>
    public static IReadOnlyDictionary<int, ItemMessage.MsgItemData> GetAllItem() => itemTable;

    /// <summary>A gift at the card table has left so many of an item.</summary>
    public static void OnUseGift(int itemId, long itemNum)
    {
        if (!itemTable.TryGetValue(itemId, out var item))
            return;
        item.ItemNum = itemNum;
        DropIfUsedUp(itemId);
    }

    /// <summary>Notes that the player has seen what is new, and lets the marks go out.</summary>
    public static void LookAtNewItems()
    {
        HasNewItem = false;
        Tell(DataEvent.OnUpdateItem, null);
    }

    /// <summary>Whether the player has looked at such an item before.</summary>
    public static bool IsOld(int itemId) => oldItem.Contains(itemId);

    public static void ReadItem(int itemId) => oldItem.Add(itemId);

    protected internal override void Forget()
    {
        itemTable.Clear();
        HasNewItem = false;
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("Bag", () => HasNewItem);
        SDKMessager.CountItem = GetItemNumber;
        Receive<ItemMessage.GetItemBackpackResp_4401>(OnGetBag);
        Receive<ItemMessage.ItemDataUpdateResp_4500>(OnUpdateItem);
        Receive<ItemMessage.UseItemResp_4402>(OnUseItem);
        Receive<ItemMessage.SellItemResp_4403>(OnSellItem);
        Receive<ItemMessage.UseChoiseItemResp_4404>(box => Tell(DataEvent.OnGetMultiGift, box));
    }

    static void OnGetBag(ItemMessage.GetItemBackpackResp_4401 bag)
    {
        itemTable.Clear();
        foreach (var item in bag.MsgItemData)
            itemTable[item.ItemId] = item;
        Tell(DataEvent.OnGetItemList, bag);
    }

    static void OnUpdateItem(ItemMessage.ItemDataUpdateResp_4500 update)
    {
        foreach (var item in update.MsgItemData)
        {
            if (itemTable.TryGetValue(item.ItemId, out var held))
                held.ItemNum = item.ItemNum;
            else
                (itemTable[item.ItemId], HasNewItem) = (item, true);
            DropIfUsedUp(item.ItemId);
        }
        Tell(DataEvent.OnUpdateItem, update);
    }

    static void OnSellItem(ItemMessage.SellItemResp_4403 sale)
    {
        foreach (var sold in sale.MsgItemData)
        {
            if (!itemTable.TryGetValue(sold.ItemId, out var held))
                continue;
            held.ItemNum -= sold.ItemNum;
            DropIfUsedUp(sold.ItemId);
        }
        Tell(DataEvent.OnSellItem, sale);
    }

    /// <summary>The new counts come by themselves, with an update.</summary>
    static void OnUseItem(ItemMessage.UseItemResp_4402 use)
    {
        Tell(DataEvent.OnUseItem, use);
        SDKMessager.GameEvent(SDKEventType.道具使用);
    }

    static void DropIfUsedUp(int itemId)
    {
        if (itemTable[itemId].ItemNum < 1)
            itemTable.Remove(itemId);
    }
}
