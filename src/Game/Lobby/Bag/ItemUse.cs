using Game.Data;

namespace Game.Hall;

/// <summary>
/// Uses things of the bag, and shows what the server has given for them, neither more nor less. That comes even if the
/// window that has asked is closed by then.
/// </summary>
public static class ItemUse
{
    /// <summary>Unanswered requests, oldest first. Answers come in this order, and don't tell what has been used.</summary>
    static readonly List<Asked> waiting = [];

    /// <summary>The request that was given up last. Its answer may still come: it was slow, or the refusal meant another request.</summary>
    static Asked? late;

    static ItemUse() => ItemManager.OnDataEvent += OnItemEvent;

    /// <param name="button">Rests until the request has ended.</param>
    /// <param name="answered">Closes the window in its own way, then calls what it is given: that shows the things.</param>
    public static Pending Use(int item, int count, PopWindowBase? window = null, Button? button = null, Action<Action>? answered = null) =>
        Use([new() { ItemId = item, ItemNum = count }], button, new(item, window, answered, ContentsOf(item, count)));

    /// <summary>Reads books, which give nothing that could be shown.</summary>
    public static Pending Read(IEnumerable<ItemMessage.MsgItemData> books, Button button) => Use(books, button, new(Item: 0));

    /// <summary>Whether a gift out of a box is nothing for the player, who has it for good, while there are others in it.</summary>
    public static bool IsUseless(int box, GameItemData gift) =>
        Purse.HasForGood(gift.m_Type, gift.m_Id) && !ItemScript.Of(box).Gifts.All(other => Purse.HasForGood(other.Type, other.Id));

    /// <summary>Takes one of the things in a box.</summary>
    /// <inheritdoc cref="Use(int, int, PopWindowBase?, Button?, Action{Action}?)"/>
    public static Pending Choose(int box, int count, int choice, PopWindowBase window, Button? button, Action<Action> answered)
    {
        var request = new ItemMessage.UseChoiseItemReq_4404 { MsgItemData = new() { ItemId = box, ItemNum = count }, ItemId = choice };
        return Follow(Pending.Send<ItemMessage.UseChoiseItemResp_4404>(request, button), new(box, window, answered));
    }

    static Pending Use(IEnumerable<ItemMessage.MsgItemData> things, Button? button, Asked asked) =>
        Follow(Pending.Send<ItemMessage.UseItemResp_4402>(new ItemMessage.UseItemReq_4402 { MsgItemData = { things } }, button), asked);

    static Pending Follow(Pending pending, Asked asked)
    {
        waiting.Add(asked);
        pending.Ended += end =>
        {
            if (end != PendingEnd.Answer && waiting.Remove(asked))
                late = end == PendingEnd.Reconnect ? null : asked;
        };
        return pending;
    }

    static void OnItemEvent(DataEvent change, object? answer)
    {
        IEnumerable<ItemMessage.MsgItemData>? given = answer switch
        {
            ItemMessage.UseItemResp_4402 use => use.AddItemData,
            ItemMessage.UseChoiseItemResp_4404 choice => choice.AddItemData is { } one ? [one] : [],
            _ => null,
        };
        if (given == null || (waiting.FirstOrDefault() ?? late) is not { } asked)
            return;
        if (!waiting.Remove(asked))
            late = null;

        var gifts = ItemScript.Of(asked.Item).Gifts;
        if (gifts is [{ Type: ItemType.DATA_JSON_TYPE_BUFF } buff] && DataManager.Instance.BuffTable.TryGetValue(buff.Id, out var effect))
            PWTool.ShowMinTips($"{Tool.GetFont("現在起")}：{effect.name}", canRepeat: true);

        var givesAll = answer is ItemMessage.UseItemResp_4402
            && DataManager.Instance.ItemTable.GetValueOrDefault(asked.Item)?.funType != ItemFunction.Lucky;
        var things = given.Select((thing, place) => Describe(thing, GiftOf(thing.ItemId, place, gifts, givesAll))).ToList();
        // Some servers list nothing: then all has come that was in the box.
        if (things.Count == 0)
            things = asked.Contents ?? [];

        if (asked is { Window: { } window, Answered: { } answered } && window.IsAlive())
            answered(() => PWTool.ShowAwards(things));
        else
            PWTool.ShowAwards(things);
    }

    /// <summary>
    /// Which gift of a box has come. Currencies may have no ids of their own, and share one: of a box that gives everything, in its
    /// order, they are told by their place, and at any other place they have come instead of something else.
    /// </summary>
    static Reward GiftOf(int id, int place, IReadOnlyList<Reward> gifts, bool givesAll) => givesAll switch
    {
        true when gifts.ElementAtOrDefault(place) is var own && own.Id == id => own,
        true when id <= 0 => default,
        _ => gifts.FirstOrDefault(gift => gift.Id == id),
    };

    /// <summary>
    /// An answer names things by their id alone. What isn't in the box is a currency,
    /// which has come instead of something held already; without an id it is gold.
    /// </summary>
    static GameItemData? Describe(ItemMessage.MsgItemData given, Reward gift) => gift switch
    {
        { Type: 0 } when given.ItemId <= 0 => ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_MONEY, given.ItemId, given.ItemNum, 0, 0),
        { Type: 0 } => ItemKit.TranslateItemData(given.ItemId, given.ItemId, given.ItemNum, 0, 0),
        { Type: ItemType.DATA_JSON_TYPE_SKILL_CARD } card => ItemKit.TranslateItemData(card.Type, card.Id, 0, (int)given.ItemNum, 0),
        _ => ItemKit.TranslateItemData(gift.Type, gift.Id, given.ItemNum, gift.Lv, gift.Day),
    };

    /// <summary>What boxes that give everything will bring.</summary>
    static List<GameItemData?>? ContentsOf(int box, int count) =>
        DataManager.Instance.ItemTable.GetValueOrDefault(box)?.funType == ItemFunction.Full
            ? Purse.Expect(ItemScript.Of(box).Gifts.Select(gift => ItemKit.TranslateItemData(gift with { Num = gift.Num * count })))
            : null;

    /// <param name="Window">Waits for the answer.</param>
    sealed record Asked(int Item, PopWindowBase? Window = null, Action<Action>? Answered = null, List<GameItemData?>? Contents = null);
}
