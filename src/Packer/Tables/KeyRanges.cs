using System.Text.RegularExpressions;

namespace Packer.Tables;

/// <summary>Lets one line stand for many rows: a number cell may hold a range, "1..20", or a list, "12,1,2".</summary>
static partial class KeyRanges
{
    /// <summary>Gives a set of cells for each row; the first ranges change slowest. Days that no calendar has are left out.</summary>
    public static IEnumerable<IReadOnlyDictionary<string, string>> Expand(IEnumerable<(string Column, string Text, bool IsNumber)> line)
    {
        IEnumerable<Dictionary<string, string>> rows = [[]];
        foreach (var (column, text, isNumber) in line)
        {
            IReadOnlyList<string> values = isNumber && Range().IsMatch(text) ? Values(text) : [text];
            rows = rows.SelectMany(row => values.Select(value => new Dictionary<string, string>(row) { [column] = value }));
        }
        return rows.Where(IsOnCalendar);
    }

    static string[] Values(string text) =>
    [
        .. from part in text.Split(',')
           let ends = part.Split("..").Select(int.Parse).ToArray()
           from value in Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)
           select value.ToString(),
    ];

    static bool IsOnCalendar(Dictionary<string, string> row) =>
        !(row.TryGetValue("years", out var year) && row.TryGetValue("month", out var month) && row.TryGetValue("day", out var day))
        || int.Parse(day) <= DateTime.DaysInMonth(int.Parse(year), int.Parse(month));

    [GeneratedRegex(@"^\d+((\.\.|,)\d+)+$")]
    private static partial Regex Range();
}
