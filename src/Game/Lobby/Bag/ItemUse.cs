using Game.Data;

namespace Game.Hall;

/// <summary>
/// Uses things of the bag, and shows what the server has given for them, neither more nor less. That comes even if the
/// window that has asked is closed by then.
/// </summary>
public static class ItemUse
{
    /// <summary>The windows that wait for an answer, by what they use, and how they close before the things are shown.</summary>
    static readonly Dictionary<int, (PopWindowBase Window, Action<Action> Answered)> waiting = [];

    static ItemUse() => ItemManager.OnDataEvent += OnItemEvent;

    /// <param name="button">Rests until the request has ended.</param>
    /// <param name="answered">Closes the window in its own way, then calls what it is given: that shows the things.</param>
    public static Pending Use(int item, int count, PopWindowBase? window = null, Button? button = null, Action<Action>? answered = null)
    {
        var request = new ItemMessage.UseItemReq_4402 { MsgItemData = { new ItemMessage.MsgItemData { ItemId = item, ItemNum = count } } };
        return Follow(Pending.Send<ItemMessage.UseItemResp_4402>(request, button), item, window, answered);
    }

    /// <summary>Takes one of the things in a box.</summary>
    /// <inheritdoc cref="Use"/>
    public static Pending Choose(int box, int count, int choice, PopWindowBase window, Button? button, Action<Action> answered)
    {
        var request = new ItemMessage.UseChoiseItemReq_4404 { MsgItemData = new() { ItemId = box, ItemNum = count }, ItemId = choice };
        return Follow(Pending.Send<ItemMessage.UseChoiseItemResp_4404>(request, button), box, window, answered);
    }

    static Pending Follow(Pending pending, int item, PopWindowBase? window, Action<Action>? answered)
    {
        if (window != null && answered != null)
            waiting[item] = (window, answered);
        pending.Ended += end =>
        {
            if (end is PendingEnd.Error or PendingEnd.Reconnect)
                waiting.Remove(item);
        };
        return pending;
    }

    static void OnItemEvent(DataEvent change, object? answer)
    {
        var (used, given) = answer switch
        {
            ItemMessage.UseItemResp_4402 { MsgItemData: [var item, ..] } use => (item.ItemId, use.AddItemData.AsEnumerable()),
            ItemMessage.UseChoiseItemResp_4404 { MsgItemData: { } box, AddItemData: { } one } => (box.ItemId, [one]),
            _ => (0, []),
        };
        if (used == 0)
            return;
        var gifts = ItemScript.Of(used).Gifts;
        if (gifts is [{ Type: ItemType.DATA_JSON_TYPE_BUFF } effect])
            PWTool.ShowMinTips($"{Tool.GetFont("現在起")}：{DataManager.Instance.BuffTable[effect.Id].name}", canRepeat: true);
        var things = given.Select(thing => Describe(thing, gifts)).ToList();
        if (waiting.Remove(used, out var asker) && asker.Window.IsAlive())
            asker.Answered(() => PWTool.ShowAwards(things));
        else
            PWTool.ShowAwards(things);
    }

    /// <summary>An answer names things by their id alone. What isn't in the box is a currency, which has come instead of something held already.</summary>
    static GameItemData? Describe(ItemMessage.MsgItemData given, IReadOnlyList<Reward> gifts) => gifts.FirstOrDefault(gift => gift.Id == given.ItemId) switch
    {
        { Type: 0 } => ItemKit.TranslateItemData(given.ItemId, given.ItemId, given.ItemNum, 0, 0),
        { Type: ItemType.DATA_JSON_TYPE_SKILL_CARD } card => ItemKit.TranslateItemData(card.Type, card.Id, 0, (int)given.ItemNum, 0),
        var gift => ItemKit.TranslateItemData(gift.Type, gift.Id, given.ItemNum, gift.Lv, gift.Day),
    };
}
