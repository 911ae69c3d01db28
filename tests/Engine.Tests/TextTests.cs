/*
 * Checks how text is broken into lines, stripped of tags, cut, drawn and recoloured. Most tests go
 * through Set, which lays out a string in a box of given width, and Lines, which turns the result
 * into one string with a bar between lines. Widths are given in ems and multiplied by Size. Tests
 * that need a component in a scene use the Canvas of the base class instead.
 */
using System.Numerics;
using CsCheck;

namespace Ginkgo.Tests;

public class TextTests : CanvasTest
{
    const float Size = 20;

    static readonly TextFormat wrapped = new(Font.Sans, new(Size)) { IsRich = true, Wraps = true };

    /// <summary>
    /// Without a format the text wraps and reads tags. The height of 1000 is ample for the short
    /// samples, so only tests that pass a smaller one see text cut for want of height.
    /// </summary>
    static TextLayout Set(string text, float width, TextFormat? format = null, float height = 1000)
    {
        var layout = new TextLayout();
        layout.Set(text, format ?? wrapped);
        layout.Arrange(new(0, 0, width, height));
        return layout;
    }

    /// <summary>
    /// A character that ends a line isn't counted in line.Count, so breaks show up only as bars:
    /// "尾\n" gives "尾|", with an empty last line.
    /// </summary>
    static string Lines(TextLayout layout)
    {
        var lines = new List<string>();
        foreach (var line in layout.Lines)
        {
            var characters = layout.Characters.Slice(line.First, line.Count).ToArray();
            lines.Add(string.Concat(characters.Select(character => character.Value.ToString())));
        }
        return string.Join('|', lines);
    }

    sealed class SeenText : Text
    {
        public bool IsSeen
        {
            get
            {
                // A fresh list for each reading, so quads of an earlier drawing can't count.
                var quads = new QuadList();
                Draw(quads);
                return quads.Count > 0;
            }
        }
    }

    /// <summary>Where data is missing, a sample would look as if it were so.</summary>
    [Fact]
    public void Samples_of_a_template_are_seen_by_nobody_who_plays()
    {
        var template = new SceneObject("text", Canvas, hasRect: true).AddComponent<SeenText>();
        (template.Content, template.IsSample) = ("五", true);
        // The clone has to take over IsSample along with the content, or it would be seen at once.
        var text = template.SceneObject.Clone(Canvas).GetComponent<SeenText>()!;
        Assert.False(text.IsSeen);
        Scene.Current.ShowsSamples = true;
        Assert.True(text.IsSeen);
        Scene.Current.ShowsSamples = false;
        // The same words as before: it is the assignment that turns a sample into real content,
        // not a difference in the text.
        text.Content = "五";
        Assert.True(text.IsSeen);
    }

    /// <summary>
    /// Six ems would hold "標點不在行首", but the comma may not begin a line and takes 首 down with it. An
    /// opening bracket likewise may not end one. Numbers and words move as a whole, while a word
    /// wider than the line is split, as the row of w shows.
    /// </summary>
    [Theory]
    [InlineData("四個中文字換行", 4, "四個中文|字換行")]
    [InlineData("標點不在行首，對嗎？", 6, "標點不在行|首，對嗎？")]
    [InlineData("他說「好的」就走", 3, "他說|「好|的」就|走")]
    [InlineData("牌桌 two words here", 5, "牌桌 two |words |here")]
    [InlineData("第12,860局", 4, "第|12,860|局")]
    [InlineData("不\u00a0分\u00a0開", 2, "不\u00a0|分\u00a0|開")]
    [InlineData("一\r\n二\n\r三\n四\r\n\r\n六", 9, "一|二|三|四||六")]
    [InlineData("尾\n", 9, "尾|")]
    [InlineData("", 9, "")]
    [InlineData("wwwwwwwww", 3, "www|www|www")]
    public void Lines_break_where_a_reader_expects_it(string text, float ems, string lines) =>
        Assert.Equal(lines, Lines(Set(text, ems * Size)));

    /// <summary>
    /// A tag counts only if its value can be read and its partner closes it without crossing
    /// another pair. In "&lt;b&gt;交&lt;i&gt;叉&lt;/b&gt;了&lt;/i&gt;" the b pair is taken, and both
    /// halves of the crossing i stay as text. Layout and Strip must agree on this.
    /// </summary>
    [Theory]
    [InlineData("<color=red>紅<b>粗<size=30>大</size></b></color>", "紅粗大")]
    [InlineData("<COLOR=\"#FF000080\">透明</COLOR>", "透明")]
    [InlineData("5 < 6 且 <b>沒完", "5 < 6 且 <b>沒完")]
    [InlineData("<b>交<i>叉</b>了</i>", "交<i>叉了</i>")]
    [InlineData("<size=大>字</size><color=nocolor>x</color>", "<size=大>字</size><color=nocolor>x</color>")]
    [InlineData("</b><><=><color><", "</b><><=><color><")]
    public void Only_whole_pairs_of_tags_are_tags(string text, string shown)
    {
        Assert.Equal(shown, Set(text, 1000).Plain);
        Assert.Equal(shown, TextMarkup.Strip(text));
    }

    [Fact]
    public void Tags_give_their_style_to_what_they_enclose()
    {
        // Tags take up no characters, so a, b and c have the indices 0, 1 and 2. The b keeps the
        // colour of the outer tag and changes only its size.
        var characters = Set("<color=#00FF00>a<size=40>b</size></color><b>c</b>", 1000).Characters;
        Assert.Equal(new TextStyle(Size, Color: Color.Parse("#00FF00")), characters[0].Style);
        Assert.Equal(new TextStyle(40, Color: Color.Parse("#00FF00")), characters[1].Style);
        Assert.Equal(new TextStyle(Size, IsBold: true), characters[2].Style);
    }

