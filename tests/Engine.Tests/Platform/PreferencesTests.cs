/*
 * Checks that Preferences keeps its entries through saving and loading, merges with what another
 * instance has saved, and copes with failed saves and damaged files. Each test works in a
 * temporary folder of its own, deleted afterwards. Reading goes mostly through a new instance, so
 * that the values come from the disk and not from memory.
 */
using CsCheck;

namespace Ginkgo.Tests.Platform;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;

    /// <summary>
    /// The inner folder doesn't exist at first, so saving has to create it. The property hides the
    /// class of the same name, which is why that is written as System.IO.File.
    /// </summary>
    string File => Path.Combine(folder, "new folder", "preferences.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Any_text_is_a_key_and_every_value_comes_back()
    {
        // Going through runes replaces lone surrogates with U+FFFD; they have no valid UTF-8 form
        // and couldn't come back unchanged.
        var texts = Gen.String.Select(text => string.Concat(text.EnumerateRunes()));
        var entries = Gen.Select(Gen.Dictionary(texts, Gen.Int), Gen.Dictionary(texts, Gen.Float), Gen.Dictionary(texts, texts));
        entries.Sample((ints, floats, words) =>
        {
            var written = new Preferences(File);
            // The three prefixes keep the kinds apart: a text drawn as a key in two dictionaries
            // would otherwise overwrite its own entry.
            foreach (var (key, value) in ints) written.Set(" i" + key, value);
            foreach (var (key, value) in floats) written.Set("數" + key, value);
            foreach (var (key, value) in words) written.Set("t" + key, value);
            written.Save();

            var read = new Preferences(File);
            Assert.All(ints, entry => Assert.Equal(entry.Value, read.GetInt(" i" + entry.Key)));
            // NaN and the infinities are written as well but not compared, as JSON has no numbers
            // for them.
            Assert.All(floats.Where(entry => float.IsFinite(entry.Value)), entry =>
                Assert.Equal(entry.Value, read.GetFloat("數" + entry.Key)));
            Assert.All(words, entry => Assert.Equal(entry.Value, read.GetText("t" + entry.Key)));
        }, iter: 50, threads: 1);
    }

    [Fact]
    public void What_is_absent_deleted_or_of_another_kind_gives_the_default()
    {
        var preferences = new Preferences(File);
        preferences.Set("volume", 80);
        preferences.Set("name", "阿明");
        preferences.Delete("volume");
        preferences.Save();

        preferences = new Preferences(File);
        Assert.False(preferences.Has("volume"));
        Assert.Equal(100, preferences.GetInt("volume", 100));
        // The entry exists but holds text, so asking for a number gives the default.
        Assert.Equal(5, preferences.GetInt("name", 5));
    }

    [Fact]
    public void Two_programs_keep_each_others_changes()
    {
        var first = new Preferences(File);
        first.Set("volume", 80);
        first.Set("name", "阿明");
        first.Save();
        var second = new Preferences(File);
        second.Set("volume", 20);
        second.Delete("name");
        second.Save();
        // The first instance still remembers volume 80 and the name. Its save must write only what
        // changed since its last one, or it would undo the second's work.
        first.Set("table", "flat");
        first.Save();

        var both = new Preferences(File);
        Assert.Equal((20, "", "flat"), (both.GetInt("volume"), both.GetText("name"), both.GetText("table")));
    }

    [Fact]
    public void What_could_not_be_saved_is_saved_the_next_time()
    {
        var preferences = new Preferences(File);
        preferences.Set("volume", 80);
        // A folder of this name blocks the save, which mustn't throw. Nothing is set between the
        // two saves, so the change has to be still pending.
        var obstacle = Directory.CreateDirectory(File + ".new");
        preferences.Save();
        obstacle.Delete();
        preferences.Save();
        Assert.Equal(80, new Preferences(File).GetInt("volume"));
    }

    [Fact]
    public void A_strange_value_hides_nothing_and_stays_and_a_broken_file_is_put_aside()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(File)!);
        System.IO.File.WriteAllText(File, """{"odd":[1,{"a":null}],"huge":1e99,"name":"阿明"}""");
        var preferences = new Preferences(File);
        Assert.Equal((7, "阿明"), (preferences.GetInt("odd", 7), preferences.GetText("name")));
        preferences.Set("volume", 80);
        preferences.Save();
        // Compared without white space, since the layout doesn't matter; the unreadable entries
        // must keep their text and place.
        Assert.Equal("""{"odd":[1,{"a":null}],"huge":1e99,"name":"阿明","volume":80}""",
            string.Concat(System.IO.File.ReadAllText(File).Where(sign => !char.IsWhiteSpace(sign))));

        System.IO.File.WriteAllText(File, """{"name":""");
        new Preferences(File).Set("name", "");
        // No save has happened, yet the broken text must survive as the only file in the folder,
        // under whatever name.
        Assert.Equal("""{"name":""", System.IO.File.ReadAllText(Assert.Single(Directory.GetFiles(Path.GetDirectoryName(File)!))));
    }

    [Fact]
    public void A_damaged_file_gives_one_line_and_can_be_written_again()
    {
        var preferences = new Preferences(File);
        preferences.Set("Language", "G_");
        preferences.Set("名", 1.5f);
        preferences.Save();
        var whole = System.IO.File.ReadAllBytes(File);

        using var log = new LogLines(File);
        // Replaces one byte and then cuts the file to the drawn length: 0 gives an empty file, and
        // a place at or beyond the length leaves a mere cut.
        Gen.Select(Gen.Int[0, whole.Length - 1], Gen.Byte, Gen.Int[0, whole.Length]).Sample((place, value, length) =>
        {
            var damaged = whole.ToArray();
            damaged[place] = value;
            System.IO.File.WriteAllBytes(File, damaged[..length]);
            log.Clear();

            preferences = new Preferences(File);
            // Zero is allowed because the changed byte may leave valid JSON.
            Assert.InRange(log.Count, 0, 1);
            preferences.Set("again", length);
            preferences.Save();
            Assert.Equal(length, new Preferences(File).GetInt("again"));
        }, iter: 25, threads: 1);
    }
}
