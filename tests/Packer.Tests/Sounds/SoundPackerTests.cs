/*
 * Packs sound recipes from a temporary folder and checks the sounds, the use of the cache and the
 * faults. The constructor lays down the instruments and one good recipe, Knock, which therefore
 * turns up beside whatever a test adds with Put. Pack keeps its cache in the same folder under a
 * given name, so a second call with that name finds what the first one made.
 */
using Ginkgo;
using Packer.Sounds;

namespace Packer.Tests.Sounds;

public sealed class SoundPackerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;

    public SoundPackerTests()
    {
        Put("instruments.txt", "instrument knock struck  note A3\n  modes 1:1:.07,2.1:.7:.05\ninstrument harp string  decay 2");
        Put("Knock.txt", "# A knock.\nloud -25\nat 0  knock -,D4  gap 50ms");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void The_same_recipes_give_the_same_bytes()
    {
        Put("Tune.txt", "tempo 240  loop yes\npart lead harp\npattern up | a b c d |\nsection A\nchords | 1add9 | 5sus |\nlead @up\nplay A A");
        // Each run has a cache of its own, or the second could simply read back what the first
        // made.
        Assert.Equal(Pack("first").Sounds, Pack("second").Sounds);
    }

    [Fact]
    public void Only_a_changed_recipe_is_made_again()
    {
        var before = Pack().Sounds;
        Put("Rain.txt", "at 0 knock A4");
        Put("Knock.txt", "# The same knock, better explained.\nloud -25\nat 0  knock -,D4  gap 50ms");
        // Looked up before the second Pack, while there is only one entry; its time of writing
        // then shows whether it was made again.
        var marked = Directory.GetFiles(Path.Combine(folder, "cache")).Single();
        var written = File.GetLastWriteTimeUtc(marked);

        var after = Pack().Sounds;
        Assert.Equal(before["Knock"], after["Knock"]);
        Assert.Contains("Rain", after.Keys);
        Assert.Equal(written, File.GetLastWriteTimeUtc(marked));
    }

    [Fact]
    public void Each_voice_makes_each_call_under_both_names()
    {
        Put("voices.txt", "tempo 132  loud -20\nvoice 1 harp\nvoice 2 harp octave -1\ncall 3 | 5, . . . |\ncall win loud -32 | 5, . . . |");
        var sounds = Pack().Sounds;
        // Two voices with two calls each, under G and P, make eight sounds, and Knock is the
        // ninth.
        Assert.Equal(["G_1_3", "G_1_win", "G_2_3", "G_2_win", "Knock", "P_1_3", "P_1_win", "P_2_3", "P_2_win"],
            sounds.Keys.Order(StringComparer.Ordinal));
        Assert.Same(sounds["G_2_win"], sounds["P_2_win"]);
        // The win call is set 12 lower, at -32 against -20; in decibels that is about a quarter of
        // the height, so a third leaves some room. The 1 rules out silence.
        Assert.InRange(Peak(sounds["G_1_win"]), 1, Peak(sounds["G_1_3"]) / 3);
    }

    /// <summary>
    /// A recipe and its one fault, without the path in front. The places in a bar have to fit its
    /// beats: one place for 4 beats will do, three won't.
    /// </summary>
    public static TheoryData<string, string> Faults => new()
    {
        { "at 0 knock A4\nlowd -25", "2: nobody knows the word 'lowd'" },
        { "at 0 knock A4 vol\n", "1: 'vol' stands alone: settings are pairs of a word and a value" },
        { "at soon knock A4", "1: 'soon' is not a number" },
        { "at 0 drum A4", "1: there is no instrument 'drum'" },
        { "at 0 knock H4", "1: 'H4' is no pitch" },
        { "at 0 knock", "1: 'at' wants more words" },
        { "part a harp\nsection A\na | 1 2 3 4 |", "2: the section has no chords" },
        { "part a harp\nchords | 1 | 5 |\na | 1 2 3 4 |", "3: a has 1 bars where the chords have 2" },
        { "part a harp\nchords | 1 | 8 |\na | 1 | 2 |", "2: '8' is no chord" },
        { "part a harp\nchords | 1 | 5 |\na | 1 |\na | 1 2 3 |", "4: '| 1 2 3 |' has 3 places for 4 beats" },
        { "part a harp\nchords | 1 |\na | 1 (2 3 |", "3: a bracket isn't closed" },
        { "part a harp\nchords | 1 |\na @up", "3: there is no pattern 'up' above" },
        { "part a harp\nchords | 1 |\na", "3: there are no bars" },
        { "play A", "1: there is no section 'A' above" },
    };

    [Theory, MemberData(nameof(Faults))]
    public void A_fault_is_named_with_its_line(string recipe, string fault)
    {
        Put("Bad.txt", recipe);
        var packed = Pack();
        Assert.Equal([$"{Path.Combine(folder, "Bad.txt")}:{fault}"], packed.Faults);
        // A bad recipe gives no sound and holds up no other.
        Assert.Equal(["Knock"], packed.Sounds.Keys);
    }

    static int Peak(byte[] sound)
    {
        var samples = new AudioClip("", sound).Open();
        samples.Prepare(position: 0);
        // Counts on a sound short enough to be unpacked whole from position 0.
        Assert.True(SpinWait.SpinUntil(() => samples.Ready == samples.Length, TimeSpan.FromMinutes(1)));
        return Enumerable.Range(0, samples.Length).Max(i => Math.Abs((int)samples[ClipFormat.Channels * i]));
    }

    void Put(string file, string text) => File.WriteAllText(Path.Combine(folder, file), text);

    (Dictionary<string, byte[]> Sounds, string[] Faults) Pack(string cache = "cache")
    {
        var faults = new FaultList();
        var sounds = new SoundPacker(folder, new Cache(Path.Combine(folder, cache)), faults).Pack();
        return (sounds.ToDictionary(sound => sound.Path, sound => sound.Read()), [.. faults.InOrder.Select(fault => fault.ToString())]);
    }
}
