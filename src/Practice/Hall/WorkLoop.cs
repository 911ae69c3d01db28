using System.Threading.Channels;
using Practice.Accounts;

namespace Practice.Hall;

/// <summary>
/// Does one thing after the other, so that nothing needs a lock.
/// What a piece of work changes is written as a whole, or not at all.
/// </summary>
public abstract class WorkLoop(PracticeOptions options, AccountStore accounts) : IAsyncDisposable
{
    readonly Channel<Action> work = Channel.CreateUnbounded<Action>(new() { SingleReader = true });

    /// <summary>Who wants to hear how the work under way has ended.</summary>
    readonly List<Action<Exception?>> ended = [];

    /// <summary>What has been put off until the loop is awake.</summary>
    readonly Queue<Action> chores = [];

    Task running = Task.CompletedTask;
    bool isAwake;

    public PracticeOptions Options => options;
    public AccountStore Accounts => accounts;
    public TimeProvider Clock => options.Clock;

    /// <summary>Raised as the last work of all, when every line has ended.</summary>
    public event Action? Closing;

    /// <summary>Does something in its turn; callable from any thread.</summary>
    public void Post(Action action) => work.Writer.TryWrite(action);

    /// <summary>Does something once the program around the server has opened its window, at the latest before the first request.</summary>
    public void PutOff(Action chore)
    {
        if (isAwake)
            Post(chore);
        else
            chores.Enqueue(chore);
    }

    /// <summary>Does something after a time of the server's clock; dispose the result to drop it.</summary>
    public IDisposable After(TimeSpan delay, Action action) =>
        Clock.CreateTimer(_ => Post(action), null, delay, Timeout.InfiniteTimeSpan);

    /// <summary>Asks from another thread; the answer comes when all that the question has changed is written.</summary>
    public Task<T> Ask<T>(Func<T> question)
    {
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        Post(() =>
        {
            WakeUp();
            var result = default(T)!;
            ended.Add(failure =>
            {
                if (failure == null)
                    answer.SetResult(result);
                else
                    answer.SetException(failure);
            });
            result = question();
        });
        return answer.Task;
    }

    /// <summary>The same for work that has no answer.</summary>
    public Task Ask(Action work) => Ask(() =>
    {
        work();
        return true;
    });

    public async ValueTask DisposeAsync()
    {
        Post(() => Closing?.Invoke());
        work.Writer.TryComplete();
        await running;
    }

    protected void Begin() => running = Task.Run(async () =>
    {
        await foreach (var action in work.Reader.ReadAllAsync())
            Do(action);
    });

    protected void WakeUp()
    {
        isAwake = true;
        while (chores.TryDequeue(out var chore))
            Do(chore);
    }

    /// <summary>Called after each piece of work, when it is written or has left no trace in the accounts.</summary>
    protected abstract void End(bool hasFailed);

    void Do(Action action)
    {
        Exception? failure = null;
        try
        {
            action();
            Accounts.SaveChanges();
        }
        catch (Exception exception)
        {
            failure = exception;
            Options.Log($"practice server: {exception}");
            Accounts.DropChanges();
        }
        End(hasFailed: failure != null);
        foreach (var hear in ended)
            hear(failure);
        ended.Clear();
    }
}
