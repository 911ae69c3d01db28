namespace Ginkgo;

/// <summary>Everything besides the words and the room that decides how a text is set.</summary>
public readonly record struct TextFormat(Font Font, TextStyle Style)
{
    /// <summary>Reads tags in the text. Never for what other people have written.</summary>
    public bool IsRich { get; init; }

    /// <summary>What the colours of tags become; without them they are taken as they are.</summary>
    public TextTones? Tones { get; init; }

    public Alignment Alignment { get; init; }

    /// <summary>Room between characters, on top of their own.</summary>
    public float LetterSpacing { get; init; }

    /// <summary>From one line to the next, in units of the font size.</summary>
    public float LineSpacing { get; init; } = TextLayout.NaturalLine;

    /// <summary>Goes on in a new line where the room ends.</summary>
    public bool Wraps { get; init; }

    /// <summary>Ends in 「…」 what doesn't fit into the room.</summary>
    public bool Cuts { get; init; }
}
