namespace Ginkgo;

/// <summary>
/// Lies on a text that is being edited and draws what goes beyond its letters:
/// the caret, the selection, and the line under what an input method composes.
/// </summary>
sealed class TextCursor : Graphic
{
    const float CaretWidth = 2;

    bool isCaretShown, isFresh, isComposing;
    int caret, begin, end;

    Text Text => GetComponent<Text>()!;

    /// <summary>The part of the line in which the caret stands.</summary>
    public Rect CaretArea
    {
        get
        {
            var place = Text.Layout.CaretAt(caret);
            var size = Text.FontSize;
            return new(place.X - CaretWidth / 2, place.Y - size * .25f, CaretWidth, size * 1.3f);
        }
    }

    public void Show(int newCaret, int newBegin, int newEnd, bool composes)
    {
        caret = newCaret;
        begin = newBegin;
        end = newEnd;
        isComposing = composes;
        (isCaretShown, isFresh) = (true, true);
        Redraw();
    }

    /// <summary>Shows or hides the caret in turn; one that has just moved stays for a while.</summary>
    public void Blink()
    {
        isCaretShown = isFresh || !isCaretShown;
        isFresh = false;
        Redraw();
    }

    protected internal override Rect DrawnArea => new Borders(CaretWidth, 0, CaretWidth, 0).Around(Text.DrawnArea);

    protected internal override void Draw(QuadList quads)
    {
        var text = Text;
        if (end > begin)
        {
            foreach (var line in text.Layout.Lines)
                Mark(quads, text, text.Layout.Characters.Slice(line.First, line.Count));
        }
        if (isCaretShown)
            quads.Add(new(CaretArea, text.Color));
    }

    void Mark(QuadList quads, Text text, ReadOnlySpan<TextCharacter> line)
    {
        var left = float.PositiveInfinity;
        var right = float.NegativeInfinity;
        var baseline = 0f;
        foreach (ref readonly var character in line)
        {
            if (character.Index < begin || character.Index >= end)
                continue;
            baseline = character.Place.Y;
            left = MathF.Min(left, character.Place.X);
            right = MathF.Max(right, character.Place.X + character.Width);
        }
        if (right <= left)
            return;
        var size = text.FontSize;
        quads.Add(isComposing
            ? new(new Rect(left, baseline - size * .2f, right - left, 1), text.Color)
            : new(new Rect(left, baseline - size * .25f, right - left, size * 1.3f), Color));
    }
}
