/*
 * Sets producers, waiters and cancellations against each other and checks the outcome, whatever
 * the interleaving. The queue test draws random steps and the state test repeats many rounds,
 * because a race shows itself only now and then; the later tests force their order with gates and
 * events. Several waits are bounded by a shared limit, so that a lost wake-up fails the test and
 * does not hang it.
 */
using CsCheck;
using Quorvel.Core.Collections;
using Quorvel.Core.Extensions;
using Quorvel.Core.States;
using Quorvel.Core.Utils;

namespace Framework.Tests.Core;

/// <summary>Queues, states and limits that threads wait for: nothing is lost, nobody sleeps for ever.</summary>
public class WaitingTests
{
    /// <summary>
    /// Only a failing run waits this long, so the limit can be generous enough for a busy machine.
    /// </summary>
    static readonly TimeSpan soon = TimeSpan.FromMinutes(1);
    static readonly CancellationToken cancelled = new(canceled: true);

    enum Step
    {
        Enqueue,
        Dequeue,
        DequeueAndGiveUp,
    }

    /// <summary>
    /// Each of 500 samples has 2 to 60 steps, which run in parallel. Every item gets its own
    /// number, so that at the end a lost or doubled one shows up in the comparison with 1 to n.
    /// </summary>
    [Fact]
    public void Each_item_reaches_one_reader_in_whatever_order_they_meet() =>
        Gen.Enum<Step>().Array[2, 60].Sample(steps =>
        {
            var queue = new AsyncQueue<int>();
            var items = 0;
            var readers = new Task<int>?[steps.Length];
            Parallel.For(0, steps.Length, index =>
            {
                if (steps[index] == Step.Enqueue)
                {
                    queue.Enqueue(Interlocked.Increment(ref items));
                    return;
                }
                // Disposed as the step ends, while a plain Dequeue may still be waiting with its
                // token. Disposing does not cancel, so that reader must still get an item.
                using var giveUp = new CancellationTokenSource();
                readers[index] = queue.DequeueAsync(giveUp.Token);
                // Races with the enqueuers: the reader either has its item already or ends
                // cancelled, and in the second case no item may vanish with it.
                if (steps[index] == Step.DequeueAndGiveUp)
                    giveUp.Cancel();
            });

            // Enough for all who still wait; what nobody takes stays in the queue.
            for (var more = 0; more < steps.Length; more++)
                queue.Enqueue(++items);
            // Steps that enqueue left null in their place, and OfType drops those.
            var begun = readers.OfType<Task<int>>().ToArray();
            // The empty continuation swallows the cancellations, so Wait only tells whether all
            // readers ended in time.
            Assert.True(Task.WhenAll(begun).ContinueWith(_ => { }).Wait(soon));
            var taken = begun.Where(reader => reader.IsCompletedSuccessfully).Select(reader => reader.Result).ToList();
            while (queue.TryDequeue(out var left))
                taken.Add(left);
            // For the steps Enqueue and Dequeue there are three items, one from the step and two
            // added afterwards; the reader took one, two were left, and together they must be 1,
            // 2, 3.
            Assert.Equal(Enumerable.Range(1, items), taken.Order());
            Assert.DoesNotContain(steps.Zip(readers), pair => pair.First == Step.Dequeue && !pair.Second!.IsCompletedSuccessfully);
        }, iter: 500);

    [Fact]
    public async Task Who_waits_for_a_state_wakes_however_fast_it_changes()
    {
        for (var round = 0; round < 300; round++)
        {
            var state = new SafeResourceState();
            var waiters = Enumerable.Range(0, 4).Select(_ => Task.Run(() => state.WaitAsync(ResourceState.Loaded))).ToArray();
            // Nothing sets state 7, so only the token, cancelled after a millisecond, can end this
            // wait.
            var impatient = Task.Run(() => state.WaitAsync((ResourceState)7, new CancellationTokenSource(1).Token));
            // Ends on Loaded, so a waiter that starts late finds it. One that started early must
            // wake even if Loaded has already given way to Unloaded.
            for (var change = 0; change < 5; change++)
                state.Set(change % 2 == 0 ? ResourceState.Loaded : ResourceState.Unloaded);
            await Task.WhenAll(waiters).WaitAsync(soon);
            await Assert.ThrowsAnyAsync<OperationCanceledException>(() => impatient.WaitAsync(soon));
        }
    }

