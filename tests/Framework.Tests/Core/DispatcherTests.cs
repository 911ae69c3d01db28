/*
 * Checks that the dispatcher runs work on the main thread, whoever asks, and that failures and
 * cancellation reach the caller. Each body runs under MainThread.Run, which supplies the
 * dispatcher. The last test lets workers and main thread wait for each other, and then ends the
 * loop while work is still outstanding.
 */
using System.Collections.Concurrent;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;

namespace Framework.Tests.Core;

public class DispatcherTests
{
    [Fact]
    public void Work_runs_at_once_on_the_main_thread_and_is_sent_there_from_others() => MainThread.Run(async dispatcher =>
    {
        var main = Environment.CurrentManagedThreadId;
        Assert.Equal(main, dispatcher.Invoke(() => Environment.CurrentManagedThreadId));
        // On the main thread the work runs at once, so even a token that is already canceled does
        // not stop it. From a worker, below, the same token cancels.
        Assert.True(dispatcher.InvokeAsync(() => { }, new CancellationToken(canceled: true)).IsCompletedSuccessfully);
        // On the main thread, work with a result throws straight at the caller, while work without
        // one gives a faulted task. The braces drop the returned task, so that Assert.Throws is
        // given a plain action.
        Assert.Throws<FormatException>(() => { dispatcher.InvokeAsync(int () => throw new FormatException()); });
        Assert.True(dispatcher.InvokeAsync(void () => throw new FormatException()).IsFaulted);

        await Task.Run(async () =>
        {
            Assert.Equal(main, dispatcher.Invoke(() => Environment.CurrentManagedThreadId));
            Assert.Throws<FormatException>(() => dispatcher.Invoke(void () => throw new FormatException()));
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() =>
                dispatcher.InvokeAsync(() => 1, new CancellationToken(canceled: true)));
            await Assert.ThrowsAsync<FormatException>(() => dispatcher.InvokeAsync(int () => throw new FormatException()));
        });
    });

    [Fact]
    public void A_failure_of_begun_work_is_one_record_that_names_the_place() => MainThread.Run(dispatcher =>
    {
        var log = LogTape.Start();
        dispatcher.BeginInvoke(() => throw new FormatException("no number"));
        // The record is there without any waiting, since work begun on the main thread has already
        // run.
        var record = Assert.Single(log.Records);
        Assert.Equal(LogLevel.Error, record.Level);
        var lines = record.Message.Split('\n');
        Assert.Contains("no number", lines[0]);
        Assert.Equal("Caller: BeginInvoke", lines[1]);
        Assert.Matches(@"^File: .*Dispatcher\.cs:\d+$", lines[2]);
    });

    [Fact]
    public void Workers_and_main_thread_that_wait_for_each_other_all_come_to_an_end()
    {
        var leftOver = new ConcurrentBag<Task>();
        MainThread.Run(async dispatcher =>
        {
            // Both counters are changed without a lock, which holds only while all the increments
            // run on the main thread, including the one that follows Task.Yield.
            var sum = 0;
            var begun = 0;
            var workers = Enumerable.Range(0, 8).Select(worker => Task.Run(async () =>
            {
                for (var round = 0; round < 300; round++)
                {
                    Assert.Equal(round, dispatcher.Invoke(() => { sum++; return round; }));
                    await dispatcher.InvokeAsync(async () => { await Task.Yield(); sum++; });
                    dispatcher.BeginInvoke(() => begun++);
                }
            })).ToArray();

            foreach (var (index, worker) in workers.Index())
            {
                // Half of the workers are awaited and half block the main thread. GetResult has to
                // run posted work while it waits, or the worker's Invoke would never return.
                if (index % 2 == 0)
                    worker.GetResult();
                else
                    await worker;
            }
            // Each round adds 2 and is waited for, so 8 * 300 * 2 = 4800 is complete here.
            // BeginInvoke is not waited for, so begun may still lag behind.
            Assert.Equal(8 * 300 * 2, sum);
            await TaskEx.WaitUntil(() => begun == 8 * 300);

            // The loop ends while these are posted, half done or not yet asked for.
            Parallel.For(0, 8, _ => leftOver.Add(dispatcher.InvokeAsync(() => Task.Delay(Timeout.Infinite))));
            leftOver.Add(Task.Run(async () =>
            {
                while (true)
                    await dispatcher.InvokeAsync(() => { });
            }));
        });

        // Work left over must end as canceled once the loop is gone. A task that hangs gives a
        // TimeoutException after a minute, which fails the assertion instead of blocking the run.
        foreach (var task in leftOver)
            Assert.ThrowsAny<OperationCanceledException>(() => task.WaitAsync(TimeSpan.FromMinutes(1)).GetResult());
    }
}
