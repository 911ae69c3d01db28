/*
 * Checks the way from raw words to what is shown: chat lines, notices, letters, and names that
 * exist in two scripts. Show sends a line through ChatWords.Of and ChatTicker.Show and reads the
 * label back, while letters go through LetterText and LetterThings. The tables come from the
 * archives opened in the constructor, and a test that needs a row of its own puts it in with
 * Exchange. TextLanguage.Current decides which script is read.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

/// <summary>What people and the house have written, as it is read on the screen.</summary>
public sealed class WordsOfOthersTests : IDisposable
{
    const int World = 2, Notices = 8;

    /// <summary>
    /// xUnit makes a new instance for each case, so each starts with an empty scene and a new frame
    /// loop.
    /// </summary>
    public WordsOfOthersTests()
    {
        Gallery.OpenArchives();
        Scene.Reset();
        _ = new FrameLoop();
    }

    public void Dispose() => Scene.Reset();

    /// <summary>
    /// Opening angle brackets become full-width signs, so typed tags are read and not obeyed. A
    /// sound number gives its sentence; an unknown one, or none, gives null. With an emoji, x still
    /// ends at think, while 99999 gives null.
    /// </summary>
    [Theory]
    [InlineData("阿明", "<size=99>大</size>", "阿明: ＜size=99>大＜/size>")]
    [InlineData("<b>阿明</b>", "1 < 2", "＜b>阿明＜/b>: 1 ＜ 2")]
    [InlineData("阿明", "[RoleFastSound]111", "阿明: 大家好呀，我帶了蛋撻！")]
    [InlineData("阿明", "[RoleFastSound]x", null)]
    [InlineData("阿明", "[RoleFastSound]99999", null)]
    [InlineData("阿明", "[emoji]3", "emoji/thumb")]
    [InlineData("阿明", "[emoji]x", "emoji/think")]
    [InlineData("阿明", "[emoji]99999", null)]
    public void A_line_shows_what_was_typed(string name, string words, string? shown) =>
        Assert.Equal(shown, Show(new() { ChannelType = World, FromPlayerName = name, Content = words }));

    /// <summary>
    /// Notice 1015 has a second gap for a post: 1 is looked up, ? isn't a number and stands as it
    /// came, and 99 is unknown and drops the whole line. A first word may be a JSON list of things;
    /// what merely begins like one, such as [茶]阿明, is shown as it is.
    /// </summary>
    [Theory]
    [InlineData(1013, "<b>阿明</b>", "", "＜b>阿明＜/b>加入了公會，請多倒一杯茶。")]
    [InlineData(1013, """[{"type":2,"id":2,"num":5},{"type":8,"id":2,"num":1},{"type":1,"id":1,"num":9}]""", "", " 年卡 加入了公會，請多倒一杯茶。")]
    [InlineData(1013, "[茶]阿明", "", "[茶]阿明加入了公會，請多倒一杯茶。")]
    [InlineData(1014, "阿明", "", "阿明離開了公會，椅子先留着。")]
    [InlineData(1015, "阿明", "1", "阿明獲任命為會長")]
    [InlineData(1015, "阿明", "?", "阿明獲任命為?")]
    [InlineData(1015, "阿明", "99", null)]
    [InlineData(1999, "阿明", "", null)]
    public void A_notice_holds_its_words(int notice, string first, string second, string? shown) =>
        Assert.Equal(shown == null ? null : $"系統: {shown}",
            Show(new() { ChannelType = Notices, FromPlayerName = "系統", TemplateId = notice, ReplaceStr = { first, second } }));

    /// <summary>Other tables have no gap for the post.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_post_stands_behind_the_last_piece_of_a_notice(bool isWhole)
    {
        // %% is the gap for the name; %position% gives way to the post and must not be seen.
        var row = new NoticeData { id = 1015, contentF = "%%獲任命為%position%" };
        using var notices = new Exchange<NoticeData>(DataManager.Instance.NoticeDataTable, [(1015, row)]);
        Assert.Equal("阿明獲任命為會長", ChatWords.NoticeOf(new() { TemplateId = 1015, ReplaceStr = { "阿明", "1" } }, isWhole));
    }

    /// <summary>Only the house marks a number that means a group of cards.</summary>
    [Theory]
    [InlineData("5", "阿明以5收尾，滿座鼓掌！")]
    [InlineData("[Group]5", "阿明以同花收尾，滿座鼓掌！")]
    public void News_of_a_group_names_it(string group, string shown) =>
        Assert.Equal(shown, ChatWords.NoticeOf(new() { TemplateId = 1003, ReplaceStr = { "阿明", group } }, isWhole: true));

    [Fact]
    public void What_the_server_has_renamed_keeps_its_new_name_and_all_else_is_read_in_the_players_script()
    {
        // The rows must differ between the scripts, or a name read in the wrong one would go
        // unnoticed.
        var goods = DataManager.Instance.GoodsTable.Values.First(row => row.nameJ != row.nameF);
        var pack = DataManager.Instance.LimitedTimeTable.Values.First(row => row.nameJ != row.nameF);
        var letter = DataManager.Instance.EmailTable.Values.First(row => row.titleJ != row.titleF && row.contentJ != row.contentF);
        foreach (var script in (int[])[TextLanguage.Simplified, TextLanguage.Traditional])
        {
            TextLanguage.Current = script;
            Assert.Equal([goods.name, "新"], Both(goods.nameF, name => StoreManager.NameOf(new() { Id = goods.id, NameF = name })));
            Assert.Equal([pack.name, "新"],
                Both(pack.nameF, name => PackKit.NameOf(new() { Id = pack.id, Data = new() { NameF = name } })));
            Assert.Equal([TextLanguage.Choose(letter.titleJ, letter.titleF), "新"],
                Both(letter.titleF, title => LetterText.TitleOf(new() { MailDetails = new() { TitleF = title } })));
            // Title and body are judged apart: a known title doesn't bring the table's body back
            // over new words.
            Assert.Equal("新", LetterText.BodyOf(new() { MailDetails = new() { TitleF = letter.titleF, ContentF = "新" } }));
            Assert.Equal("收到", ChatWords.Of(new() { TemplateId = 9, Content = "收到", ReplaceStr = { "阿明" } })!.Words);
            Assert.Equal(TextLanguage.Choose("平头", "平頭"), ItemKit.TranslateItemData(Reward.Garment(1002))!.m_Name);
        }

        // Asks once with the name from the table, which is read in the current script, and once
        // with 新, which differs from it and is kept.
        static string[] Both(string known, Func<string, string> shown) => [shown(known), shown("新")];
    }

    [Fact]
    public void Words_that_a_table_has_in_one_script_are_read_in_both()
    {
        const int Id = 999_999;
        using var letters = new Exchange<MailData>(DataManager.Instance.EmailTable, [(Id, new() { id = Id, titleF = "茶樓" })]);
        foreach (var script in (int[])[TextLanguage.Simplified, TextLanguage.Traditional])
        {
            TextLanguage.Current = script;
            // Each has words in one script, and the other script falls back to them instead of
            // showing nothing.
            Assert.Equal(["茶樓", "茶楼"], [new ItemData { nameF = "茶樓" }.name, new ItemData { nameJ = "茶楼" }.name]);
            Assert.Equal("茶樓", LetterText.TitleOf(new() { MailDetails = new() { TitleF = "茶樓" } }));
            Assert.Equal(["茶樓", "茶楼"], [IL_UIBase.GetText(new() { china2 = "茶樓" }), IL_UIBase.GetText(new() { china1 = "茶楼" })]);
        }
    }

    /// <summary>Nobody has said anything else in its place.</summary>
    [Fact]
    public void A_sample_of_a_template_is_still_one_in_the_other_script()
    {
        var text = DataManager.Instance.StringTable.Values.First(row => row.china1 != row.china2);
        var label = Label(width: 200);
        (label.Content, label.IsSample) = (text.china1, true);
        IL_UIBase.SetTextLanguage(label.SceneObject);
        Assert.Equal((text.china2, true), (label.Content, label.IsSample));
    }

    [Theory]
    [InlineData("阿明")]
    [InlineData("名字比整行還要長的那一位客人，大家都叫他阿明")]
    public void Words_are_cut_between_signs_and_names_never(string name)
    {
        // One sign on the screen, but three emoji and two joiners, 8 chars together. A cut that
        // counted chars could leave part of a family, which the pattern below doesn't match.
        const string Family = "👨‍👩‍👧";
        var label = Label(width: 200);
        ChatTicker.Show(label, name, new(string.Concat(Enumerable.Repeat(Family, 30))), "white", "white");
        Assert.Matches($"^{name}:\u00A0({Family})*\\.\\.\\.$", label.PlainContent);
        // Beside the short name the words are cut until the line fits; the long name is wider than
        // 200 by itself and still stands whole.
        Assert.Equal(name.Length < 5, label.PreferredWidth <= 200);
    }

    /// <summary>
    /// The outer quotes go, CRLF becomes a line break, and +-+-+-+- a break with two full-width
    /// blanks. Fiters has one word for two %s, so the second hole stays empty. Plain blanks become
    /// no-break ones, also within the name.
    /// </summary>
    [Theory]
    [InlineData("\"你好 %s，+-+-+-+-這是%s。CRLF再見\"", "你好\u00A0<b>阿\u00A0明</b>，\n\r\u3000\u3000這是。\r\n再見")]
    [InlineData("", "")]
    public void A_letter_fills_its_holes(string content, string shown) =>
        Assert.Equal(shown, LetterText.BodyOf(new() { MailDetails = new() { ContentF = content }, Fiters = { "<b>阿 明</b>" } }));

    [Fact]
    public void A_letter_without_details_is_empty()
    {
        var letter = new MailMessage.MsgMailNew();
        Assert.Equal(("", "", ""), (LetterText.TitleOf(letter), LetterText.SenderOf(letter), LetterText.BodyOf(letter)));
        // Annexs that break off in the middle of the JSON count as no things.
        Assert.Empty(LetterThings.In(new() { MailDetails = new() { Annexs = "[{" } }));
    }

    [Fact]
    public void What_lies_in_several_letters_is_added_up_in_its_order()
    {
        var jewels = new CommonMessage.MsgDropInfo { Type = 2, Id = 2, Num = 5 };
        var gold = new CommonMessage.MsgDropInfo { Type = 1, Id = 1, Num = long.MaxValue - 1 };
        var letters = new MailMessage.MsgMailNew[]
        {
            new() { MsgDropInfo = { new CommonMessage.MsgDropInfo(jewels) { Day = -1 } } },
            new() { MsgDropInfo = { gold, jewels } },
            new() { MsgDropInfo = { gold }, MailDetails = new() { Annexs = """[{"type":2,"id":2,"num":5}]""" } },
        };
        // Jewels make 5 + 5 + 5 = 15, from drops and Annexs alike and whatever Day says. The
        // second gold would overflow, so the sum stops at long.MaxValue. Things keep the order in
        // which they first appear.
        Assert.Equal([(2, 15), (1, long.MaxValue)], LetterThings.AddUp(letters).Select(thing => (thing.m_Type, thing.m_Count)));
    }

    static string? Show(ChatMessage.MsgChatContent line)
    {
        if (ChatWords.Of(line) is not { } words)
            return null;
        if (words.Emoji != null)
            return words.Emoji;
        // At a width of 2000 these lines aren't cut. No-break blanks are turned back below, so
        // that the cases can be typed with plain ones.
        var label = Label(width: 2000);
        ChatTicker.Show(label, line.FromPlayerName, words, "#ffe050", "white");
        return label.PlainContent.Replace('\u00A0', ' ');
    }

    static Text Label(float width)
    {
        var label = new SceneObject("label", null, hasRect: true).AddComponent<Text>();
        label.RectTransform.ResizeWidth(width);
        return label;
    }
}
