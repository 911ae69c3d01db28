using System.Numerics;

namespace Ginkgo;

/// <summary>A field to write in, with any input method. Its text lies in a parent that cuts what is too long.</summary>
public class InputField : Control, ITyping, IDrag
{
    const float BlinkTime = .5f;

    readonly TextEditor editor = new();
    string composition = "";
    int compositionCaret;
    bool isProposal, isHeld;

    /// <summary>Until then a click leaves the proposal selected: the first, and any that may be the other half of the one before.</summary>
    double heldUntil = double.PositiveInfinity;

    Vector2 rest;
    TextCursor? cursor;
    Timer? blinking;

    public ValueEvent<string> OnValueChanged { get; set; } = new();

    /// <summary>The player has finished: the field has lost the keys, or Enter was pressed.</summary>
    public ValueEvent<string> OnEndEdit { get; set; } = new();

    /// <summary>Enter was pressed in a field of one line: the player wants what the screen's main button does.</summary>
    public ValueEvent<string> OnSubmit { get; set; } = new();

    /// <summary>The player has turned away from the field with the back key.</summary>
    public ValueEvent<string> OnLeave { get; set; } = new();

    public string Content
    {
        get => editor.Content;
        set => Set(value, isTold: true);
    }

    public Text? TextComponent { get; set; }

    /// <summary>Shows while nothing is written.</summary>
    public Graphic? Placeholder { get; set; }

    /// <summary>Lies on the letters that are selected.</summary>
    public Color SelectionColor { get; set; } = Color.White.WithAlpha(.3f);

    /// <summary>The longest text, in UTF-16 units as the servers count them; 0 allows any length.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>Enter begins a new line instead of ending.</summary>
    public bool IsMultiline { get; set; }

    public bool TakesOnlyDigits { get; set; }

    public bool IsFocused => Scene.Current.Input.Focus == this;

    public bool TakesFocus => IsUsable;

    public Rect CaretArea
    {
        get
        {
            if (cursor == null)
                return default;
            var area = cursor.CaretArea;
            var screen = Scene.Current.Screen;
            var min = cursor.Transform.ToWorld(new(area.Min, 0));
            var max = cursor.Transform.ToWorld(new(area.Max, 0));
            return Rect.FromCorners(screen.FromWorld(min), screen.FromWorld(max));
        }
    }

    protected override ControlState OwnState => IsFocused ? ControlState.Focused : ControlState.Normal;

    public void SetSilently(string value) => Set(value, isTold: false);

    /// <summary>Gives the field the keys by code.</summary>
    public void Focus() => Scene.Current.Input.Focus = this;

    /// <summary>
    /// Whatever is typed next takes the place of all that stands there: it is only a proposal. It stays so when the player
    /// clicks into the field before they type, once or twice; a later click places the caret.
    /// </summary>
    public void SelectAll()
    {
        (isProposal, heldUntil) = (true, double.PositiveInfinity);
        SelectText();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        isHeld = isProposal && Scene.Current.Time.RealNow < heldUntil;
        pointer.DragsAtOnce = !isHeld;
        PlaceCaret(pointer, selects: false);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        if (!isHeld)
            return;
        if (!pointer.IsDragging && IsFocused)
            SelectText();
        heldUntil = Scene.Current.Time.RealNow + InputState.DoubleClick;
    }

    public void OnDrag(PointerEvent pointer) => PlaceCaret(pointer, selects: true);

    public void OnFocusGained()
    {
        if (TextComponent == null)
            return;
        cursor = TextComponent.SceneObject.AddComponent<TextCursor>();
        (cursor.RaycastTarget, cursor.Color) = (false, SelectionColor);
        rest = TextComponent.RectTransform.AnchoredPosition;
        blinking = Every(BlinkTime, () => cursor?.Blink());
        editor.Place(editor.Content.Length);
        if (isProposal)
            editor.SelectAll();
        ShowText();
        ShowState(Style?.HoverTime ?? 0);
    }

    public void OnFocusLost()
    {
        heldUntil = double.PositiveInfinity;
        blinking?.Cancel();
        cursor?.Destroy();
        cursor = null;
        TextComponent?.RectTransform.AnchoredPosition = rest;
        ShowState(Style?.HoverTime ?? 0);
        OnEndEdit.Invoke(Content);
    }

    public void OnText(string text)
    {
        composition = "";
        Insert(text);
    }

    public void OnComposition(string text, int caret)
    {
        if (composition == "" && text != "" && editor.Selected != "")
            Insert("");
        (composition, compositionCaret) = (text, Math.Clamp(caret, 0, text.Length));
        ShowText();
    }

    public void OnKey(KeyEvent key)
    {
        switch (key)
        {
            case { Key: Key.Enter } when IsMultiline:
                Insert("\n");
                break;
            case { Key: Key.Enter }:
                Scene.Current.Input.Focus = null;
                OnSubmit.Invoke(Content);
                break;
            case { Key: Key.Escape }:
                Scene.Current.Input.Focus = null;
                OnLeave.Invoke(Content);
                break;
            case { Key: Key.Backspace or Key.Delete }:
                Edit(() => editor.Delete(isBehind: key.Key == Key.Delete));
                break;
            case { Key: Key.A, Command: true }:
                SelectText();
                break;
            case { Key: Key.C or Key.X, Command: true } when editor.Selected != "":
                Clipboard.Text = editor.Selected;
                if (key.Key == Key.X)
                    Insert("");
                break;
            case { Key: Key.V, Command: true } when Clipboard.Text is var copied and not "":
                Insert(copied);
                break;
            default:
                if (FindPlace(key) is { } place)
                {
                    editor.Place(place, selects: key.Shift);
                    ShowText();
                }
                break;
        }
    }

