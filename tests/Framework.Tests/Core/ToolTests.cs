/*
 * Exercises the core library's small tools: events, observable lists and objects, number
 * formatting and arithmetic, comparers, hashers, archives, class-based enumerations, mapping,
 * reflection and subscriptions. Each test builds what it needs and depends on no other. Several
 * gather callbacks in a list and compare the whole sequence, so the order of notifications is
 * checked along with their content. The archive test alone works on disk, in a temporary folder
 * that it deletes at the end.
 */
using System.Formats.Tar;
using System.IO.Compression;
using Quorvel.Core.Collections;
using Quorvel.Core.Comparers;
using Quorvel.Core.DependencyInjection;
using Quorvel.Core.Enum;
using Quorvel.Core.Event;
using Quorvel.Core.Extensions;
using Quorvel.Core.Hashing;
using Quorvel.Core.Mapper;
using Quorvel.Core.Maths;
using Quorvel.Core.Reactive;
using Quorvel.Core.Reflection;
using Quorvel.Core.Utils;

namespace Framework.Tests.Core;

public class ToolTests
{
    [Fact]
    public async Task An_event_reaches_all_its_handlers_though_one_fails()
    {
        var log = LogTape.Start();
        var source = new SafeEventSource<string>();
        var heard = new List<string>();
        void Twice(string text) => heard.Add($"twice {text}");
        void Leaves()
        {
            heard.Add("leaves");
            // Handlers change here while the event is being raised. The running call keeps its old
            // set, so the second "twice a" still comes and "late" is first heard with "b".
            source.Event.RemoveHandler(Leaves);
            source.Event.AddHandler(() => heard.Add("late"));
        }
        source.Event.AddHandler(Twice);
        // The cast settles the overload, as a lambda that only throws fits several delegate types.
        // Its exception ends up as the one log record and does not stop the handlers after it.
        source.Event.AddHandler((Action)(() => throw new IOException("broken")));
        source.Event.AddHandler(Leaves);
        // Runs up to its first await within BeginInvoke, so "task a" is already in the list when
        // that returns.
        source.Event.AddHandler(async text =>
        {
            heard.Add($"task {text}");
            await Task.Yield();
        });
        source.Event.AddHandler(Twice);
        source.BeginInvoke("a");
        Assert.Equal(["twice a", "leaves", "task a", "twice a"], heard);
        Assert.Single(log.Records);

        heard.Clear();
        // Twice was added two times and one removal takes away the first of them: afterwards
        // "twice b" comes behind "task b", not before it.
        source.Event.RemoveHandler(Twice);
        using var cancelled = new CancellationTokenSource();
        // This predicate would remove "asked" from the list if it were called. The entry is added
        // after the cancellation and survives both events, so a cancelled wait no longer asks its
        // predicate.
        var never = source.Event.Once(text => heard.Remove("asked"), cancelled.Token);
        var next = source.Event.Once(text => text == "c");
        cancelled.Cancel();
        heard.Add("asked");
        source.BeginInvoke("b");
        source.BeginInvoke("c");
        Assert.Equal(["asked", "task b", "twice b", "late", "task c", "twice c", "late"], heard);
        Assert.Equal("c", await next);
        Assert.True(never.IsCanceled);

        var byCategory = new CategoryEventSource<int, string>();
        byCategory.Event[1].AddHandler(heard.Add);
        byCategory[2].BeginInvoke("other");
        byCategory[1].BeginInvoke("mine");
        Assert.Equal("mine", heard[^1]);
    }

