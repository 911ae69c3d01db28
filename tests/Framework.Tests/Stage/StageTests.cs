/*
 * Checks what the framework puts directly on top of the engine: access from worker threads,
 * archives, animation, the object tree, colours and vectors, and logging. Tests that need an
 * engine run inside RunningProgram.Run, whose frames drive the clock and the main thread; those on
 * colours and on console formatting are plain calls. Several block the main thread on a worker on
 * purpose, which works only as long as waiting there still serves the calls that workers send to
 * it.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Logging;
using Quorvel.Core.Logging.Formatters;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Asset.Models;
using Quorvel.Stage.Core.Logging;

namespace Framework.Tests.Stage;

[Collection(nameof(RunningProgram))]
public class StageTests
{
    [Fact]
    public void Workers_reach_the_engine_while_frames_run_and_while_the_main_thread_waits_for_them()
    {
        Task? leftOver = null;
        RunningProgram.Run(async () =>
        {
            // The main thread is blocked here while the worker needs it for the engine, so
            // GetResult has to run the worker's calls meanwhile or both would wait forever. The
            // next line does the same with frames running.
            Task.Run(UsePlatform).GetResult();
            await Task.Run(UsePlatform);
            Assert.Equal(7, Player.GetInt("桌 1/枚"));
            // This work never ends by itself, and the program ends without waiting for it.
            leftOver = Task.Run(() => ServiceLocator.Dispatcher.InvokeAsync(() => Task.Delay(Timeout.Infinite)));
        });
        // The end of the program has to cancel what was left over. If it didn't, WaitAsync would
        // throw a TimeoutException after a minute, which isn't accepted here.
        Assert.ThrowsAny<OperationCanceledException>(() => leftOver!.WaitAsync(TimeSpan.FromMinutes(1)).GetResult());

        static void UsePlatform()
        {
            Assert.Equal(new Vector2(1280, 720), StageScreen.Size);
            Assert.True(Directory.Exists(StageApplication.PersistentDataPath));
            Assert.Equal("none", Player.GetString("never set", "none"));
            Player.SetInt("桌 1/枚", 7);
        }
    }

    [Fact]
    public void Archives_are_opened_and_read_from_any_thread() => RunningProgram.Run(async () =>
    {
        var content = "銀杏"u8.ToArray();
        // The content is stored as it is, so both lengths are the same 6 bytes, two characters of
        // three bytes each.
        var entry = new ArchiveEntry(AssetKind.Text, "texts/leaf", true, 0, content.Length, content.Length, ArchiveIndex.Checksum(content));
        byte[] bytes = [.. ArchiveIndex.Write([entry]), .. content];

        var archive = await StageEx.LoadFromMemoryAsync(bytes);
        // The same bytes opened again, now from a worker, give the archive that is already open.
        Assert.Same(archive, Task.Run(() => StageEx.LoadFromMemoryAsync(bytes)).GetResult());
        // The last part of "texts/leaf" is enough to find the entry; an unknown name gives null.
        Assert.Equal("銀杏", archive.LoadAssetTaskAsync<TextAsset>("leaf").GetResult()!.Text);
        Assert.Null(await archive.LoadAssetTaskAsync<TextAsset>("root"));
        Assert.Equal("銀杏", Assert.IsType<TextAsset>(Assert.Single(await archive.LoadAssetWithSubAssetsTaskAsync("leaf"))).Text);
        Assert.Same(archive, (await ArchiveTable.OpenAsync(archive.Name, bytes)).Result);
        await Assert.ThrowsAsync<InvalidDataException>(() => StageEx.LoadFromFileAsync("missing.archive"));
    });

    /// <summary>A quarter of four seconds.</summary>
    [Fact]
    public void A_clip_leads_into_another_one_for_a_share_of_its_length() => RunningProgram.Run(async () =>
    {
        var root = new SceneObject("Root");
        var hand = new SceneObject("Hand", root.Transform).Transform;
        var animator = root.AddComponent<Animator>();
        // Both clips hold the hand still, at 0 and at 10, so its height shows how far one has
        // given way to the other.
        animator.Clips = [Clip("Low", 0), Clip("High", 10)];
        var handle = new SmartAnimator(animator, ServiceLocator.Dispatcher);
        handle.Play("Low");
        handle.CrossFade("High", .25f);
        Assert.Equal(0, hand.LocalPosition.Y, 3);
        // A quarter of 4 s is 1 s, so after 1.2 s the change is complete. The program's clock is
        // used, as real time doesn't move the animation.
        await Task.Delay(TimeSpan.FromSeconds(1.2), Application.Clock);
        Assert.Equal(10, hand.LocalPosition.Y, 3);

        static AnimationClip Clip(string name, float height) =>
            new(name, 4, true, [new("Hand", ClipValue.Position, [0, 4], [new(0, height, 0, 0), new(0, height, 0, 0)])]);
    });

    [Fact]
    public void Objects_are_found_depth_first_and_know_their_path() => RunningProgram.Run(() =>
    {
        var root = new SceneObject("Root", hasRect: true);
        var first = new SceneObject("A", root.Transform);
        var deep = new SceneObject("Root", first.Transform);
        new SceneObject("Root", root.Transform).SetLayer(3, recursively: false);

        // The way down through A comes before the next sibling, so the deeper "Root" is found and
        // not the direct child. The starting object itself doesn't count, which is why the search
        // from the childless one throws.
        Assert.Same(deep.Transform, root.Transform.FindRecursively("Root"));
        Assert.Throws<InvalidOperationException>(() => deep.Transform.FindRecursively("Root"));
        Assert.Equal(["/Root/A", "/Root/A/Root", "/Root/Root"], root.GetChildren(recursively: true).Select(child => child.GetPath()));
        Assert.Equal(2, root.GetChildren().Count());

        var panel = new SceneObject("Panel", root.Transform, hasRect: true);
        Assert.Equal(new Vector2(100), ((RectTransform)panel.Transform).SetFullSize().Size);
        panel.DestroyNow();
        Assert.True(panel.IsDestroyed());
        // Null counts as not destroyed, so this can't serve as a check for null.
        Assert.False(((SceneObject?)null).IsDestroyed());
        return Task.CompletedTask;
    });

    [Fact]
    public void Colours_and_vectors_are_changed_in_part()
    {
        // .5 * 255 = 127.5 is rounded up to 128, which is 80.
        Assert.Equal("FF8000FF", new Color(1, .5f, 0).ToHex());
        // 1.5 * 255 doesn't fit into a byte and is refused here, while the utility below cuts it
        // off at FF.
        Assert.Throws<OverflowException>(() => new Color(1.5f, 0, 0).ToHex());
        Assert.Equal("FF8000FF", SmartColorUtility.ToHtmlStringRGBA(new(1.5f, .5f, 0, 2)));
        Assert.Equal(new Color(1, 0, 0, .2f), StageEx.FromHex("#FF0000").Set(a: .2f));
        Assert.Equal(new Vector3(5, 2, 3), new Vector3(1, 2, 3).Set(x: 5));
        Assert.Equal(new Vector3(0, .5f, 1), new Vector3(-1, .5f, 3).Clamp(0, 1));
    }

    [Fact]
    public void Records_reach_the_engines_log_and_a_failing_formatter_is_told_there() => RunningProgram.Run(() =>
    {
        var entries = new List<LogEntry>();
        Action<LogEntry> listen = entry =>
        {
            // The log is shared with the whole engine, so only entries with the test's own word
            // are kept.
            if (entry.Message.Contains("銀杏"))
                entries.Add(entry);
        };
        Log.Written += listen;
        var record = new Data(DateTime.Now, "", LogLevel.Debug, 1, "銀杏", []);
        using (var writer = new ConsoleLogWriter())
        {
            writer.Write(record);
            writer.Write(record with { Level = LogLevel.Warn });
            writer.Write(record with { Level = LogLevel.Fatal });
        }
        // The formatter's exception must not reach the caller; it becomes the fourth entry, of
        // kind Exception.
        new ConsoleLogWriter(new FailingFormatter()).Write(record);
        Log.Written -= listen;

        Assert.Equal([LogKind.Log, LogKind.Warning, LogKind.Error, LogKind.Exception], entries.Select(entry => entry.Kind));
        // Only the error and the exception carry a stack.
        Assert.Equal([false, false, true, true], entries.Select(entry => entry.Stack != ""));
        return Task.CompletedTask;
    });

    /// <summary>
    /// The first line and the rest get tags of their own, with the line breaks left outside them,
    /// and dots follow the last line.
    /// </summary>
    [Fact]
    public void Rich_text_consoles_get_each_part_of_a_line_coloured() => Assert.Equal(
        "<color=grey>07:08:09.012</color> <b><color=yellow>W</color></b> <color=grey>1</color> "
        + "<color=white>two</color>\n\n<color=white>lines...</color>",
        new EditorConsoleFormatter().Format(new Data(new DateTime(2024, 5, 6, 7, 8, 9, 12), "", LogLevel.Warn, 1, "two\n\nlines", [])));

    class FailingFormatter : IFormatter
    {
        /// <summary>
        /// The message holds the word that the test's listener looks for; without it the entry
        /// would be dropped.
        /// </summary>
        public string Format(Data data) => throw new FormatException("銀杏");
    }
}
