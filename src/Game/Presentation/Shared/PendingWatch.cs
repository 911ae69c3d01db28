namespace Game;

/// <summary>Ends requests that are under way: with their answer, with any refusal, with a new line, or after a time.</summary>
/// <remarks>It is the first of the managers, so that a request has ended before anybody hears its answer.</remarks>
public sealed class PendingWatch : ManagerBase
{
    const int Refusal = 2;

    /// <summary>Requests that are over stay as long as their buttons rest.</summary>
    static readonly List<Pending> pendings = [];
    static PendingWatch instance = null!;

    internal static void Add(Pending pending)
    {
        // Whoever asks the same again gets it once.
        End(PendingEnd.Timeout, [.. pendings.Where(late => late.IsLate && late.AsksSameAs(pending))]);
        pendings.Add(pending);
        instance.After(Pending.Patience, () =>
        {
            if (pending.IsOver)
                return;
            pending.Free(pendings);
            instance.After(pending.CountsFor - Pending.Patience, () => End(PendingEnd.Timeout, pending));
        });
    }

    protected internal override void Forget() => End(PendingEnd.Reconnect, [.. pendings]);

    protected internal override void OnRecieveMessage(byte[] data)
    {
        var id = BitConverter.ToInt32(data);
        if (id == Refusal)
            End(PendingEnd.Error, [.. pendings]);
        else
            End(PendingEnd.Answer, [.. pendings.Where(pending => pending.IsAnsweredBy(id, data))]);
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    protected override void Started()
    {
        base.Started();
        NetControl.instance.connected += () => End(PendingEnd.Reconnect, [.. pendings]);
    }

    static void End(PendingEnd end, params Pending[] ended)
    {
        foreach (var pending in ended)
        {
            if (pending.IsOver)
                continue;
            if (pending.Rest > 0)
                instance.After(pending.Rest, () => Free(pending));
            else
                Free(pending);
            Guard.Run(() => pending.End(end));
        }
    }

    static void Free(Pending pending)
    {
        pendings.Remove(pending);
        pending.Free(pendings);
    }
}
