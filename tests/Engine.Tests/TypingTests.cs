/*
 * Checks an input field through simulated keys, mouse and input method. The constructor places one
 * field with its text in the middle of the window and writes every reported change, and every end
 * of editing, into heard. Tests give the field the focus by a click or by Focus, send input
 * through Input, and compare the content, the caret or heard. A click at (10, 10) lies outside the
 * field and takes the focus away.
 */
namespace Ginkgo.Tests;

public class TypingTests : CanvasTest
{
    readonly InputField field;
    readonly Text text;
    readonly List<string> heard = [];

    /// <summary>A field of 200 x 40 in the middle of the window.</summary>
    public TypingTests()
    {
        // It reaches from 540 to 740 across the window, and the places in the tests are counted
        // from these edges.
        field = Place("field", new(640, 360), new(200, 40)).AddComponent<InputField>();
        text = new SceneObject("text", field.Transform, hasRect: true).AddComponent<Text>();
        text.RectTransform.Fill();
        (text.Alignment, text.FontSize) = (Alignment.MiddleLeft, 20);
        field.TextComponent = text;
        field.OnValueChanged.Add(heard.Add);
        field.OnEndEdit.Add(content => heard.Add($"end {content}"));
    }

    void Press(params ReadOnlySpan<KeyEvent> keys)
    {
        foreach (var key in keys)
            Input.PressKey(key);
    }

    void Press(Key key, bool shift = false, bool command = false) => Press(new KeyEvent(key, shift, command));

    [Fact]
    public void Keys_belong_to_the_input_method_until_it_has_ended_and_a_lost_focus_keeps_the_last_word()
    {
        Click(new(640, 360));
        Input.Type("茶");
        // A word being composed is shown in the text but isn't reported as a change until it is
        // final.
        Input.Compose("ni", 2);
        Assert.Equal("茶ni", text.Content);
        // While a word is composed, Backspace may not delete 茶 and Enter may not end the editing;
        // heard would show either.
        Press(Key.Backspace);
        Press(Key.Enter);
        Input.Compose("nihao", 5);
        Input.Type("你好");
        Assert.Equal(["茶", "茶你好"], heard);

        Press(Key.Left);
        Input.Compose("a", 1);
        Assert.Equal("茶你a好", text.Content);
        // Losing the focus makes the unfinished word final: first the change is reported, then the
        // end.
        Click(new(10, 10));
        Assert.Equal(["茶你a好", "end 茶你a好"], heard[2..]);
    }

    [Fact]
    public void Text_is_selected_by_keys_and_mouse_and_replaced()
    {
        field.SetSilently("一二三四👨‍👩‍👧五");
        field.Focus();
        // The family is several code points joined into one character, so two steps select it and
        // 五 together.
        Press(Key.Left, shift: true);
        Press(Key.Left, shift: true);
        Input.Type("六");
        Assert.Equal("一二三四六", field.Content);

        // Characters are 20 wide. The press at 21 is nearest to the edge at 20 and the release at
        // 59 to that at 60, which selects 二三.
        Input.Press(new(540 + 21, 360));
        Input.Move(new(540 + 59, 360));
        Input.Release(new(540 + 59, 360));
        Press(Key.Delete);
        Assert.Equal("一四六", field.Content);
        Press(Key.A, command: true);
        Input.Type("七");
        Press(Key.Home);
        Press(Key.Delete);
        Assert.Equal("", field.Content);
        Press(Key.Enter);
        Assert.Null(Input.Focus);
        Assert.Equal("end ", heard[^1]);
    }

    /// <summary>A proposed sum of 5000 would become 50006000.</summary>
    [Fact]
    public void What_is_proposed_stays_selected_through_a_double_click_and_what_the_player_has_written_does_not()
    {
        field.Content = "5000";
        field.SelectAll();
        // The clicks take the focus, lose it, and take it again with a double click. The selection
        // made by code must outlast them all, so that 6000 replaces 5000.
        foreach (var place in (float[])[580, 10, 580, 580])
            Click(new(place, 360));
        Input.Type("6000");
        Assert.Equal("6000", field.Content);
        Click(new(10, 10));
        // A click behind the last digit now sets the caret, because the player has written
        // something.
        Click(new(700, 360));
        Input.Type("0");
        Assert.Equal("60000", field.Content);

        field.SelectAll();
        Click(new(700, 360));
        // Lets the time of a double click pass, so that the next two clicks aren't joined to the
        // one before.
        Frames(1, InputState.DoubleClick);
        Click(new(700, 360));
        Click(new(700, 360));
        Input.Type("1");
        Assert.Equal("600001", field.Content);
    }

    [Fact]
    public void Who_types_on_goes_on_behind_words_that_code_has_put_back()
    {
        field.Focus();
        Input.Type("好牌");
        // Empty content leaves the caret only one place, the beginning. If it stayed there when
        // the words return, the result would be "！好牌".
        field.Content = "";
        field.Content = "好牌";
        Input.Type("！");
        Assert.Equal("好牌！", field.Content);
    }

    /// <summary>
    /// The limit counts UTF-16 units. The emoji needs two, and after four characters only one is
    /// free, so it is left out whole. Breaks and tabs are dropped, and a number field keeps only
    /// the digits.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六", "一二三四五")]
    [InlineData("一二三四😀", "一二三四")]
    [InlineData("一\r\n二\t三", "一二三")]
    [InlineData("1,0a二0", "100", true)]
    public void A_field_takes_no_more_than_it_may_hold(string typed, string taken, bool isNumber = false)
    {
        (field.CharacterLimit, field.TakesOnlyDigits) = (5, isNumber);
        field.Focus();
        Input.Type(typed);
        Assert.Equal(taken, field.Content);
        // The selected text makes room first, so five new digits fit into a full field.
        field.SelectAll();
        Input.Type("67890");
        Assert.Equal("67890", field.Content);
    }

    [Fact]
    public void The_caret_stays_in_sight_in_a_long_text_and_goes_up_and_down_in_several_lines()
    {
        field.Focus();
        Input.Type(new string('茶', 30));
        // Thirty characters are 600 wide in a room of 200. The text is shifted until the caret
        // stands at the right edge, 740.
        Assert.InRange(field.CaretArea.Right, 735, 741);
        Press(Key.Home);
        Assert.InRange(field.CaretArea.X, 538, 541);
        Press(Key.A, command: true);
        Press(Key.Backspace);
        // An empty text must be shifted back, or new words would begin out of sight.
        Assert.Equal(0, text.RectTransform.AnchoredPosition.X);

        field.IsMultiline = true;
        Input.Type("一二三四");
        Press(Key.Enter);
        Input.Type("五六");
        // Up keeps the caret's place across: behind two characters below, so behind 二 above.
        Press(Key.Up);
        Input.Type("上");
        Press(Key.End);
        // The line below is shorter, so the caret stops at its end. Down in the last line, further
        // on, changes nothing.
        Press(Key.Down);
        Input.Type("下");
        Press(Key.Down);
        Assert.Equal("一二上三四\n五六下", field.Content);
    }

    [Fact]
    public void A_disabled_field_takes_no_keys_and_one_that_hides_gives_them_back()
    {
        field.Interactable = false;
        Click(new(640, 360));
        Assert.Null(Input.Focus);
        field.Interactable = true;
        Click(new(640, 360));
        Assert.Equal(field, Input.Focus);
        // Hiding the object must release the focus, or keys would go to a field that nobody sees.
        field.SceneObject.IsActive = false;
        Assert.Null(Input.Focus);
    }
}
