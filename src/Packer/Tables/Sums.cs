using System.Data;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Packer.Tables;

/// <summary>
/// The arithmetic of one row. A number can be a sum over the row's other columns, exact ("=season*100+order")
/// or rounded to two digits ("~200+lv*15"); in a text it stands in braces ("{=vul/100}"). A date is its midnight in seconds,
/// by whatever clock hangs on the wall.
/// </summary>
sealed partial class Sums(IReadOnlyDictionary<string, string> row)
{
    const int DeepestChain = 8;

    static readonly ThreadLocal<DataTable> Calculator = new(() => new() { Locale = CultureInfo.InvariantCulture });

    /// <summary>Gives a whole number.</summary>
    /// <exception cref="FormatException">The text is no number, or the sum can't be done.</exception>
    public long Whole(string text)
    {
        var value = Value(text, 0);
        return value == decimal.Truncate(value) ? (long)value : throw new FormatException($"\"{text}\" gives {value}, which isn't whole");
    }

    /// <summary>Does the sums within a text.</summary>
    /// <exception cref="FormatException">A sum can't be done.</exception>
    public string Fill(string text) =>
        SumInText().Replace(text, sum => Value(sum.Groups[1].Value, 0).ToString("0.##"));

    decimal Value(string text, int depth)
    {
        if (text == "")
            return 0;
        if (text[0] is not ('=' or '~'))
        {
            return decimal.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
                ? number
                : DateOnly.TryParseExact(text, "yyyy-MM-dd", out var date)
                    ? new DateTimeOffset(date, TimeOnly.MinValue, TimeSpan.Zero).ToUnixTimeSeconds()
                    : throw new FormatException($"\"{text}\" is no number");
        }
        if (depth > DeepestChain)
            throw new FormatException($"\"{text}\" leads back to itself");

        var sum = ColumnName().Replace(text[1..], name =>
            row.TryGetValue(name.Value, out var cell) ? Value(cell, depth + 1).ToString() : name.Value);
        var result = Compute(text, sum);
        return text[0] == '~' ? TwoDigits(result) : result;
    }

    static decimal Compute(string text, string sum)
    {
        try
        {
            return Convert.ToDecimal(Calculator.Value!.Compute(sum, null));
        }
        catch (Exception error) when (error is DataException or ArithmeticException or InvalidCastException)
        {
            throw new FormatException($"\"{text}\" can't be computed: {error.Message}");
        }
    }

    static decimal TwoDigits(decimal value)
    {
        var step = 1m;
        while (Math.Abs(value) / step >= 100)
            step *= 10;
        return Math.Round(value / step, MidpointRounding.AwayFromZero) * step;
    }

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex ColumnName();

    [GeneratedRegex(@"\{([=~][^}]+)\}")]
    private static partial Regex SumInText();
}
