/*
 * Checks the words PackKit makes from prices, end times and seconds, calling it directly without a
 * running game. Only the language is shared state, and the test that changes it sets it back.
 */
using Game.Data;

namespace Game.Tests;

/// <summary>What packs say of their price and of the time that is left.</summary>
public sealed class PackKitTests
{
    /// <summary>
    /// Prices are in hundredths: 3850 is 38.5. The discount is in tenths of the full price, rounded
    /// to one place: 1250 of 10000 is 1.25 and becomes 1.3.
    /// </summary>
    [Theory]
    [InlineData(3850, 7800, "HK$ 38.5", "4.9折")]
    [InlineData(3900, 6000, "HK$ 39", "6.5折")]
    [InlineData(1250, 10000, "HK$ 12.5", "1.3折")]
    [InlineData(0, 0, "免費", "")]
    [InlineData(0, 6000, "免費", "")]
    public void Prices_keep_their_cents_and_only_what_costs_nothing_is_free(int price, int full, string words, string discount)
    {
        var pack = new TablesMessage.LimitedTimeDiscountData { DcRmb = price };
        Assert.Equal((words, discount), (PackKit.PriceOf(pack), PackKit.DiscountOf(price, full)));
    }

    /// <summary>
    /// What can't be read as a number gives 0.
    /// </summary>
    [Theory]
    [InlineData("1700000000000", 1_700_000_000_000)]
    [InlineData("1.7E12", 1_700_000_000_000)]
    [InlineData("soon", 0)]
    public void The_pedlar_goes_at_a_number_however_it_is_written(string time, long end) =>
        Assert.Equal(end, PackKit.EndOf(new() { LbType = PackType.OfPedlar, EndTime = time }));

    /// <summary>
    /// 93,900 seconds are 26 hours and 5 minutes, or 1 day, 2 hours and 5 minutes.
    /// </summary>
    [Theory]
    [InlineData(0, "已過期", "已過期", "已过期")]
    [InlineData(45, "0分鐘45秒", "0分45秒", "0分钟45秒")]
    [InlineData(3599, "59分鐘59秒", "59分59秒", "59分钟59秒")]
    [InlineData(3600, "1小時0分鐘", "1時0分0秒", "1小时0分钟")]
    [InlineData(93_900, "26小時5分鐘", "1天2時5分", "26小时5分钟")]
    public void The_time_left_is_told_in_hours_or_days(long seconds, string hours, string days, string simplified)
    {
        Assert.Equal((hours, days), (PackKit.HoursLeft(seconds), PackKit.DaysLeft(seconds)));
        TextLanguage.Current = TextLanguage.Simplified;
        try
        {
            Assert.Equal(simplified, PackKit.HoursLeft(seconds));
        }
        finally
        {
            // Runs even if the check fails, so later tests still find the traditional texts.
            TextLanguage.Current = TextLanguage.Traditional;
        }
    }
}
