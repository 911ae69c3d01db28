using System.Globalization;
using Game.Data;

namespace Game.Hall;

/// <summary>What all windows share that sell packs for a time: which there are, how long they last, what they cost and hold.</summary>
public static class PackKit
{
    /// <summary>The packs of a kind, in the order of the list, each once.</summary>
    public static IEnumerable<ShopMessage.MsgLimitedGift> Of(int kind) =>
        ActivityManager.m_MsgLimitedTimeGifts.Gift.Where(pack => pack.Data?.LbType == kind).DistinctBy(pack => pack.Id);

    /// <summary>The name in the player's script, as far as their own table knows the pack by this name.</summary>
    public static string NameOf(ShopMessage.MsgLimitedGift pack) =>
        DataManager.Instance.LimitedTimeTable.GetValueOrDefault(pack.Id) is { } row && row.nameF == pack.Data.NameF
            ? row.name
            : Tool.InRichText(pack.Data.NameF);

    /// <summary>Whether the player may still have one, of packs that are counted.</summary>
    public static bool IsLeft(ShopMessage.MsgLimitedGift pack) => !pack.Done && pack.Num < pack.Data.BuyLimit;

    /// <summary>When a pack goes, in Unix milliseconds. The pedlar's write it so, perhaps as "1.7E12", all others as a date.</summary>
    public static long EndOf(TablesMessage.LimitedTimeDiscountData pack)
    {
        if (pack.LbType == PackType.OfPedlar)
            return double.TryParse(pack.EndTime, CultureInfo.InvariantCulture, out var end) ? (long)end : 0;
        return DateTime.TryParse(pack.EndTime, out var date) ? Tool.GetTimeStamp(date) : 0;
    }

    public static bool IsOver(TablesMessage.LimitedTimeDiscountData pack) => EndOf(pack) <= ServerTimeManager.GetServerUnixTime();

    /// <summary>Orders a pack as the last list has it: one that has gone meanwhile is gone.</summary>
    public static void Buy(int id)
    {
        if (!ActivityManager.limitedTimeDiscountTable.TryGetValue(id, out var pack) || pack.Data == null || pack.Done)
            return;
        // A pack for a level may still be ordered in its last second.
        var left = EndOf(pack.Data) - ServerTimeManager.GetServerUnixTime();
        if (left < 0 || left == 0 && pack.Data.LbType != PackType.ForLevels)
            PWTool.ShowTips("當前商品限時活動已結束");
        else
            Cashier.OrderPack(id);
    }

    public static string PriceOf(TablesMessage.LimitedTimeDiscountData pack) => Price.ToPay(pack.DcRmb);

    /// <summary>How much of the full price is left, in tenths; nothing for what has no full price, or is free.</summary>
    public static string DiscountOf(long price, long full) => price == 0 || full == 0
        ? ""
        : $"{Math.Round(price * 10m / full, 1, MidpointRounding.AwayFromZero):0.0}折";

    /// <summary>What is left of some hours, in two parts.</summary>
    public static string HoursLeft(long seconds) => seconds switch
    {
        <= 0 => TextLanguage.Choose("已过期", "已過期"),
        < 3600 => $"{seconds / 60}{TextLanguage.Choose("分钟", "分鐘")}{seconds % 60}秒",
        _ => $"{seconds / 3600}{TextLanguage.Choose("小时", "小時")}{seconds / 60 % 60}{TextLanguage.Choose("分钟", "分鐘")}",
    };

    /// <summary>What is left of some days, in three parts.</summary>
    public static string DaysLeft(long seconds)
    {
        var hour = TextLanguage.Choose("时", "時");
        return seconds switch
        {
            <= 0 => TextLanguage.Choose("已过期", "已過期"),
            < 3600 => $"{seconds / 60}分{seconds % 60}秒",
            < 86400 => $"{seconds / 3600}{hour}{seconds / 60 % 60}分{seconds % 60}秒",
            _ => $"{seconds / 86400}天{seconds / 3600 % 24}{hour}{seconds / 60 % 60}分",
        };
    }
}
