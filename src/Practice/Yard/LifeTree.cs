using Game.Data;

namespace Practice.Yard;

/// <summary>The old ginkgo of a player. It drops gold each minute, until no more fits below it.</summary>
public sealed class LifeTree
{
    public int Level { get; set; } = 1;
    public long Gold { get; set; }

    /// <summary>When the last leaves have fallen, in Unix milliseconds; 0 while no more fit.</summary>
    public long LastFall { get; set; }

    /// <summary>
    /// Lets all leaves fall that have fallen by now. A new tree begins here, and so does one that isn't full any more, or
    /// whose last leaves fell by a clock that was set back since.
    /// </summary>
    /// <param name="row">That of the present level.</param>
    public void Grow(LifeTreeData row, long now)
    {
        if (Gold < row.moneyIncome && (LastFall == 0 || LastFall > now))
            LastFall = now;
        if (LastFall == 0)
            return;
        var falls = (now - LastFall) / (row.recoverTime * 1000L);
        Gold = Math.Min(row.moneyIncome, Gold + falls * row.recoverMoneyIncome);
        LastFall = Gold < row.moneyIncome ? LastFall + falls * row.recoverTime * 1000L : 0;
    }

    public PlayerMessage.MsgLifeTree ToMessage() => new() { Level = Level, MoneyIncome = Gold, LastRecoverTime = LastFall };
}
