/*
 * Drives buttons, toggles and dropdowns with simulated presses, clicks and keys, then checks what
 * their listeners hear and how they look. Place gives an object its middle and size in screen
 * pixels, with y pointing upwards, and Frames moves time on. Listeners write into one list that is
 * compared as a whole, so a call too many or out of order fails just like a missing one.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class ControlTests : CanvasTest
{
    readonly List<string> heard = [];

    [Fact]
    public void A_disabled_button_swallows_its_clicks_and_one_that_is_switched_off_leaves_them_to_the_row_below()
    {
        var row = Place("row", new(300, 300), new(400, 60)).AddComponent<Button>();
        row.OnClick.Add(() => heard.Add("row"));
        var button = Place("button", new(300, 300), new(80, 40), row.Transform).AddComponent<Button>();
        button.OnClick.Add(() => heard.Add($"button {Input.Selected?.Name}"));
        button.OnRefused += () => heard.Add("refused");

        // The finger slides off it.
        Input.Press(new(300, 300));
        // At x = 400 the finger has left the button, which spans 260 to 340, but is still on the
        // row, which spans 100 to 500. Neither of them may hear a click.
        Input.Release(new(400, 300));
        Click(new(300, 300));
        button.Interactable = false;
        Click(new(300, 300));
        button.Click();
        button.Interactable = true;
        // A group on the row closes the button, too, although the button's own switch is on again.
        var group = row.SceneObject.AddComponent<CanvasGroup>();
        group.Interactable = false;
        Click(new(300, 300));
        group.Interactable = true;
        button.IsResting = true;
        // Enough time passes for the next click to count by itself and not as the second half of a
        // double click.
        Frames(1, InputState.DoubleClick);
        Click(new(300, 300));
        button.IsResting = false;
        // With Enabled off the button no longer takes the hit, so the click reaches the row behind
        // it.
        button.Enabled = false;
        Frames(1, InputState.DoubleClick);
        Click(new(300, 300));
        Assert.Equal(["button button", "refused", "row"], heard);
    }

    [Fact]
    public void Listeners_come_and_go_while_their_event_runs()
    {
        var click = new ClickEvent();
        Action late = () => heard.Add("late"), removed = () => heard.Add("removed");
        // A listener removed before its turn is skipped, and one added is not reached by the call
        // already running, so neither "removed" nor "late" is heard.
        click.Add(() =>
        {
            heard.Add("first");
            click.Remove(removed);
            click.Add(late);
        });
        // An exception from one listener neither leaves Invoke nor keeps the later ones from their
        // turn, as "last" proves.
        click.Add(() => throw new InvalidOperationException("a listener that fails"));
        click.Add(removed);
        click.Add(() => heard.Add("last"));
        click.Invoke();
        Assert.Equal(["first", "last"], heard);
    }

    [Fact]
    public void One_toggle_of_a_group_is_on_and_all_others_hear_of_it()
    {
        var group = new SceneObject("group", Canvas, hasRect: true).AddComponent<ToggleGroup>();
        var toggles = new Toggle[3];
        for (var i = 0; i < 3; i++)
        {
            var toggle = toggles[i] = Place($"{i}", new(100 + i * 100, 100), new(50)).AddComponent<Toggle>();
            toggle.Group = group;
            toggle.OnValueChanged.Add(isOn => heard.Add($"{toggle.Name} {isOn}"));
        }
        // This calls no listener, so the first entry is the one about this toggle going off when
        // the second is clicked.
        toggles[0].SetSilently(true);
        Click(new(200, 100));
        Click(new(200, 100));
        Assert.Equal(["0 False", "1 True"], heard);
        toggles[2].Interactable = false;
        Click(new(300, 100));
        Assert.Equal(toggles[1], group.Chosen);

        // Code can switch on a toggle that clicks cannot. The group still turns the other one off,
        // but silently, so the count stays at two.
        toggles[2].SetSilently(true);
        Assert.Equal(2, heard.Count);
        Assert.False(toggles[1].IsOn);
    }

    [Fact]
    public void A_closed_button_pales_with_the_price_beside_its_label_and_still_answers()
    {
        var pale = new Color(.5f, .5f, .5f, 1);
        var button = Place("button", new(300, 300), new(100, 40)).AddComponent<Button>();
        var label = Place("label", new(280, 300), new(40), button.Transform).AddComponent<Text>();
        var price = Place("price", new(320, 300), new(40), button.Transform).AddComponent<Text>();
        // Only this text is named as the label, yet the price takes the style's label ink as well.
        button.Label = label;
        button.Style = new("primary", new Dictionary<ControlState, StateLook> { [ControlState.Disabled] = new() { Label = pale } });
        button.OnClick.Add(() => heard.Add("why"));

        // Pose changes the look and leaves Interactable alone, which is why the click below still
        // gets through.
        button.Pose = ControlState.Disabled;
        Assert.Equal([pale, pale], new[] { label, price }.Select(words => words.Look.Ink));
        Click(new(300, 300));
        Assert.Equal(["why"], heard);
        button.Pose = ControlState.Normal;
        Assert.Equal([null, null], new[] { label, price }.Select(words => words.Look.Ink));
    }

    [Fact]
    public void A_pressed_button_sinks_with_its_label_and_is_still_hit_at_its_edge()
    {
        var style = new ControlStyle("primary", new Dictionary<ControlState, StateLook>
        {
            [ControlState.Hovered] = new() { Light = .06f },
            [ControlState.Pressed] = new() { Shift = new(0, -2), Scale = .5f },
            [ControlState.Disabled] = new() { Grey = 1 },
        });
        var button = Place("button", new(300, 300), new(100, 40)).AddComponent<Button>();
        button.Style = style;
        button.OnClick.Add(() => heard.Add("click"));
        var label = Place("label", new(340, 300), new(10), button.Transform).GetComponent<Graphic>()!;

        // The button spans 250 to 350. At half size it is drawn from 275 to 325, so x = 349 is
        // outside the picture but inside the full rectangle, which is what counts for hits.
        Input.Press(new(349, 300));
        Frames(1, .03f);
        // After .03 seconds the scale is still on its way from 1 to .5; two more frames complete
        // it.
        Assert.InRange(button.Look.Scale, .51f, .99f);
        Frames(2);
        // The pressed look sets no Light, so the .06 of the hovered look stays in force beneath
        // it.
        Assert.Equal((.06f, .5f), (button.Picture!.Look.Light, button.Look.Scale));
        // The label stands 40 right of the button's middle. Half scale makes that 20 and the shift
        // lowers it by 2, giving (320, 298). From the screen's middle at (640, 360), with 100
        // pixels to a unit, that is (-3.2, -.62).
        var place = button.Transform.Canvas!.PlaceOf(label).Translation;
        Assert.True(Vector3.Distance(new(-3.2f, -.62f, 0), place) < 1e-4f);

        Input.Release(new(349, 300));
        Assert.Equal(["click"], heard);
        // A button that is closed while it rests shows it at once.
        button.IsResting = true;
        button.Interactable = false;
        // No frame has run since the button was closed, yet nothing of the pressed scale, shift or
        // light is left, only the grey.
        Assert.Equal(new Look(Color.White, 0, 1, Vector2.Zero, 1), button.Look);
        Assert.False(button.SceneObject.Clone(Canvas).GetComponent<Button>()!.IsResting);
    }

    [Fact]
    public void A_state_shows_its_sprite_and_leaves_one_that_code_has_chosen()
    {
        var page = new Texture2D("page", new Pixels(4, 4, new byte[64]));
        Sprite plain = new("plain", page), disabled = new("disabled", page), chosen = new("chosen", page);
        var button = new SceneObject("button", Canvas, hasRect: true);
        var image = button.AddComponent<Image>();
        image.Sprite = plain;
        var control = button.AddComponent<Button>();
        control.Style = new("any", new Dictionary<ControlState, StateLook>
        {
            [ControlState.Normal] = new() { Sprite = plain },
            [ControlState.Disabled] = new() { Sprite = disabled },
        });

        control.Interactable = false;
        // The state's sprite goes into Look, while the image's own Sprite keeps its value.
        Assert.Equal((plain, disabled), (image.Sprite, image.Look.Sprite));
        // Setting a sprite drops the state's one at once. As the new sprite is not the one named
        // for Normal, closing the button again swaps nothing and greys the image instead.
        image.Sprite = chosen;
        Assert.Null(image.Look.Sprite);
        control.Interactable = true;
        Assert.Equal(0, image.Look.Grey);
        control.Interactable = false;
        Assert.Equal((null, 1), (image.Look.Sprite, image.Look.Grey));
    }

    [Fact]
    public void A_dropdown_opens_a_list_that_closes_with_a_choice_or_a_press_elsewhere()
    {
        var dropdown = Place("dropdown", new(300, 400), new(200, 40)).AddComponent<Dropdown>();
        var template = Place("Template", new(300, 300), new(200, 160), dropdown.Transform);
        // Template and row stay inactive as patterns. Opening builds "Dropdown List" from them,
        // with rows counted from 0, so Item 1 shows the second option.
        template.IsActive = false;
        template.AddComponent<ScrollRect>();
        var hung = (RectTransform)template.Transform;
        // The pivot at the top puts the upper edge at y = 300, and 74 more raise it to 374, which
        // is 6 below the dropdown's lower edge at 380.
        hung.Pivot = new(.5f, 1);
        hung.AnchoredPosition += new Vector2(0, 74);
        var viewport = Place("Viewport", new(300, 300), new(200, 160), template.Transform);
        var content = Place("Content", new(300, 300), new(200, 80), viewport.Transform);
        content.AddComponent<VerticalLayoutGroup>();
        var row = Place("Item", new(300, 300), new(200, 40), content.Transform);
        row.IsActive = false;
        row.AddComponent<Toggle>();
        Place("Item Label", new(300, 300), new(100, 20), row.Transform).AddComponent<Text>();
        (dropdown.Template, dropdown.Options) = (hung, ["等級", "獎盃數"]);
        dropdown.OnValueChanged.Add(value => heard.Add($"{value}"));

        Click(new(300, 400));
        Assert.Equal("獎盃數", dropdown.SceneObject.Find<Text>("Dropdown List/Viewport/Content/Item 1/Item Label")?.Content);
        // A second click in the same moment does not close what the first has opened. Once the
        // double click time is over, the next click closes the list and the one right after it
        // does not open it again.
        Click(new(300, 400));
        Assert.True(dropdown.IsOpen);
        Frames(1, InputState.DoubleClick);
        Click(new(300, 400));
        Click(new(300, 400));
        Assert.False(dropdown.IsOpen);

        ClickAgain();
        // The list closes and uses up the key, so none is left for others to read.
        Input.PressKey(new(Key.Escape));
        Assert.Null(dropdown.SceneObject.Find("Dropdown List"));
        Assert.Empty(Input.Keys);

        Place("beside", new(900, 600), new(200, 40)).AddComponent<Button>().OnClick.Add(() => heard.Add("beside"));
        ClickAgain();
        // This press only closes the list: the button beside hears nothing, as the comparison with
        // a lone "1" further down shows.
        Click(new(900, 600));
        Assert.False(dropdown.IsOpen);
        ClickAgain();
        Input.Press(new(300, 440));
        Input.Release(new(300, 453));
        Assert.True(dropdown.IsOpen);
        Frames(1, InputState.DoubleClick);
        Input.Press(new(900, 600));
        Input.Release(new(930, 600));
        Assert.False(dropdown.IsOpen);

        ClickAgain();
        var second = dropdown.SceneObject.Find("Dropdown List/Viewport/Content/Item 1")!.Transform.Position;
        Click(Scene.Current.Screen.FromWorld(second));
        Assert.Equal((1, false), (dropdown.Value, dropdown.IsOpen));
        Assert.Equal(["1"], heard);

        // Without room below, the list opens upwards.
        dropdown.RectTransform.AnchoredPosition -= new Vector2(0, 370);
        dropdown.Open();
        var list = (RectTransform)dropdown.Transform.FindChild("Dropdown List")!;
        // The dropdown now spans 10 to 50, so a list hung 6 below it would begin at y = 4. Upwards
        // it keeps the same gap, and its lower edge is at 50 + 6 = 56.
        Assert.Equal(56, Scene.Current.Screen.FromWorld(list.ToWorld(new(list.Rect.Min, 0))).Y, 2);

        void ClickAgain()
        {
            Frames(1, InputState.DoubleClick);
            Click(new(300, 400));
        }
    }
}
