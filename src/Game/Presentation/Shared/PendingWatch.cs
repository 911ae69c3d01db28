namespace Game;

/// <summary>Ends requests that are under way: with their answer, with any refusal, with a new line, or after a time.</summary>
/// <remarks>It is the first of the managers, so that a request has ended before anybody hears its answer.</remarks>
public sealed class PendingWatch : ManagerBase
{
    const int Refusal = 2;
    const float Patience = 8;

    static readonly List<Pending> underWay = [];
    static PendingWatch instance = null!;

    internal static void Add(Pending pending)
    {
        underWay.Add(pending);
        instance.After(Patience, () => End(PendingEnd.Timeout, pending));
    }

    protected internal override void Forget() => End(PendingEnd.Reconnect, [.. underWay]);

    protected internal override void OnRecieveMessage(byte[] data)
    {
        var id = BitConverter.ToInt32(data);
        if (id == Refusal)
            End(PendingEnd.Error, [.. underWay]);
        else
            End(PendingEnd.Answer, [.. underWay.Where(pending => pending.IsAnsweredBy(id, data))]);
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    protected override void Started()
    {
        base.Started();
        NetControl.instance.connected += () => End(PendingEnd.Reconnect, [.. underWay]);
    }

    static void End(PendingEnd end, params Pending[] pendings)
    {
        foreach (var pending in pendings)
        {
            underWay.Remove(pending);
            Guard.Run(() => pending.End(end));
        }
    }
}
