using Game.Data;

namespace Game.Hall;

/// <summary>What the player owns, and what is missing for a price. Jewels make up for missing gold where a request says so.</summary>
public static class Purse
{
    static PlayerMessage.MsgPlayer? Player => LocalPlayerData.player;
    static int Rate => DataManager.Instance.PlayerCommonData.exchangeRate;

    /// <summary>How much the player has of a currency, or of a thing that is paid with.</summary>
    public static long Owned(int type, int id = 0) => type switch
    {
        ItemType.DATA_JSON_TYPE_MONEY => Player?.Money ?? 0,
        ItemType.DATA_JSON_TYPE_JEWEL => Player?.Jewel ?? 0,
        ItemType.DATA_JSON_TYPE_INTEGRAL => Player?.Integral ?? 0,
        ItemType.DATA_JSON_TYPE_CONTRIBUTION => Player?.Contribution ?? 0,
        ItemType.DATA_JSON_TYPE_PETCOIN => Player?.PetCoin ?? 0,
        ItemType.DATA_JSON_TYPE_ITEM => ItemManager.GetItemNumber(id),
        _ => 0,
    };

    /// <summary>Whether the player has for good what can be had only once. Gold comes for another one.</summary>
    public static bool HasForGood(int type, int id) => type switch
    {
        ItemType.DATA_JSON_TYPE_ROLE => RoleManager.IsHasRoleLongTime(id),
        ItemType.DATA_JSON_TYPE_CLOTHING => OwnedClothes.Has(id),
        ItemType.DATA_JSON_TYPE_EMOJI => RoleManager.UnlockedEmoji.Contains(id),
        ItemType.DATA_JSON_TYPE_HEAD_BOX => Player?.HeadBox.Any(frame => frame.HeadBoxId == id && frame.EndTime == Stay.ForGood) == true,
        ItemType.DATA_JSON_TYPE_FURNITURE => Player?.Furnitures.Any(piece => piece.Id == id && piece.LastTime == Stay.ForGood) == true,
        _ => false,
    };

    /// <summary>
    /// What rewards will bring the player, before they come: gold for what they have for good.
    /// Of companions the game tells that when it presents them.
    /// </summary>
    public static List<GameItemData?> Expect(string rewards) => Expect(ItemKit.TranslateItemsData(rewards));

    /// <inheritdoc cref="Expect(string)"/>
    public static List<GameItemData?> Expect(IEnumerable<GameItemData?> rewards) =>
    [
        .. rewards.Select(thing => thing is { m_Type: not ItemType.DATA_JSON_TYPE_ROLE } && HasForGood(thing.m_Type, thing.m_Id)
            ? ItemKit.TranslateItemData(Reward.GoldInstead(thing.m_Quality))
            : thing),
    ];

    /// <summary>Whether the player can pay gold and jewels together, those included that stand in for missing gold.</summary>
    public static bool CanPay(long gold, long jewels = 0) =>
        Owned(ItemType.DATA_JSON_TYPE_JEWEL) - jewels is >= 0 and var left && Owned(ItemType.DATA_JSON_TYPE_MONEY) + left * Rate >= gold;

    /// <summary>Whether jewels have to make up for gold: what requests call IsCostJewel.</summary>
    public static bool TakesJewelsFor(long gold) => Owned(ItemType.DATA_JSON_TYPE_MONEY) < gold;

    /// <summary>
    /// A price in gold, perhaps with jewels, as the player pays it: more jewels make up for missing gold.
    /// Whoever can't pay even so sees what to save for.
    /// </summary>
    public static IReadOnlyList<Reward> InGold(long gold, long jewels = 0)
    {
        if (Owned(ItemType.DATA_JSON_TYPE_MONEY) is var owned && owned < gold && CanPay(gold, jewels))
            (gold, jewels) = (owned, jewels + (gold - owned + Rate - 1) / Rate);
        return [.. new[] { Reward.Gold(gold), Reward.Jewels(jewels) }.Where(part => part.Num > 0)];
    }

    /// <summary>The kind of what the player lacks for a price; 0 if all is there.</summary>
    public static int Missing(params IEnumerable<Reward> price) => price.FirstOrDefault(part => Owned(part.Type, part.Id) < part.Num).Type;

    /// <summary>What the player lacks for a price, as the game says it; nothing if all is there.</summary>
    public static string? MissingInWords(IEnumerable<Reward> price) => Missing(price) switch
    {
        0 => null,
        ItemType.DATA_JSON_TYPE_MONEY => "金幣不足",
        ItemType.DATA_JSON_TYPE_JEWEL => "鑽石不足",
        ItemType.DATA_JSON_TYPE_INTEGRAL => "你的公會積分不足",
        _ => "道具不足",
    };

    /// <summary>Leads whoever can't pay to the shop.</summary>
    public static void OfferTopUp() => PWTool.ShowTips(
        "當前鑽石不足，是否進行儲值？", Alignment.MiddleCenter, canClickBack: true, hideClose: false,
        new BtnInfo { tagStr = "取消", btColorStr = PWTool.Btn_Red },
        new BtnInfo { tagStr = "儲值", btColorStr = PWTool.Btn_Lv, func = () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond) });
}
