/*
 * Feeds presses, moves, text and clicks to Input and checks which component hears of them, and in
 * what order. Small components pass their events to a Heard delegate, which usually adds to one
 * list, so the order across several objects can be compared. Points and sizes are given in window
 * units, and Place takes the centre of a rectangle. Later siblings lie above earlier ones, which
 * many of the tests rely on.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class PointerTests : CanvasTest
{
    sealed class Key : Component, IPointerDown, IPointerUp, IPointerClick
    {
        /// <summary>
        /// Does nothing by default, so an event that arrives before a test sets it is harmless.
        /// </summary>
        [NotCopied] public Action<string> Heard { get; set; } = _ => { };

        public void OnPointerDown(PointerEvent pointer) => Heard("down");
        public void OnPointerUp(PointerEvent pointer) => Heard("up");
        public void OnPointerClick(PointerEvent pointer) => Heard("click");
    }

    sealed class List : Component, IBeginDrag, IDrag, IEndDrag
    {
        [NotCopied] public Action<string> Heard { get; set; } = _ => { };

        public void OnBeginDrag(PointerEvent pointer) => Heard("begin");
        public void OnDrag(PointerEvent pointer) => Heard("drag");
        public void OnEndDrag(PointerEvent pointer) => Heard("end");
    }

    sealed class Field : Component, ITyping
    {
        [NotCopied] public Action<string> Heard { get; set; } = _ => { };

        public bool TakesFocus => true;
        public Rect CaretArea => default;

        public void OnKey(KeyEvent key) => Heard($"key {key.Key}");
        public void OnText(string text) => Heard(text);
        public void OnComposition(string text, int caret) => Heard($"({text})");
        public void OnFocusGained() => Heard("focus");
        public void OnFocusLost() => Heard("blur");
    }

    readonly List<string> heard = [];

    [Fact]
    public void A_drag_that_begins_on_a_button_moves_the_list_and_clicks_nothing()
    {
        var list = Place("list", new(300, 300), new(400, 400));
        list.AddComponent<List>().Heard = heard.Add;
        Place("button", new(300, 300), new(100, 50), list.Transform).AddComponent<Key>().Heard = heard.Add;

        Input.Press(new(300, 300));
        // Six units are still within a click; the 30 units of the second gesture make it a drag.
        Input.Move(new(306, 300));
        Input.Release(new(306, 300));
        Assert.Equal(["down", "up", "click"], heard);

        heard.Clear();
        Input.Press(new(300, 300));
        Input.Move(new(300, 330));
        Input.Move(new(300, 340));
        Input.Release(new(300, 340));
        // The button gets its "up" when the drag begins, not at the release, and no click follows.
        // The first long move gives both "begin" and "drag".
        Assert.Equal(["down", "up", "begin", "drag", "drag", "end"], heard);
    }

    [Fact]
    public void The_second_half_of_a_double_click_presses_nothing_that_the_first_has_put_under_the_pointer()
    {
        Place("below", new(300, 300), new(400, 400)).AddComponent<Key>().Heard = what => heard.Add($"below {what}");
        var window = Place("window", new(300, 300), new(200, 200));
        window.AddComponent<Key>().Heard = what =>
        {
            heard.Add(what);
            // Only the click hides the window; "down" and "up" leave it active.
            window.IsActive = what != "click";
        };

        Click(new(300, 300));
        Frames(1, .3f);
        // Soon after the first click and only 4 units away, so it counts as its second half and
        // mustn't reach what the window had covered.
        Click(new(304, 300));
        Assert.Equal(["down", "up", "click"], heard);

        heard.Clear();
        // Forty units from the first click, this is a click of its own despite the short time.
        Click(new(340, 300));
        Assert.Equal(["below down", "below up", "below click"], heard);
        Click(new(340, 300));
        // Six means that a quick second click on the same spot does count when its target was
        // there all along.
        Assert.Equal(6, heard.Count);

        window.IsActive = true;
        // After the whole double-click time, the click on the uncovered object is a new one and
        // goes through.
        Frames(1, InputState.DoubleClick);
        Click(new(340, 300));
        Frames(1, InputState.DoubleClick);
        Click(new(340, 300));
        Assert.Equal(["down", "up", "click", "below down", "below up", "below click"], heard[6..]);
    }

    [Fact]
    public void Whoever_taps_on_buys_nothing_that_has_come_under_the_pointer_until_they_pause()
    {
        var price = Place("price", new(300, 300), new(200, 60)).AddComponent<Button>();
        price.Spends = true;
        price.OnClick.Add(() => heard.Add("bought"));
        var window = Place("window", new(300, 300), new(400, 400));
        window.AddComponent<Button>().OnClick.Add(() => window.IsActive = false);
        Input.PressedTooSoon += () => heard.Add("too soon");

        // The first tap closes the window. The next two come .8 s after the one before and are
        // refused, each starting the wait anew; 1.1 s is long enough, and after that even .5 s
        // buys again.
        Tap(.1f, .8f, .8f, 1.1f, .5f);
        Assert.Equal(["too soon", "too soon", "bought", "bought"], heard);

        // During a show nothing answers. Then the price is there again.
        heard.Clear();
        price.SceneObject.IsActive = false;
        // Hits nothing, but still counts as tapping on, so the price that reappears under the
        // pointer is refused .8 s later.
        Tap(1);
        price.SceneObject.IsActive = true;
        Tap(.8f);
        Assert.Equal(["too soon"], heard);

        // Who has only missed the button means it.
        heard.Clear();
        Frames(1, 2);
        // The price reaches up to 330, so this misses it by 4 units. As the price was already
        // there, the hit half a second later buys at once.
        Click(new(300, 334));
        Frames(1, .5f);
        Click(new(300, 326));
        Assert.Equal(["bought"], heard);

        void Tap(params ReadOnlySpan<float> pauses)
        {
            foreach (var pause in pauses)
            {
                // A pause is a single frame of that length, followed by the click.
                Frames(1, pause);
                Click(new(300, 300));
            }
        }
    }

    [Fact]
    public void The_topmost_graphic_is_hit_unless_its_group_lets_the_pointer_through()
    {
        Place("below", new(100, 100), new(80, 80));
        var above = Place("above", new(100, 100), new(40, 40));
        // Tilting by 60 degrees halves the height: 40 becomes 20, so the object covers 90 to 110.
        // That is why 108 hits it and 112 falls through.
        above.Transform.LocalEulerAngles = new(60, 0, 0);
        // Placed last and thus on top, but without any area it mustn't be hit.
        Place("shrunk to nothing", new(100, 100), new(40, 40)).Transform.LocalScale = default;

        Assert.Equal("above", Input.HitTest(new(100, 108))?.Name);
        Assert.Equal("below", Input.HitTest(new(100, 112))?.Name);
        above.AddComponent<CanvasGroup>().BlocksRaycasts = false;
        Assert.Equal("below", Input.HitTest(new(100, 100))?.Name);
        above.SetLayer(Layers.DisUI);
        Assert.Null(Input.HitTest(new(400, 100)));

        var words = new SceneObject("words", Canvas, hasRect: true).AddComponent<Text>();
        (words.Content, words.Alignment, words.HitReach) = ("信件", Alignment.MiddleCenter, 10);
        words.RectTransform.Resize(new(400, 40));
        Assert.Equal("words", Input.HitTest(new(640, 360))?.Name);
        // Lies inside the text's rectangle, which runs from 440 to 840, but far from its two
        // centred characters: only the words and the reach around them count.
        Assert.Null(Input.HitTest(new(500, 360)));
        var button = Place("button", new(640, 300), new(40, 40));
        words.StandsFor = button.AddComponent<Button>();
        // The point is outside the button, which covers 280 to 320 in height; the text is hit and
        // answers with the button.
        Assert.Equal("button", Input.HitTest(new(640, 360))?.Name);
        button.IsActive = words.RaycastTarget = false;
        Assert.Null(Input.HitTest(new(640, 360)));
    }

    [Fact]
    public void A_field_ends_its_editing_before_the_button_that_takes_its_focus_is_clicked()
    {
        Place("field", new(100, 100), new(80, 40)).AddComponent<Field>().Heard = heard.Add;
        var button = Place("send", new(300, 100), new(80, 40));
        button.AddComponent<Key>().Heard = what =>
        {
            heard.Add(what);
            if (what == "click")
                button.Destroy();
        };

        Input.Press(new(100, 100));
        Input.Release(new(100, 100));
        Input.Compose("ni", 2);
        Input.Type("你");
        // Pressing the button takes the focus, so "blur" must come before "down", while the button
        // still exists; its click destroys it.
        Input.Press(new(300, 100));
        Input.Release(new(300, 100));
        Input.Type("nobody hears this");
        Assert.Equal(["focus", "(ni)", "你", "blur", "down", "up", "click"], heard);
    }

    [Fact]
    public void A_canvas_of_constant_pixels_is_hit_where_it_is_drawn()
    {
        Scene.Current.Screen.Resize(new(2560, 1440));
        var scaler = Canvas.SceneObject.AddComponent<CanvasScaler>();
        scaler.UIScaleMode = ScaleMode.ConstantPixelSize;
        Assert.Equal(new Vector2(2560, 1440), ((RectTransform)Canvas).Size);

        // The canvas is 2560 wide and the pointer's space 1280, so 40 canvas units are 20 for the
        // pointer. The corner begins at 1260 and 700: 1262, 702 hits and 1258, 698 misses.
        var corner = Place("corner", new(1270, 710), new(40, 40));
        Assert.Equal(corner, Input.HitTest(new(1262, 702)));
        Assert.Null(Input.HitTest(new(1258, 698)));
        Canvas.SceneObject.AddComponent<GraphicRaycaster>().Enabled = false;
        Assert.Null(Input.HitTest(new(1262, 702)));
    }
}
