/*
 * Checks the helpers that wrap a task: waits that can be abandoned, handlers for failures, the
 * choice of where work starts, and enumerators run as tasks. The tests share a failed task and a
 * cancelled token, which are settled from the start, so no timing is involved in meeting them.
 * Tests that need a thread to come back to run inside MainThread.Run, which serves posted
 * continuations until the body is done.
 */
using System.Collections;
using Quorvel.Core.Tasks;

namespace Framework.Tests.Core;

public class TaskTests
{
    static readonly Task<int> failed = Task.FromException<int>(new FormatException("no number"));
    static readonly CancellationToken cancelled = new(canceled: true);

    [Fact]
    public async Task A_patched_wait_leaves_the_task_alone()
    {
        var endless = new TaskCompletionSource<int>();
        // The cast picks the overload without a result, which ends quietly on cancellation and
        // failure; the generic one below throws.
        await ((Task)endless.Task).Patch(cancelled);
        await ((Task)failed).Patch(CancellationToken.None);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => endless.Task.Patch(cancelled));
        await Assert.ThrowsAsync<FormatException>(() => failed.Patch(CancellationToken.None));
        await Assert.ThrowsAsync<OperationTimeoutException>(() => endless.Task.Timeout(TimeSpan.FromMilliseconds(5)));
        await Assert.ThrowsAsync<FormatException>(() => failed.Timeout(TimeSpan.FromSeconds(5)));
        // Three abandoned waits have not touched the task they waited for.
        Assert.False(endless.Task.IsCompleted);
    }

    [Fact]
    public async Task Failures_are_shown_replaced_or_logged()
    {
        var shown = new List<Exception>();
        await Assert.ThrowsAsync<FormatException>(() => failed.Catch(shown.Add));
        Assert.IsType<AggregateException>(Assert.Single(shown));

        await failed.Catch<AggregateException>();
        // The filter is held against the AggregateException around the failure, so FormatException
        // matches nothing and the failure goes on to the caller.
        await Assert.ThrowsAsync<FormatException>(() => failed.Catch<FormatException>(_ => Task.CompletedTask));
        Assert.Equal(7, await failed.Catch<int, Exception>(_ => Task.FromResult(7)));
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Task.FromCanceled(cancelled).Catch(shown.Add));

        var log = LogTape.Start();
        await failed.Then(_ => shown.Clear());
        await Task.CompletedTask.Then(() => throw new TimeoutException());
        Task.FromCanceled(cancelled).Begin();
        Assert.Equal(2, log.Records.Count);
        // Still one entry: cancellation was not shown to the handler, and Then did not run its
        // Clear after a failure.
        Assert.Single(shown);
    }

    [Fact]
    public async Task Work_starts_where_its_strategy_says()
    {
        // The explicit void matters, since a lambda that only throws would also fit a delegate
        // that returns a task.
        Assert.True(TaskEx.Run(void () => throw new FormatException(), TaskRunStrategy.Direct).IsFaulted);
        Assert.Throws<ArgumentOutOfRangeException>(() => { TaskEx.Run(() => { }, (TaskRunStrategy)3); });
        // On a pool thread background work runs inline, so its task is complete on return.
        await Task.Run(() => Assert.True(TaskEx.Run(() => { }, TaskRunStrategy.Background).IsCompletedSuccessfully), default);
        MainThread.Run(async _ =>
        {
            var thread = 0;
            await TaskEx.Run(() => { thread = Environment.CurrentManagedThreadId; }, TaskRunStrategy.Background);
            Assert.NotEqual(Environment.CurrentManagedThreadId, thread);
        });
    }

    [Fact]
    public void A_routine_finishes_what_it_calls_before_it_goes_on() => MainThread.Run(async _ =>
    {
        var steps = new List<string>();
        await Outer().ToTask();
        Assert.Equal(["outer 1", "inner 1", "inner 2", "outer 2"], steps);

        steps.Clear();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Outer().ToTask(cancelled));
        // The token is looked at only after the first step.
        Assert.Equal(["outer 1"], steps);

        IEnumerator Outer()
        {
            steps.Add("outer 1");
            yield return Inner();
            steps.Add("outer 2");
            // A yielded task is not awaited, or the uncancelled run above would never end.
            yield return Task.Delay(Timeout.Infinite);
        }

        IEnumerator Inner()
        {
            steps.Add("inner 1");
            yield return null;
            steps.Add("inner 2");
        }
    });
}
