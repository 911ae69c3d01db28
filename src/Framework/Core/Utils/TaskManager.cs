using Quorvel.Core.Tasks;

namespace Quorvel.Core.Utils;

/// <summary>Tasks that are stopped together. Used from one thread at a time.</summary>
public sealed class TaskManager : IDisposable
{
    readonly CancellationTokenSource source = new();
    readonly List<Task> tasks = [];

    public CancellationToken Token => source.Token;

    public void Run(Func<CancellationToken, Task> factory)
    {
        if (!source.IsCancellationRequested)
            tasks.Add(factory(Token));
    }

    /// <summary>Cancels the tasks and ends when all have ended, or when the given token tells not to wait longer.</summary>
    public async Task Stop(CancellationToken token = default)
    {
        if (source.IsCancellationRequested)
            return;
        source.Cancel();
        await Task.WhenAll(tasks).Patch(token).ConfigureAwait(false);
    }

    public void Dispose() => source.Dispose();
}