    protected internal override void Created()
    {
        base.Created();
        ShowText();
    }

    protected internal override void Hidden()
    {
        if (IsFocused)
            Scene.Current.Input.Focus = null;
        base.Hidden();
    }

    void Set(string? value, bool isTold)
    {
        value = (value ?? "").ReplaceLineEndings("\n");
        if (value == Content)
            return;
        editor.Set(value);
        (composition, isProposal) = ("", false);
        ShowText();
        if (isTold)
            OnValueChanged.Invoke(value);
    }

    void Insert(string text) => Edit(() => editor.Insert(Filter(text), CharacterLimit));

    void Edit(Action change)
    {
        var before = Content;
        change();
        ShowText();
        if (Content == before)
            return;
        isProposal = false;
        OnValueChanged.Invoke(Content);
    }

    void SelectText()
    {
        editor.SelectAll();
        ShowText();
    }

    /// <summary>What a player may type or paste here.</summary>
    string Filter(string text)
    {
        text = text.ReplaceLineEndings("\n");
        return string.Concat(text.Where(c => TakesOnlyDigits ? char.IsAsciiDigit(c) : !char.IsControl(c) || c == '\n' && IsMultiline));
    }

    /// <summary>Where a key takes the caret; null if it takes it nowhere.</summary>
    int? FindPlace(KeyEvent key) => key.Key switch
    {
        Key.Left when editor.Selected != "" && !key.Shift => editor.Begin,
        Key.Right when editor.Selected != "" && !key.Shift => editor.End,
        Key.Left => editor.Previous(editor.Caret),
        Key.Right => editor.Next(editor.Caret),
        Key.Up => PlaceInLine(1, 0),
        Key.Down => PlaceInLine(-1, Content.Length),
        Key.Home => LineEnd(float.NegativeInfinity),
        Key.End => LineEnd(float.PositiveInfinity),
        _ => null,
    };

    /// <summary>The place above or below the caret; a text of one line has none and is gone through to its end.</summary>
    int PlaceInLine(int up, int otherwise)
    {
        if (TextComponent is not { } text)
            return otherwise;
        var caret = text.Layout.CaretAt(editor.Caret);
        var height = text.LineSpacing * text.FontSize;
        var place = text.Layout.IndexAt(caret + new Vector2(0, up * height));
        return MathF.Abs(text.Layout.CaretAt(place).Y - caret.Y) < height / 2 ? otherwise : place;
    }

    int LineEnd(float x) => TextComponent?.Layout is { } layout ? layout.IndexAt(new(x, layout.CaretAt(editor.Caret).Y)) : 0;

    void PlaceCaret(PointerEvent pointer, bool selects)
    {
        if (TextComponent is not { } text || !IsFocused || composition != "")
            return;
        editor.Place(text.Layout.IndexAt(pointer.PositionOn(text.Transform)), selects);
        ShowText();
    }

    void ShowText()
    {
        Placeholder?.Enabled = Content == "" && composition == "";
        if (TextComponent == null)
            return;
        TextComponent.IsRich = false;
        TextComponent.Wraps = IsMultiline;
        TextComponent.Content = Content.Insert(editor.Caret, composition);
        if (cursor == null)
            return;
        if (composition != "")
            cursor.Show(editor.Caret + compositionCaret, editor.Caret, editor.Caret + composition.Length, composes: true);
        else
            cursor.Show(editor.Caret, editor.Begin, editor.End, composes: false);
        KeepCaretInSight(TextComponent, cursor.CaretArea);
    }

    /// <summary>Moves a text that is too long for its place, so that the caret can be seen and no room is left empty.</summary>
    void KeepCaretInSight(Text text, Rect caret)
    {
        var (room, moved) = (text.RectTransform.Rect, text.RectTransform.AnchoredPosition - rest);
        var (first, last) = (text.Layout.Lines[0], text.Layout.Lines[^1]);
        var x = IsMultiline ? 0 : Shift(moved.X, room.X, room.Right, caret.X, caret.Right, first.Left, first.Left + first.Width);
        var y = IsMultiline ? Shift(moved.Y, room.Y, room.Top, caret.Y, caret.Top, last.Baseline, first.Baseline + first.Size) : 0;
        text.RectTransform.AnchoredPosition = rest + new Vector2(x, y);

        static float Shift(float moved, float roomBegin, float roomEnd, float caretBegin, float caretEnd, float begin, float end)
        {
            (begin, end) = (MathF.Min(begin, caretBegin), MathF.Max(end, caretEnd));
            if (end - begin <= roomEnd - roomBegin)
                return 0;
            return Math.Clamp(Math.Clamp(moved, roomBegin - caretBegin, roomEnd - caretEnd), roomEnd - end, roomBegin - begin);
        }
    }
}
