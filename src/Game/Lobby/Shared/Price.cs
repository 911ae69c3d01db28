using System.Globalization;
using Game.Data;

namespace Game.Hall;

/// <summary>Says what something costs: the picture of the currency, and the amount, in red as long as the player can't pay it.</summary>
public sealed class Price : Component
{
    static readonly Color red = Color.Parse("#FF0000");

    Color own;

    static PlayerMessage.MsgPlayer? Player => LocalPlayerData.player;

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

    /// <summary>Whether the player can pay this much gold, made up with jewels where the gold is short.</summary>
    public static bool IsGoldEnough(long price) =>
        Owned(ItemType.DATA_JSON_TYPE_MONEY) + Owned(ItemType.DATA_JSON_TYPE_JEWEL) * DataManager.Instance.PlayerCommonData.exchangeRate >= price;

    /// <summary>A price in gold as the player pays it: jewels make up for what is missing.</summary>
    public static IReadOnlyList<Reward> InGold(int price)
    {
        var (gold, rate) = ((int)Math.Min(price, Owned(ItemType.DATA_JSON_TYPE_MONEY)), DataManager.Instance.PlayerCommonData.exchangeRate);
        return [.. new[] { Reward.Gold(gold), Reward.Jewels((price - gold + rate - 1) / rate) }.Where(part => part.Num > 0)];
    }

    /// <summary>Real money, which the server counts in hundredths: 780 is "HK$ 7.8".</summary>
    public static string InMoney(long hundredths) => string.Create(CultureInfo.InvariantCulture, $"HK$ {hundredths / 100m:0.##}");

    /// <param name="id">Which thing, if the price is paid in things of the bag.</param>
    /// <param name="isPaid">The player has paid already, so it doesn't matter what is left.</param>
    public void Show(int type, long amount, int id = 0, bool isPaid = false)
    {
        if (ItemKit.TranslateItemData(type, id, amount, 0, 0) is { } item)
            SceneObject.SetImage("Icon", item.m_Icon);
        var number = SceneObject.Find<Text>("Number")!;
        var isShort = !isPaid && Owned(type, id) < amount;
        (number.Content, number.Color, number.HasGivenColor) = (Tool.NumberToUint(amount), isShort ? red : own, isShort);
    }

    protected override void Created() => own = SceneObject.Find<Text>("Number")!.Color;
}
