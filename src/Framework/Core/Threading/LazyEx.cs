namespace Quorvel.Core.Threading;

/// <summary>A value that is computed on first use and can be asked for afresh. A failure is remembered like a value.</summary>
public sealed class LazyEx<T>(Func<T> valueFactory)
{
    volatile Lazy<T> lazy = new(valueFactory);

    public T Value => lazy.Value;
    public bool IsValueCreated => lazy.IsValueCreated;

    /// <summary>Once there is a value, the next reader computes a new one.</summary>
    public void Update()
    {
        if (IsValueCreated)
            lazy = new(valueFactory);
    }
}
