namespace Practice.Accounts;

/// <summary>What makes a player's games better for some days: by kind, the end in Unix milliseconds.</summary>
public sealed class HeldEffects : Dictionary<int, long>
{
    /// <summary>The kinds, as the table BuffDescData numbers them.</summary>
    public const int DoubleExperience = 1, MoreWon = 2, LessLost = 3, DoubleBeads = 4, CardCounter = 5;

    /// <summary>The kinds that last.</summary>
    public IEnumerable<int> At(long now) => this.Where(effect => effect.Value > now).Select(effect => effect.Key);

    /// <summary>A further one of the same kind begins where the first ends.</summary>
    public void Add(int kind, long days, long now) =>
        this[kind] = Math.Max(now, this.GetValueOrDefault(kind)) + (long)TimeSpan.FromDays((double)days).TotalMilliseconds;

    /// <summary>Writes into the record what is left of each: clients know no other clock for them.</summary>
    public void Tell(PlayerMessage.MsgPlayer record, long now)
    {
        record.MsgBuffInfo.Clear();
        record.MsgBuffInfo.AddRange(At(now).Order().Select(kind =>
            new CommonMessage.MsgBuffInfo { BuffType = kind, LastTime = this[kind] - now }));
    }
}
