/*
 * Checks that entries reach the listeners of Log.Written despite a failing listener, a broken
 * console or a log that is switched off. LogLines gathers the entries holding a test's own phrase,
 * and the tests put back the global state they change.
 */
namespace Ginkgo.Tests.Platform;

/// <summary>Runs by itself: while the log is off, tests beside it would miss their lines.</summary>
[CollectionDefinition(nameof(LogTests), DisableParallelization = true)]
[Collection(nameof(LogTests))]
public class LogTests
{
    [Fact]
    public void A_listener_that_fails_or_writes_stops_neither_the_others_nor_the_caller()
    {
        void Fails(LogEntry entry) => throw new InvalidOperationException("a listener's own fault");
        // This line holds the searched phrase too. As exactly three entries are expected below, it
        // mustn't reach the listeners, where it would also set off this one again.
        void Writes(LogEntry entry) => Log.Info("heard: " + entry.Message);
        // Subscribed before the collector, so its exception comes before the collector's turn.
        Log.Written += Fails;
        Log.Written += Writes;
        using var lines = new LogLines("the tea is ready");
        try
        {
            Log.Info("the tea is ready");
            Log.Error("the tea is ready and cold");
            Log.Exception(new TimeoutException("the tea is ready too late", new IOException("no fire")));
        }
        finally
        {
            Log.Written -= Fails;
            Log.Written -= Writes;
        }

        Assert.Equal([LogKind.Log, LogKind.Error, LogKind.Exception], lines.All.Select(entry => entry.Kind));
        Assert.Equal("", lines.All[0].Stack);
        // An error carries the stack of its caller, whereas plain information has an empty one.
        Assert.Contains(nameof(A_listener_that_fails_or_writes_stops_neither_the_others_nor_the_caller), lines.All[1].Stack);
        Assert.StartsWith("TimeoutException: ", lines.All[2].Message);
        // The inner exception appears in the stack text, not only the outer one.
        Assert.Contains("no fire", lines.All[2].Stack);
    }

    [Fact]
    public void A_closed_terminal_keeps_nobody_from_hearing()
    {
        using var lines = new LogLines("the door is shut");
        var console = Console.Out;
        Console.SetOut(new ClosedTerminal());
        Log.Info("the door is shut");
        Console.SetOut(console);
        Assert.Single(lines.All);
    }

    [Fact]
    public void Exceptions_are_heard_of_where_the_log_is_off()
    {
        using var lines = new LogLines("the tea is out");
        Log.Enabled = false;
        // Has the same text as the exception below, so the single entry shows that only the
        // exception got through.
        Log.Error("the tea is out");
        Log.Exception(new IOException("the tea is out"));
        Log.Enabled = true;
        Assert.Equal(LogKind.Exception, Assert.Single(lines.All).Kind);
    }

    sealed class ClosedTerminal : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("Input/output error");
    }
}
