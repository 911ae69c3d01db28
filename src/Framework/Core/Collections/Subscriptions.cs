namespace Quorvel.Core.Collections;

/// <summary>Things that are released together, in the order in which they were added.</summary>
public sealed class Subscriptions : List<IDisposable>, IDisposable
{
    public static Subscriptions operator +(Subscriptions lhs, IDisposable rhs)
    {
        lhs.Add(rhs);
        return lhs;
    }

    public void Dispose() => ForEach(subscription => subscription.Dispose());
}
