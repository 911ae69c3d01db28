namespace Ginkgo.Tests;

/// <summary>The entries of the log that hold a given text, from now until disposal; other tests write at the same time.</summary>
sealed class LogLines : IDisposable
{
    readonly string about;
    readonly List<LogEntry> entries = [];

    public LogLines(string about)
    {
        this.about = about;
        Log.Written += Take;
    }

    public int Count => All.Length;

    public LogEntry[] All
    {
        get { lock (entries) return [.. entries]; }
    }

    public void Clear()
    {
        lock (entries)
            entries.Clear();
    }

    public void Dispose() => Log.Written -= Take;

    void Take(LogEntry entry)
    {
        if (entry.Message.Contains(about))
            lock (entries)
                entries.Add(entry);
    }
}
