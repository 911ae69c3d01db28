using Practice.Clocks;

namespace Practice;

/// <summary>How a practice server is started.</summary>
public sealed record PracticeOptions
{
    /// <summary>Where accounts are kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Accounts that exist from the start: a line for each with name, role and gold, divided by tabs.</summary>
    public string? AccountFile { get; init; }

    /// <summary>The packed game: archives, their index and the single table files.</summary>
    public required string AssetFolder { get; init; }

    /// <summary>The program's own version; a client of another one is told to update.</summary>
    public required string ProgramVersion { get; init; }

    /// <summary>0 takes any free port.</summary>
    public int Port { get; init; }

    /// <summary>Takes any other port if somebody has that one.</summary>
    public bool MayMove { get; init; }

    /// <summary>How long a client may send nothing at all before its line is broken off.</summary>
    public TimeSpan LongestSilence { get; init; } = Timeout.InfiniteTimeSpan;

    /// <summary>Measures that silence: in true time, whatever the hall's clock shows.</summary>
    public TimeProvider ClockOfLines { get; init; } = TimeProvider.System;

    public TimeProvider Clock { get; init; } = new SteadyClock(TimeProvider.System);

    /// <summary>The same seed gives the same cards, names and regulars.</summary>
    public int Seed { get; init; } = Environment.TickCount;

    public Action<string> Log { get; init; } = Print;

    static void Print(string line)
    {
        try
        {
            Console.WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal is closed. Whoever plays here needs none.
        }
    }
}
