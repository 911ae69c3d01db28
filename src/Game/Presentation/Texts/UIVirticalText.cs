namespace Game;

/// <summary>Writes the text on the same object from top to bottom; each line becomes a column, the first one on the right.</summary>
public sealed class UIVirticalText : Component, ITextPlacement
{
    /// <summary>How far the middle of a letter lies above its baseline, in units of the font size.</summary>
    const float MiddleOfLetters = .38f;

    /// <summary>From one letter to the next, in units of the font size.</summary>
    public float spacing { get; set; } = 1;

    /// <summary>How many letters a column takes; 0 leaves the lines as they are.</summary>
    public int _lineCount { get; set; }

    public void setText(string text)
    {
        if (_lineCount > 0)
            text = string.Join('\n', text.EnumerateRunes().Chunk(_lineCount).Select(column => string.Concat(column)));
        GetComponent<Text>()?.Content = text;
    }

    public void Place(Text text, Span<TextCharacter> characters, ReadOnlySpan<TextLine> lines)
    {
        var (room, size) = (text.RectTransform.Rect, text.FontSize);
        for (var column = 0; column < lines.Length; column++)
        {
            var x = room.Right - size / 2 - column * text.LineSpacing * size;
            var y = room.Top - size / 2 - size * MiddleOfLetters;
            foreach (ref var character in characters.Slice(lines[column].First, lines[column].Count))
            {
                character.Place = new(x - character.Width / 2, y);
                y -= spacing * size;
            }
        }
    }
}
