namespace Game;

/// <summary>Keeps the end of the log for the window that shows it. Entries come on any thread.</summary>
public static class Reporter
{
    const int Most = 500;

    static readonly Queue<LogEntry> entries = new(Most);
    static int written, errors;

    /// <summary>How many entries there have been; whoever shows them looks here whether there are new ones.</summary>
    public static int Written => Volatile.Read(ref written);

    public static int Errors => Volatile.Read(ref errors);

    public static void Take(LogEntry entry)
    {
        lock (entries)
        {
            if (entries.Count == Most)
                entries.Dequeue();
            entries.Enqueue(entry);
            written++;
            if (entry.Kind >= LogKind.Error)
                errors++;
        }
    }

    /// <summary>The kept entries of this kind and all worse ones, the newest first.</summary>
    public static LogEntry[] Read(LogKind least)
    {
        lock (entries)
            return [.. entries.Where(entry => entry.Kind >= least).Reverse()];
    }
}
