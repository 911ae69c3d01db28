using System.Diagnostics;
using System.Text;
using Packer;

// Faults quote Chinese texts, and the console of Windows knows only the letters of its own country unless it is told.
Console.OutputEncoding = Encoding.UTF8;
if (HouseFonts.Missing is { } font)
{
    Console.Error.WriteLine($"The game needs the fonts Noto Sans CJK and Noto Serif CJK, but {font} isn't installed. Please install them, then start again: https://github.com/notofonts/noto-cjk/releases");
    return 1;
}
var begin = Stopwatch.GetTimestamp();
FaultList faults;
try
{
    faults = new GamePacker("assets", "artifacts/game", "artifacts/cache", "src/Game", "src/Practice").Pack();
}
catch (PlatformNotSupportedException lack)
{
    // Pictures of clothes are taken with the same graphics card that the game needs.
    Console.Error.WriteLine(lack.Message);
    return 1;
}
foreach (var fault in faults.InOrder)
    Console.Error.WriteLine(fault);
if (!faults.IsEmpty)
    return 1;
var time = Stopwatch.GetElapsedTime(begin).TotalSeconds;
var processorTime = Environment.CpuUsage.TotalTime.TotalSeconds;
Console.WriteLine(FormattableString.Invariant($"packed in {time:f1} s, {processorTime:f2} s of processor time"));
return 0;
