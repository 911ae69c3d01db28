/*
 * Checks the collection extensions and ByteQueue on small inputs whose results can be worked out
 * by hand. Sequences of digits or letters are joined to text, so that order and repetition show in
 * one string. The queue is instead compared step by step with the platform's Queue on random
 * input.
 */
using CsCheck;
using Quorvel.Core.Collections;
using Quorvel.Core.Linq;

namespace Framework.Tests.Core;

public class CollectionTests
{
    /// <summary>
    /// "12  34" splits into "12", "" and "34", and the one empty sequence leaves no combination at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("12 34", "13 23 14 24")]
    [InlineData("12 3 45", "134 234 135 235")]
    [InlineData("12  34", "")]
    public void Combinations_vary_their_first_place_fastest(string sequences, string combinations) => Assert.Equal(
        combinations, string.Join(' ', sequences.Split(' ').CrossProduct().Select(combination => new string(combination))));

    [Fact]
    public void Combinations_can_be_walked_inside_their_own_walk()
    {
        // pairs.Count() walks the whole product again for each element of the outer walk, so the
        // two walks must not share a position or a buffer.
        var pairs = new[] { "12", "34" }.CrossProduct();
        Assert.Equal("13 23 14 24", string.Join(' ', pairs.Where(_ => pairs.Count() == 4).Select(pair => new string(pair))));
    }

    [Fact]
    public void No_sequences_have_one_empty_combination() => Assert.Empty(Assert.Single(Array.Empty<int[]>().CrossProduct()));

    [Fact]
    public void Lists_and_dictionaries_are_brought_to_their_source()
    {
        // Key 1 is missing from the source and goes, 2 stays, and 3 is made. The source names 3
        // twice, yet it is made and reported once. Removals are reported after updates. The rows
        // are sorted before comparing because a Dictionary promises no order.
        var calls = new List<string>();
        var rows = new Dictionary<int, string> { [1] = "a", [2] = "b" };
        rows.UpdateWith([2, 3, 3], key => key, key => $"new {key}",
            (key, value) => calls.Add($"update {key} {value}"), value => calls.Add($"remove {value}"));
        Assert.Equal([(2, "b"), (3, "new 3")], rows.Select(row => (row.Key, row.Value)).Order());
        Assert.Equal(["update 2 b", "update 3 new 3", "remove a"], calls);

        List<string> list = ["1a", "2b", "3c"];
        // Elements are matched by their first character. "2b" stays as it is, "1a" and "3c" go,
        // and "4new" is appended, although "4" comes before "2" in the source.
        list.UpdateWith(text => text[0], ["4", "2"], text => text[0], text => text + "new", (_, _) => { });
        Assert.Equal(["2b", "4new"], list);
    }

    [Fact]
    public void Trees_are_walked_depth_first_and_chains_to_their_end()
    {
        string[] names = ["A", "A1", "A2", "B", "B1", "B1x"];
        // A child is its parent's name plus one character, so "" has the children A and B. The
        // starting element itself is not in any of the three results.
        IEnumerable<string> Below(string parent) =>
            names.Where(name => name.Length == parent.Length + 1 && name.StartsWith(parent));
        Assert.Equal(names, "".SelectRecursively(Below));
        Assert.Equal(names, "".GatherMany(Below));
        Assert.Equal(["B1", "B"], "B1x".Gather(name => name.Length > 1 ? name[..^1] : null));
    }

    [Fact]
    public void Elements_that_fail_are_left_out_or_replaced()
    {
        var failures = new List<Exception>();
        Assert.Equal([6, 3], new[] { 1, 0, 2 }.TrySelect(number => 6 / number, failures.Add));
        Assert.IsType<DivideByZeroException>(Assert.Single(failures));
        // The walk goes on after the failing element. That works because Select over a list can be
        // advanced again after its selector threw; an iterator written with yield would have ended
        // there.
        Assert.Equal([6, -1, 3], new List<int> { 1, 0, 2 }.Select(number => 6 / number).Catch((DivideByZeroException _) => -1));
        Assert.Throws<DivideByZeroException>(() =>
            new[] { 0 }.Select(number => 6 / number).Catch((FormatException _) => -1).ToList());
    }

    [Fact]
    public void A_missing_value_is_made_once_and_not_kept_when_that_fails()
    {
        // If the failed attempt had left an entry for key 1, the loop would make only key 0 and
        // the count would be 1. A plain Dictionary has no lock, so GetOrAdd itself has to keep the
        // parallel calls apart.
        var cache = new Dictionary<int, string>();
        Assert.Throws<FormatException>(() => cache.GetOrAdd(1, string () => throw new FormatException()));
        var made = 0;
        Parallel.For(0, 100, index => cache.GetOrAdd(index % 2, key => $"{key} {Interlocked.Increment(ref made)}"));
        Assert.Equal(2, made);
    }

    [Fact]
    public void Bytes_leave_the_queue_in_the_order_in_which_they_came() =>
        Gen.Select(Gen.Int[0, 50], Gen.Int[-3000, 3000].Array[1, 30]).Sample((capacity, steps) =>
        {
            // Steps of up to 3000 bytes against a capacity of at most 50 force the queue to grow,
            // also from 0. A positive step enqueues that many bytes, and a negative or zero step
            // asks for that many. The values run on from 255 to 0.
            var queue = new ByteQueue(capacity);
            var model = new Queue<byte>();
            byte next = 0;
            foreach (var step in steps)
            {
                var bytes = new byte[Math.Abs(step)];
                if (step > 0)
                {
                    foreach (ref var value in bytes.AsSpan())
                        model.Enqueue(value = next++);
                    queue.Enqueue(bytes, 0, step);
                }
                else
                {
                    // Asking for more than there is gives what is left: with 3 bytes held, a step
                    // of -5 returns 3. Range fixes its length before the model is emptied, so the
                    // shrinking Count does no harm.
                    var count = queue.Dequeue(bytes, 0, -step);
                    Assert.Equal(Enumerable.Range(0, Math.Min(-step, model.Count)).Select(_ => model.Dequeue()), bytes[..count]);
                }
                Assert.Equal(model.Count, queue.Length);
                if (queue.Length > 0)
                    Assert.Equal(model.Last(), queue[queue.Length - 1]);
            }
        }, iter: 300);
}
