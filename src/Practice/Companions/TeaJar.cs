namespace Practice.Companions;

/// <summary>A player's jar at the tea counter, which fills by itself.</summary>
public sealed class TeaJar
{
    /// <summary>0 for players who haven't looked yet.</summary>
    public int Level { get; set; }

    /// <summary>What lay there at a moment, in Unix milliseconds; more has come since.</summary>
    public long Gold { get; set; }
    public long Since { get; set; }

    internal long MinutesBy(long now) => (now - Since) / TimeSpan.MillisecondsPerMinute;
}