    [Fact]
    public void A_state_changes_only_along_the_allowed_ways()
    {
        var network = new SafeNetworkState();
        // The new state may not jump straight to Connected; it has to pass through Connecting.
        Assert.False(network.TrySet(NetworkState.Connected));
        Assert.True(network.TrySet(NetworkState.Connecting) && network.TrySet(NetworkState.Connected));
        var refusal = Assert.Throws<InvalidOperationException>(() => network.Set(NetworkState.Disconnected));
        Assert.Equal("Failed to change state to Disconnected (Current: Connected, Allowed: Disconnecting)", refusal.Message);
        Assert.Equal(NetworkState.Connected, (NetworkState)network);

        SafeState<int> free = 3;
        // Without rules any value may follow any other, and setting the current one counts as
        // success too.
        Assert.True(free.TrySet(3) && free.TrySet(8) && free.Is(8));
    }

    [Fact]
    public async Task No_more_work_runs_at_once_than_there_are_slots_and_each_slot_comes_back()
    {
        var log = LogTape.Start();
        var manager = new ConcurrentTaskManager(2);
        var gates = Enumerable.Range(0, 3).Select(_ => new TaskCompletionSource()).ToArray();
        // Run's task ends once the work has a slot and has begun, not when it is finished;
        // otherwise this would wait for a gate that is still shut.
        await manager.Run(() => gates[0].Task);
        await manager.Run(() => gates[1].Task);
        var third = manager.Run(() => gates[2].Task);
        // A caller who gives up while both slots are taken must not use one up.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => manager.Run(() => Task.CompletedTask, cancelled));
        Assert.False(third.IsCompleted);

        // Failing work gives its slot back too, which lets the third begin. Its exception goes to
        // the log as the single record, not to whoever waits.
        gates[0].SetException(new FormatException());
        await third.WaitAsync(soon);
        var all = manager.WaitAll();
        Assert.False(all.IsCompleted);
        gates[1].SetResult();
        gates[2].SetResult();
        await all.WaitAsync(soon);
        Assert.Single(log.Records);
    }

    [Fact]
    public async Task A_lock_is_released_once_and_a_main_thread_that_waits_for_it_serves_its_holder()
    {
        var semaphore = new SemaphoreSlim(1);
        var holder = semaphore.Lock();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => semaphore.LockAsync(cancelled));
        holder.Dispose();
        holder.Dispose();
        // Whoever finds after the wait that it makes no sense any more gives the slot back.
        await Assert.ThrowsAsync<DivideByZeroException>(() => semaphore.LockAsync(() => _ = 1 / semaphore.CurrentCount));
        // While the check above ran the slot was taken, so the count was 0 and the division
        // failed. A count of 1 now shows that the slot came back, and that disposing the holder
        // twice did not release it twice.
        Assert.Equal(1, semaphore.CurrentCount);

        MainThread.Run(dispatcher =>
        {
            using var held = new ManualResetEventSlim();
            var worker = Task.Run(() =>
            {
                using (semaphore.Lock())
                {
                    held.Set();
                    dispatcher.Invoke(() => { });
                }
            });
            // The lock must be the worker's before this thread asks for it. The worker then needs
            // this thread for Invoke, so Lock has to serve posted work while it waits, or both
            // would wait for each other.
            held.Wait();
            semaphore.Lock().Dispose();
            worker.Wait();
        });
    }

    [Fact]
    public async Task Tasks_that_do_not_listen_are_not_waited_for_longer_than_wished()
    {
        using var manager = new TaskManager();
        // Ignores its token and never ends, so Stop can only return by giving up when its own
        // token is cancelled, and it does so without throwing.
        manager.Run(_ => new TaskCompletionSource().Task);
        await manager.Stop(new CancellationTokenSource(5).Token).WaitAsync(soon);
        manager.Run(_ => throw new InvalidOperationException("begun after the end"));
    }
}
