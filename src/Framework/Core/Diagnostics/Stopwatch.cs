using Quorvel.Core.Logging;
using Quorvel.Core.Utils;

namespace Quorvel.Core.Diagnostics;

/// <summary>Times a scope: each form starts at once and reports on its first disposal.</summary>
public static class Stopwatch
{
    /// <summary>Logs "name (12ms)" for those who read debug records.</summary>
    public static IDisposable Start(string name) => Start(milliseconds => $"{name} ({milliseconds}ms)");

    /// <param name="text">Makes the debug record of the elapsed milliseconds.</param>
    public static IDisposable Start(Func<long, string> text) => Start((milliseconds, _) => text(milliseconds));

    /// <param name="text">Makes the debug record of the elapsed milliseconds and timer ticks.</param>
    public static IDisposable Start(Func<long, long, string> text) => Start((milliseconds, ticks) =>
    {
        if (Logger.Takes(LogLevel.Debug))
            Logger.Debug(text(milliseconds, ticks));
    });

    /// <param name="action">Takes the elapsed milliseconds.</param>
    public static IDisposable Start(Action<long> action) => Start((milliseconds, _) => action(milliseconds));

    /// <param name="action">Takes the elapsed milliseconds and timer ticks.</param>
    public static IDisposable Start(Action<long, long> action)
    {
        var timer = System.Diagnostics.Stopwatch.StartNew();
        return Disposable.Create(() =>
        {
            timer.Stop();
            action(timer.ElapsedMilliseconds, timer.ElapsedTicks);
        });
    }
}