    [Fact]
    public void A_list_tells_each_change()
    {
        var list = new ObservableList<string> { "a" };
        var told = new List<string>();
        list.PropertyChanged += (_, e) => told.Add(e.PropertyName!);
        // Subscribing first replays what the list already holds, hence "Add a" before any change
        // is made.
        using var subscription = list.Observe().Subscribe(change => told.Add($"{change.Action} {change.Item}"));
        list.Add("b");
        list.Insert(0, "c");
        list.Remove("a");
        list.Remove("none");
        // Setting by index adds nothing to the expected text, and neither does removing "none".
        // The later Clear reports one Count and then a Remove for each item left, "d" and "b".
        list[0] = "d";
        list.Clear();
        Assert.Equal("Add a, Count, Add b, Count, Add c, Count, Remove a, Count, Remove d, Remove b", string.Join(", ", told));
    }

    sealed class Node : ReactiveObject
    {
        public Node? Next { get => GetValue<Node>(); set => SetValue(value); }
        /// <summary>
        /// A Count that was never set reads as 7, which is how a fresh node can be told from a path
        /// that is broken and gives 0.
        /// </summary>
        public int Count { get => GetValue(7); set => SetValue(value); }
    }

    [Fact]
    public void A_path_is_followed_through_objects_that_are_replaced()
    {
        var root = new Node { Next = new() { Count = 1 } };
        var seen = new List<int>();
        var old = root.Next;
        using (root.ObserveProperty(node => node.Next!.Count).Subscribe(seen.Add))
        {
            // The values seen are 1 on subscribing, 2 from this change, 7 from the new node, 4
            // from its change and 0 once Next is null. Setting the replaced node to 3 is not seen,
            // because the subscription has moved to its successor, and nothing arrives after the
            // subscription is disposed.
            old.Count = 2;
            root.Next = new();
            old.Count = 3;
            root.Next.Count = 4;
            root.Next = null;
        }
        root.Next = new();
        Assert.Equal([1, 2, 7, 4, 0], seen);
    }

    /// <summary>
    /// Sizes step by 1024 and counts by 1000, and the unit is chosen before rounding: 999,999 /
    /// 1000 is shown as 1,000.00 K and does not move up a unit. The smallest int is included
    /// because its absolute value does not fit an int: -2147483648 / 1024³ is -2.00. Zero keeps the
    /// space before its empty unit.
    /// </summary>
    [Theory]
    [InlineData(1023, "1,023.00 bytes", "1.02 K")]
    [InlineData(1024, "1.00 KiB", "1.02 K")]
    [InlineData(-1536, "-1.50 KiB", "-1.54 K")]
    [InlineData(0, "0.00 bytes", "0.00 ")]
    [InlineData(999_999, "976.56 KiB", "1,000.00 K")]
    [InlineData(1_000_000_000, "953.67 MB", "1.00 B")]
    [InlineData(int.MinValue, "-2.00 GB", "-2.15 B")]
    public void Large_numbers_are_shown_in_units(int number, string size, string count) =>
        Assert.Equal((size, count), (MathEx.ToSize(number, 2), MathEx.ToString(number, 2, Suffix.Number)));

    [Fact]
    public void Arithmetic_never_fails_and_conversions_do_where_nothing_fits()
    {
        // Where plain int division would throw, Number<int> gives a value: 7 / 0 is 0 and the
        // smallest int divided by -1 stays the smallest. Addition past the top wraps round, and -7
        // / 2 is cut towards zero to -3.
        Number<int> seven = 7, zero = 0, smallest = int.MinValue;
        Assert.Equal([-3, 0, int.MinValue, int.MinValue],
            new int[] { -seven / 2, seven / zero, smallest / -1, int.MaxValue.ToNumber() + 1 });
        // Halves go to the even neighbour, so 2.5 becomes 2 and 3.5 becomes 4, where a plain cast
        // would cut 3.5 to 3.
        Assert.Equal((2, 4, -2), ((int)2.5f.ToNumber(), (int)3.5f.ToNumber(), (int)(-2.5f).ToNumber()));
        // NaN equals itself and sorts below 0 here, unlike in plain float comparisons. Dividing a
        // float by zero still gives infinity, unlike the int case above.
        Assert.True(float.NaN.ToNumber() == float.NaN && float.NaN.ToNumber() < 0 && float.IsInfinity(1f.ToNumber() / 0));
        Assert.Throws<OverflowException>(() => (byte)300.ToNumber());
        Assert.Throws<OverflowException>(() => (long)float.NaN.ToNumber());
        Assert.Throws<OverflowException>(() => MathEx.ToString(float.PositiveInfinity.ToNumber(), 2, Suffix.Number));
    }

