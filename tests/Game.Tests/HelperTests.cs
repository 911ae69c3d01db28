/*
 * Compares the client's formatting helpers with fixed results: shortened numbers, durations,
 * moments, colours and the names of qualities. The tests call them directly, without starting a
 * game.
 */
using Game;
using Ginkgo;

namespace GameTests;

public sealed class HelperTests
{
    /// <summary>
    /// Digits are cut towards zero, so 1,239,999 gives 1.23M and -2.5B becomes -2B. The smallest
    /// long has no positive counterpart, so merely flipping its sign would overflow.
    /// </summary>
    [Theory]
    [InlineData(0, "0", "0")]
    [InlineData(999_999, "999999", "999K")]
    [InlineData(1_050_000, "1.05M", "1M")]
    [InlineData(1_500_000, "1.5M", "1M")]
    [InlineData(1_239_999, "1.23M", "1M")]
    [InlineData(999_999_999, "999.99M", "999M")]
    [InlineData(-2_500_000_000, "-2.5B", "-2B")]
    [InlineData(long.MinValue, "-9223372036.85B", "-9223372036B")]
    public void Numbers_are_cut_and_never_rounded(long number, string withDecimals, string whole) =>
        Assert.Equal((withDecimals, whole), (Tool.NumberToUint(number), Tool.NumberToUint2(number)));

    [Fact]
    public void Durations_have_the_units_that_are_wanted()
    {
        // 93,784 seconds, or 1 day, 2 hours, 3 minutes and 4 seconds.
        const int Time = 86400 + 2 * 3600 + 3 * 60 + 4;
        var helper = Helper._TimeData;
        Assert.Equal(("26:03:04", "1天02時03分"), (Tool.TimeToString(Time), Tool.TimeToString_Day(Time)));
        // 3,153,600,000 seconds are more than an int can hold.
        Assert.Equal("36500天00時00分", Tool.TimeToString_Day(36500L * 86400));
        // The order in which units are asked for doesn't matter, and what is smaller than the last
        // one is dropped.
        Assert.Equal("1天2時", helper.TimeFormatter(Time, "", DateType.TYPE_HOUR, DateType.TYPE_DAY));
        // The largest unit takes in all above it: 93,784 / 60 is 1563, with 4 left.
        Assert.Equal("1563分4秒", helper.TimeFormatter(Time, "", DateType.TYPE_MIN, DateType.TYPE_SECOND));
        Assert.Equal("26:3:4", helper.TimeFormatter(Time, ":", DateType.TYPE_HOUR, DateType.TYPE_MIN, DateType.TYPE_SECOND));
    }

    [Fact]
    public void Moments_and_colours_lead_back_to_themselves()
    {
        var summer = new DateTimeOffset(2026, 7, 1, 12, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
        Assert.Equal(summer, Tool.GetTimeStamp(Tool.GetDate(summer)));
        // Half of 255 is 127.5, which becomes 128, or 80 in hex; alpha is full by default.
        Assert.Equal("FF8000FF", Tool.ColorToHex(new Color(1, .5f, 0)));
        Assert.Equal(ColorHexValue.传说_Heavy, Tool.ColorToHex(Helper._QulityData.GetColor(5, isHeavy: true)));
        // An unknown name counts as quality 1, and an unknown number gets the lowest name.
        Assert.Equal((5, 1, "精良", "史詩", "普通"),
            (Helper._QulityData.String2Index("传说"), Helper._QulityData.String2Index("?"), Name(3, false), Name(4, true), Name(9, true)));

        static string Name(int quality, bool isTraditional) => Helper._QulityData.Index2String(quality, isTraditional);
    }
}
