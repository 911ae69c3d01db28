using System.Collections;
using System.Diagnostics;
using System.Runtime;

namespace Game;

/// <summary>
/// Says in the log, once, what it has cost to come to the login; benchmarks read it there.
/// After ./play the time of that script is in it.
/// </summary>
static class StartFigures
{
    static bool isTold;

    public static IEnumerator Tell()
    {
        if (isTold)
            yield break;
        isTold = true;
        // The picture of one frame is finished when the next one has been drawn.
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        using var program = Process.GetCurrentProcess();
        var passed = DateTime.Now - program.StartTime;
        Log.Info(FormattableString.Invariant(
            $"start: {passed.TotalSeconds:f2} s, {program.TotalProcessorTime.TotalSeconds:f2} s of processor time, {JitInfo.GetCompiledMethodCount()} methods compiled, {program.WorkingSet64 >> 20} MB"));
    }
}