    [Fact]
    public void Sequences_are_keys_and_values_get_numbers()
    {
        var inOrder = new Dictionary<IEnumerable<string>, int>(new EnumerableComparer<string>()) { [["a", "b"]] = 1, [["b", "a"]] = 2 };
        Assert.Equal((1, 2), (inOrder[new List<string> { "a", "b" }], inOrder[["b", "a"]]));
        var inAnyOrder = new HashSet<IEnumerable<string>>(new UnorderedEnumerableComparer<string>()) { new[] { "a", "b" } };
        // Neither order nor repeats count for this comparer: b, a, b is the same key as a, b.
        Assert.Contains(["b", "a", "b"], inAnyOrder);

        var hasher = new GenericHasher<string>(new AutoIncrementHasher<string>());
        // Numbers are handed out from 1 in order of first sight. The tuple is evaluated from left
        // to right, so "y" has its number 2 before GetValue looks it up; 3 was never given out and
        // throws.
        Assert.Equal((1, 2, 1, "y"), (hasher.Get("x"), hasher.Get("y"), hasher.Get("x"), hasher.GetValue(2)));
        Assert.Equal("Hash not found", Assert.Throws<Exception>(() => hasher.GetValue(3)).Message);
        // The int is the first four bytes of the same MD5 digest read little-endian: 90 01 50 98
        // becomes 0x98500190, which is negative as a signed int.
        Assert.Equal((-1739587184, "900150983cd24fb0d6963f7d28e17f72"), (new Md5Hasher().Get("abc"), "abc".ComputeMD5()));
    }

