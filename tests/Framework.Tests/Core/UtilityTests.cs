/*
 * Checks small helpers at the edges of their input: colours, clamping, timing, random numbers,
 * property paths and attributes of enum members. The tests stand alone; the stopwatch test reads
 * its result from a LogTape, and the attribute test uses the small enum at the end.
 */
using System.ComponentModel;
using Quorvel.Core.Diagnostics;
using Quorvel.Core.Drawing;
using Quorvel.Core.Enum;
using Quorvel.Core.Maths;
using Quorvel.Core.Reflection;
using Random = Quorvel.Core.Utils.Random;

namespace Framework.Tests.Core;

public class UtilityTests
{
    [Fact]
    public void Colours_are_written_as_hex_and_read_back()
    {
        // Six digits get full opacity; with eight the last pair is alpha, so 80 becomes 128.
        Assert.Equal("FF8000FF", ColorEx.Parse("#ff8000").ToHex());
        Assert.Equal(new Color(255, 128, 0, 128), ColorEx.Parse("FF800080"));
        // Seven digits fail on their count. "orange" has an accepted length of six and fails on
        // its letters instead.
        Assert.Throws<ArgumentOutOfRangeException>(() => ColorEx.Parse("#FF8000F"));
        Assert.Throws<FormatException>(() => ColorEx.Parse("orange"));
        foreach (var algorithm in EnumEx.GetValues<ColorEx.LuminanceAlgorithm>())
            Assert.Equal(1, ColorEx.Parse("FFFFFF").GetLuminance(algorithm), 1e-9);
    }

    /// <summary>
    /// With min 3 above max 1 the bound that is broken decides: 5 exceeds 1 and gives 1, 0 is below
    /// 3 and gives 3. NaN ends at the lower bound.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1, 1)]
    [InlineData(-5, 0, 1, 0)]
    [InlineData(5, 3, 1, 1)]
    [InlineData(0, 3, 1, 3)]
    [InlineData(float.NaN, 0, 1, 0)]
    public void Numbers_are_kept_between_bounds_even_crossed_ones(float value, float min, float max, float kept) =>
        Assert.Equal(kept, MathEx.Clamp(value, min, max));

    [Fact]
    public void A_stopwatch_reports_once()
    {
        var log = LogTape.Start();
        var stopwatch = Stopwatch.Start("Flush");
        stopwatch.Dispose();
        stopwatch.Dispose();
        Assert.Matches(@"^Flush \(\d+ms\)$", Assert.Single(log.Records).Message);
    }

    [Fact]
    public void Chance_reaches_both_ends_and_forgives_a_maximum_one_below_the_minimum()
    {
        // The maximum is included. With fair draws, 200 of them miss one of the two values with a
        // chance of about 2 to the power of -199.
        Assert.Equal([0, 1], Enumerable.Range(0, 200).Select(_ => Random.GetInt(0, 1)).Distinct().Order());
        Assert.Equal(5, Random.GetInt(5, 4));
        Assert.Equal("", Random.GetString(0, ""));
    }

    [Fact]
    public void Members_are_named_by_a_path()
    {
        var text = "銀杏";
        // The captured variable leaves no trace in the name; only the property does.
        Assert.Equal(["Length"], text.Length.GetName(number => text.Length).Split());
        Assert.Equal(["InnerException", "Message"],
            PropertyEx.ToProperties((Exception e) => e.InnerException!.Message).Select(p => p.Name));
        // A method call within the path is refused, even with a property behind it.
        Assert.Throws<InvalidOperationException>(() => PropertyEx.ToProperties((Exception e) => e.GetBaseException().Message));
    }

    [Fact]
    public void Attributes_are_found_on_the_member_that_has_the_value()
    {
        Assert.Equal("gone", Shape.Old.GetAttribute<DescriptionAttribute>().Description);
        Assert.Null(Shape.New.GetAttributeOrDefault<DescriptionAttribute>());
        // 9 belongs to no member, so there is nothing to carry an attribute and the answer is
        // false, not an exception.
        Assert.False(((Shape)9).TryGetAttribute<DescriptionAttribute>(out _));
        Assert.Equal(1, Shape.New.GetValue());
    }

    enum Shape
    {
        [Description("gone")] Old,
        New,
    }
}
