using System.Numerics;
using Quorvel.Core.Logging;
using Quorvel.Core.String;

namespace Quorvel.Core.Maths;

/// <summary>Shows large numbers in units: 1536 bytes are 1.50 KiB.</summary>
/// <param name="suffixes">The units, the smallest first.</param>
/// <param name="baseValue">How many of one make the next.</param>
/// <param name="baseIndex">The power of that at which the first unit begins.</param>
public sealed class Suffix(IReadOnlyList<string> suffixes, int baseValue, int baseIndex)
{
    public static readonly Suffix Size = new(["bytes", "KiB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"], 1024, 0);
    public static readonly Suffix Number = new(["", "K", "M", "B", "T", "Q"], 1000, 0);

    public string ToString<T>(Number<T> value, int decimalPlaces) where T : struct, INumber<T>
    {
        // A double has room for the smallest number's positive twin.
        var size = Math.Abs((double)value);
        Logger.Debug($"DEBUG => {typeof(T).Name}");
        Logger.Debug($"DEBUG => {size}");
        // An endless number fails here: the loop below would divide it for ever.
        var whole = checked((ulong)Math.Round(size));
        var power = 0;
        for (var rest = size; rest >= baseValue; rest /= baseValue)
            power++;
        var index = Math.Clamp(power - baseIndex, 0, suffixes.Count - 1);
        var number = (whole / Math.Pow(baseValue, index + baseIndex)).ToString($"n{decimalPlaces}");
        return (value < Number<T>.Zero ? "-" : "") + number + suffixes[index].Prepend(" ");
    }
}