    [Theory]
    [InlineData("files.tar")]
    [InlineData("files.tar.gz")]
    public async Task An_archive_is_unpacked_and_nothing_outside_its_folder(string name)
    {
        var folder = Directory.CreateTempSubdirectory("tar").FullName;
        try
        {
            // Replaces the archive each time, as File.Create empties an existing file. The writer,
            // the compressor and the file are disposed in that order on return, so the closing
            // blocks and the gzip trailer are on disk before Tar reads them.
            async Task Write(params TarEntry[] entries)
            {
                await using Stream file = File.Create(Path.Combine(folder, name));
                await using var stream = name.EndsWith(".gz") ? new GZipStream(file, CompressionMode.Compress) : file;
                await using var writer = new TarWriter(stream);
                foreach (var entry in entries)
                    await writer.WriteEntryAsync(entry);
            }
            TarEntry Entry(string path, string text) => new UstarTarEntry(TarEntryType.RegularFile, path)
            {
                DataStream = new MemoryStream([.. text.Select(letter => (byte)letter)]),
            };
            // There is no entry for folder "a", so extraction has to create it for b.txt. The 1000
            // characters span two of tar's 512-byte blocks, and c.txt behind the link shows that
            // reading carries on past it.
            await Write(
                new UstarTarEntry(TarEntryType.Directory, "./"),
                Entry("a/b.txt", new('x', 1000)),
                new UstarTarEntry(TarEntryType.SymbolicLink, "link") { LinkName = "/" },
                Entry("c.txt", "c"));
            var progress = new List<(int, int)>();
            var tar = new Tar(Path.Combine(folder, name));
            tar.ProgressChanged += (current, overall) => progress.Add((current, overall));
            var output = Path.Combine(folder, "out");
            await tar.ExtractAsync(output);
            // The directory and the link are counted too, which gives four reports; the second
            // number stays 0 throughout.
            Assert.Equal([(1, 0), (2, 0), (3, 0), (4, 0)], progress);
            Assert.Equal(1000, File.ReadAllText(Path.Combine(output, "a", "b.txt")).Length);
            Assert.Equal(["c.txt"], Directory.GetFiles(output).Select(Path.GetFileName));

            await Write(Entry("../out-of-it.txt", "evil"));
            await Assert.ThrowsAsync<InvalidDataException>(() => tar.ExtractAsync(output));
            // The refused path would have landed in this folder, beside the archive, so the
            // archive must be the only file here.
            Assert.Equal([name], Directory.GetFiles(folder).Select(Path.GetFileName));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    sealed class Suit(string value, string name) : Enumeration<Suit, string>(value, name)
    {
        public static readonly Suit Spade = C("4", "黑桃"), Heart = C("3", "紅心");
        /// <summary>
        /// A static field of another type must not turn up among the values, which come in order of
        /// declaration.
        /// </summary>
        public static readonly string Other = "";
        public static readonly Suit Club = C("1", "梅花");
    }

    [Fact]
    public void Classes_can_be_enumerations_and_values_be_mapped()
    {
        Assert.Equal("黑桃 紅心 梅花", string.Join(' ', Suit.Values));
        // Lookup goes by the field's name, in both directions, not by the text that the value
        // shows.
        Assert.Equal((Suit.Heart, "Heart"), (Suit.Get("Heart"), Suit.Get(Suit.Heart)));
        Assert.True(Suit.Spade.CompareTo(Suit.Club) > 0);

        var builder = new MapperBuilder();
        builder.Create<int, string>(number => $"{number}");
        // Gets the mapper itself, so each element goes through the int map registered above. There
        // is no fallback between source types: a long finds no map although int has one.
        builder.Create<int[], string>((numbers, mapper) => string.Join('+', numbers.Select(number => mapper.Map<string>(number))));
        var mapper = builder.Build();
        Assert.Equal("1+2", mapper.Map<string>(new[] { 1, 2 }));
        Assert.Equal("Failed to retrieve mapper.", Assert.Throws<Exception>(() => mapper.Map<string>(1L)).Message);
    }

    [Fact]
    public void Types_are_found_by_name_though_several_assemblies_have_it()
    {
        Assert.Same(typeof(ToolTests), ReflectionManager.GetTypeFromFullName("Framework.Tests.Core.ToolTests"));
        // Type arguments are written out in angle brackets, and a nested type is joined with a dot
        // where reflection would write a plus sign.
        Assert.Equal("System.Collections.Generic.Dictionary<System.String, Framework.Tests.Core.ToolTests.Node>",
            Quorvel.Core.TypeEx.GetFormattedFullName(typeof(Dictionary<string, Node>)));
        Assert.NotEmpty(ReflectionManager.GetMethods(typeof(Enumerable), "Sum"));
    }

    [Fact]
    public void Constructors_are_known_by_what_they_take()
    {
        var uses = new Dictionary<ConstructorDictionaryKey, string> { [new(typeof(string), [typeof(char), typeof(int)])] = "repeats" };
        // The key is built anew from another array, so equality must rest on the type and the
        // parameter types in their order, not on the array's identity.
        Assert.Equal("repeats", uses[new(typeof(string), [typeof(char), typeof(int)])]);
        Assert.DoesNotContain(new(typeof(string), [typeof(int), typeof(char)]), uses);
        Assert.Equal("aaa", typeof(string).CreateInstance<string>('a', 3));
    }

    [Fact]
    public void Subscriptions_end_together()
    {
        var ended = new List<int>();
        var all = new Subscriptions();
        all += Disposable.Create(() => ended.Add(1));
        all += Disposable.Create(() => ended.Add(2));
        all.Dispose();
        // Disposing again must not run the actions a second time.
        all.Dispose();
        Assert.Equal([1, 2], ended);
    }
}
