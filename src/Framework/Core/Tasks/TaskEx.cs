using System.Collections;
using System.Runtime.CompilerServices;
using Quorvel.Core.Logging;
using Quorvel.Core.Threading;

namespace Quorvel.Core.Tasks;

/// <summary>Starts, follows, waits for and adapts tasks.</summary>
public static class TaskEx
{
    /// <summary>Fire and forget: a failure becomes one error record that names the caller.</summary>
    public static void Begin(
        this Task task,
        [CallerMemberName] string caller = "",
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0)
    {
        task.Catch<Exception>(fault =>
        {
            Logger.Error($"{fault.Message}\nCaller: {caller}\nFile: {file}:{line}\n{fault}\n");
            return Task.CompletedTask;
        });
    }

    public static Task Run(Action action, TaskRunStrategy strategy) => Run(action.ToAsync(), strategy);

    public static Task Run(Func<Task> function, TaskRunStrategy strategy) => Run(function.ToAsync(), strategy);

    public static Task<T> Run<T>(Func<Task<T>> function, TaskRunStrategy strategy) => strategy switch
    {
        TaskRunStrategy.Direct => function(),
        TaskRunStrategy.Background when Thread.CurrentThread.IsThreadPoolThread => function(),
        TaskRunStrategy.Background or TaskRunStrategy.New => Task.Run(function),
        _ => throw new ArgumentOutOfRangeException(nameof(strategy), strategy, null),
    };

    /// <summary>Ends, always successfully, when the task has ended in any way or the token is cancelled.</summary>
    public static async Task Patch(this Task task, CancellationToken token) =>
        await task.WaitAsync(token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    /// <summary>Ends as the task ends, or cancelled as soon as the token is; the task itself goes on.</summary>
    public static Task<T> Patch<T>(this Task<T> task, CancellationToken token) => task.WaitAsync(token);

    /// <summary>Ends as the task ends, or with <see cref="OperationTimeoutException"/>; the task itself goes on.</summary>
    public static async Task Timeout(this Task task, TimeSpan timeout)
    {
        using var limit = new CancellationTokenSource(timeout);
        try
        {
            await task.WaitAsync(limit.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException cancelled) when (cancelled.CancellationToken == limit.Token)
        {
            throw new OperationTimeoutException($"Not done within {timeout}", limit.Token);
        }
    }

    /// <summary>Runs the action unless the task failed. Failures of both are logged; the result never fails.</summary>
    public static async Task Then(this Task task, Action action)
    {
        await task.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        try
        {
            if (task.Exception is { } fault)
                Logger.Exception(fault);
            else
                action();
        }
        catch (Exception exception)
        {
            Logger.Exception(exception);
        }
    }

    /// <inheritdoc cref="Then"/>
    public static Task Then<T>(this Task<T> task, Action<T> action) =>
        Then((Task)task, () => action(task.GetAwaiter().GetResult()));

    /// <summary>Shows a failure to the handler and passes it on.</summary>
    public static Task Catch(this Task task, Action<Exception>? handler = null) =>
        task.AfterEnd(() => task.ShowFault(handler)).Unwrap();

    /// <inheritdoc cref="Catch(Task, Action{Exception}?)"/>
    public static Task<T> Catch<T>(this Task<T> task, Action<Exception>? handler = null) =>
        task.AfterEnd(() => task.ShowFault(handler)).Unwrap();

    /// <summary>Replaces a failure by the handler's task.</summary>
    public static Task Catch(this Task task, Func<Exception, Task> handler) => task.Catch<Exception>(handler);

    /// <summary>Replaces a failure by the handler's task. What is compared is the aggregate, not what is in it.</summary>
    public static Task Catch<TException>(this Task task, Func<TException, Task> handler) where TException : Exception =>
        task.AfterEnd(() => (Exception?)task.Exception is TException fault ? handler(fault) : task).Unwrap();

    /// <inheritdoc cref="Catch{TException}(Task, Func{TException, Task})"/>
    public static Task<T> Catch<T, TException>(this Task<T> task, Func<TException, Task<T>> handler)
        where TException : Exception =>
        task.AfterEnd(() => (Exception?)task.Exception is TException fault ? handler(fault) : task).Unwrap();

    /// <summary>Replaces a failure by success.</summary>
    public static Task Catch<TException>(this Task task) where TException : Exception =>
        task.Catch<TException>(_ => Task.CompletedTask);

    /// <summary>Maps the task's result where it was called: on the main thread the selector may touch engine objects.</summary>
    public static async Task<TResult> Select<T, TResult>(this Task<T> task, Func<T, TResult> selector) =>
        selector(await task);

    public static Task<T> UnWrap<T>(this Task<Task<T>> task) => task.Unwrap();

    public static Task<T[]> WhenAll<T>(this IEnumerable<Task<T>> tasks) => Task.WhenAll(tasks);

    public static Task<Task<T>> WhenAny<T>(this IEnumerable<Task<T>> tasks) => Task.WhenAny(tasks);

    /// <summary>Blocks until the task has ended. The main thread goes on serving posted work meanwhile.</summary>
    public static void GetResult(this Task task)
    {
        Dispatcher.ServeUntilEnded(task);
        task.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="GetResult"/>
    public static T GetResult<T>(this Task<T> task)
    {
        Dispatcher.ServeUntilEnded(task);
        return task.GetAwaiter().GetResult();
    }

    public static Func<Task> ToAsync(this Action action) => () =>
    {
        action();
        return Task.CompletedTask;
    };

    public static Func<T, Task> ToAsync<T>(this Action<T> action) => argument =>
    {
        action(argument);
        return Task.CompletedTask;
    };

    /// <summary>The function's own exception, too, ends in the task.</summary>
    public static Func<Task<bool>> ToAsync(this Func<Task> function) => async () =>
    {
        await function().ConfigureAwait(false);
        return true;
    };

    public static Func<Task<T>> ToAsync<T>(this Func<T> function) => () => Task.FromResult(function());

    public static Func<T, Task<TResult>> ToAsync<T, TResult>(this Func<T, TResult> function) =>
        argument => Task.FromResult(function(argument));

    /// <summary>Asks again each time other queued work has had its turn, until the answer is true.</summary>
    public static async Task WaitUntil(Func<bool> predicate)
    {
        while (!predicate())
            await Task.Yield();
    }

    /// <summary>Drives a routine as a task; whatever a step yields but another routine costs one turn.</summary>
    public static Task ToTask(this IEnumerator steps, CancellationToken token = default) =>
        StepRunner.Run(steps, awaitTasks: false, token);

    /// <summary>A token that is cancelled as soon as one of these is.</summary>
    public static CancellationToken Link(this CancellationToken token, params CancellationToken[] others) =>
        CancellationTokenSource.CreateLinkedTokenSource([.. others, token]).Token;

    static TTask ShowFault<TTask>(this TTask task, Action<Exception>? handler) where TTask : Task
    {
        if (task.Exception is { } fault)
            handler?.Invoke(fault);
        return task;
    }

    // The scheduler is named because the current one may be the main thread's.
    static Task<TResult> AfterEnd<TResult>(this Task task, Func<TResult> next) => task.ContinueWith(
        _ => next(), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
}