    [Fact]
    public void A_name_full_of_tags_stays_a_name()
    {
        const string Name = "<size=300>王</size>";
        Assert.Equal(Name, Set(Name, 1000, wrapped with { IsRich = false }).Plain);
    }

    [Fact]
    public void What_fits_in_one_window_fits_in_all()
    {
        var text = new SceneObject("text", Canvas, hasRect: true).AddComponent<Text>();
        (text.Content, text.FontSize) = ("旺角美姐 Mei 12,860", 17);
        // Measured once before the window changes; the sizes must then be equal exactly, so they
        // may not depend on how many pixels a unit gets.
        var (width, height) = (text.PreferredWidth, text.PreferredHeight);
        foreach (var window in (Vector2[])[new(800, 450), new(1366, 768), new(2560, 1440)])
        {
            Scene.Current.Screen.Resize(window);
            Assert.Equal((width, height), (text.PreferredWidth, text.PreferredHeight));
        }
    }

    /// <summary>
    /// The dots need room too: of six characters in five ems four remain, and the dots take the
    /// fifth place. In half an em the dots alone are left.
    /// </summary>
    [Theory]
    [InlineData("五個字的名", 5, "五個字的名")]
    [InlineData("六個字的名字", 5, "六個字的…")]
    [InlineData("六個", .5f, "…")]
    public void What_is_too_long_ends_in_dots(string name, float ems, string shown) =>
        Assert.Equal(shown, Lines(Set(name, ems * Size, wrapped with { Wraps = false, Cuts = true }, height: Size)));

    [Fact]
    public void A_paragraph_is_cut_at_the_last_line_that_fits() =>
        Assert.Equal("一二三四|五六七…",
            Lines(Set("一二三四五六七八九十", 4 * Size, wrapped with { Cuts = true }, height: 2 * TextLayout.NaturalLine * Size)));

    [Fact]
    public void Any_text_is_shown_whole_and_within_its_room()
    {
        // Mostly Chinese, some ASCII, and now and then punctuation, breaks, wide and unbreakable
        // spaces. The last two entries are halves of a surrogate pair, so lone halves turn up as
        // well as whole pairs.
        var characters = Gen.Frequency(
            (5, Gen.Char['一', '龥']),
            (3, Gen.Char[' ', '~']),
            (1, Gen.Char["，。「」\n\r\t\u3000\u00a0\ud83d\ude00"]));

        Gen.Select(Gen.String[characters], Gen.Float[1, 20]).Sample((text, ems) =>
        {
            var layout = Set(text, ems * Size, wrapped with { LetterSpacing = 2 });
            var next = 0;
            foreach (var line in layout.Lines)
            {
                // Lines must join without gap or overlap; only a single character that ends a line
                // may lie between two of them.
                Assert.Equal(next, line.First);
                next = line.First + line.Count;
                if (next < layout.Characters.Length && layout.Characters[next].EndsLine)
                    next++;
                // A line may be too wide only if it holds one visible character, since that can't
                // be split any further.
                Assert.True(line.Width <= ems * Size + .1f
                    || layout.Characters.Slice(line.First, line.Count).ToArray().Count(character => character.Width > 0) == 1);
            }
            Assert.Equal(layout.Characters.Length, next);
            foreach (var character in layout.Characters)
                Assert.Equal(character.Index, layout.IndexAt(layout.CaretAt(character.Index)));
        });
    }

    [Fact]
    public void An_effect_keeps_its_settings_while_it_is_off()
    {
        var text = new SceneObject("text", Canvas, hasRect: true).AddComponent<EffectText>();
        text.TextOutlineHandler.EffectColor = Color.Parse("#C8371F");
        // Each part is limited to 600 either way, so 700 becomes 600 and -800 becomes -600. The
        // settings are made while the outline is off and must be there when it is switched on and
        // after it is off again.
        text.TextOutlineHandler.EffectDistance = new(700, -800);
        Assert.Null(text.Outline);
        text.TextOutlineHandler.UseOutline = true;
        Assert.Equal(new TextOutline(Color.Parse("#C8371F"), 600), text.Outline);
        text.TextOutlineHandler.UseOutline = false;
        Assert.Equal((null, new Vector2(600, -600)), (text.Outline, text.TextOutlineHandler.EffectDistance));

        text.FontSpacingHandler.UseTextSpacing = true;
        text.FontSpacingHandler._textSpacing = 0;
        // Changed while the spacing is on, so the value must reach LetterSpacing without another
        // switch.
        text.FontSpacingHandler._textSpacing = 3;
        Assert.Equal(3, text.LetterSpacing);
    }

    /// <summary>
    /// Red and orange go to the first two tones and cyan to the fourth, keeping its transparency of
    /// 80. Grey gets the sixth, while brown and white both end at the last. A colour that is a tone
    /// already stays as it is.
    /// </summary>
    [Theory]
    [InlineData("#FF0000", "#B8281A")]
    [InlineData("#FFA500", "#8A5A12")]
    [InlineData("#00FFFF80", "#1D6C8080")]
    [InlineData("#8B4513", "#2B211B")]
    [InlineData("#FFFFFF", "#2B211B")]
    [InlineData("#808080", "#7A6852")]
    [InlineData("#8A5A12", "#8A5A12")]
    public void Colours_of_the_data_become_those_of_the_ground(string given, string shown)
    {
        var paper = new TextTones(Color.Parse("#B8281A"), Color.Parse("#8A5A12"), Color.Parse("#24743F"), Color.Parse("#1D6C80"),
            Color.Parse("#5D3A96"), Color.Parse("#7A6852"), Color.Parse("#2B211B"));
        Assert.Equal(Color.Parse(shown), paper.Of(Color.Parse(given)));
    }
}
