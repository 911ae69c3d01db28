using Quorvel.Core.Logging;

namespace Quorvel.Core.Utils;

/// <summary>A state that changes only along the allowed ways, and for which others can wait.</summary>
/// <param name="transitions">For a state, those from which it may be entered. One that isn't listed may always be.</param>
public class SafeState<T>(T initial, IReadOnlyDictionary<T, T[]>? transitions = null) where T : notnull
{
    readonly Lock gate = new();
    readonly SafeSignal changed = new();
    T current = initial;

    public static implicit operator T(SafeState<T> state) => state.current;
    public static implicit operator SafeState<T>(T state) => new(state);

    public bool TrySet(T newState)
    {
        lock (gate)
        {
            if (AllowedSources(newState) is { } sources && !sources.Contains(current))
                return false;
            current = newState;
        }
        changed.Set();
        return true;
    }

    public void Set(T newState)
    {
        var before = current;
        if (!TrySet(newState))
        {
            throw new InvalidOperationException(
                $"Failed to change state to {newState} (Current: {before}, Allowed: {string.Join(", ", AllowedSources(newState) ?? [])})");
        }
    }

    public bool Is(T state)
    {
        lock (gate)
            return EqualityComparer<T>.Default.Equals(current, state);
    }

    public async Task WaitAsync(T state, CancellationToken token = default)
    {
        while (true)
        {
            // Taken before the comparison: a change between the two would otherwise be slept through.
            var change = changed.WaitOne(token);
            if (Is(state))
                return;
            await change.ConfigureAwait(false);
            Logger.Info("Signal Set");
        }
    }

    public override string? ToString() => current.ToString();

    T[]? AllowedSources(T newState) => transitions?.GetValueOrDefault(newState);
}
