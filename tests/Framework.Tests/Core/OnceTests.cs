/*
 * Compares three ways to share a value by how they treat failure, renewal and simultaneous
 * callers. Singleton tries again after a failed constructor, LazyEx keeps its failure even after
 * Update, and LazyManager gives all callers one task-backed value.
 */
using Quorvel.Core.Bases;
using Quorvel.Core.Threading;

namespace Framework.Tests.Core;

/// <summary>What is made once, on first use.</summary>
public class OnceTests
{
    [Fact]
    public void A_singleton_is_made_once_by_all_threads_and_again_after_a_failure()
    {
        Assert.ThrowsAny<Exception>(() => Ledger.Instance);
        Ledger.CanOpen = true;
        var instances = new Ledger[16];
        // Each thread fills its own place in the array, so no lock is needed, and one distinct
        // element proves that all got the same instance.
        Parallel.For(0, instances.Length, index => instances[index] = Ledger.Instance);
        Assert.Single(instances.Distinct());
        Ledger.ClearInstance();
        Assert.NotSame(instances[0], Ledger.Instance);
    }

    [Fact]
    public void A_lazy_value_can_be_asked_for_afresh_but_remembers_a_failure()
    {
        var count = 0;
        var value = new LazyEx<int>(() => ++count);
        // An Update before the first reading costs nothing: the factory has still run only once
        // afterwards.
        value.Update();
        Assert.Equal((1, 1), (value.Value, value.Value));
        value.Update();
        Assert.Equal(2, value.Value);

        var failing = new LazyEx<int>(() => throw new FormatException($"{++count}"));
        for (var reading = 0; reading < 2; reading++)
        {
            // count stands at 2 here, so the first failure says "3". A second run of the factory
            // would say "4".
            Assert.Equal("3", Assert.Throws<FormatException>(() => failing.Value).Message);
            failing.Update();
        }
    }

    [Fact]
    public async Task A_value_that_a_task_computes_is_shared_by_all_who_ask()
    {
        var manager = new LazyManager();
        var source = new TaskCompletionSource<int>();
        var value = Number(manager, () => source.Task);
        // The two factories are different delegates, yet the first value is returned and the
        // second factory is not run.
        Assert.Same(value, Number(manager, () => throw new InvalidOperationException("asked twice")));
        // Canceling one caller's wait leaves the shared computation running.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => value.GetValueAsync(new(canceled: true)));
        Assert.False(value.IsValueFactoryCompleted);
        source.SetResult(5);
        // This reads as (await value) + value: the second operand is converted to its number
        // directly, giving 5 + 5.
        Assert.Equal(10, await value + value);

        static AsyncLazy<int> Number(LazyManager manager, Func<Task<int>> factory) => manager.GetAsync(factory);
    }

    class Ledger : Singleton<Ledger>
    {
        public static bool CanOpen;

        public Ledger()
        {
            if (!CanOpen)
                throw new InvalidOperationException();
        }
    }
}
