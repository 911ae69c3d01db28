using System.Globalization;

namespace Ginkgo;

/// <summary>A text under the player's keys: where the caret stands, what is selected, and what typing does to both.</summary>
sealed class TextEditor
{
    public string Content { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret itself if nothing is selected.</summary>
    public int Anchor { get; private set; }

    public int Begin => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Content[Begin..End];

    /// <summary>Brings in another text. A caret that stood at the end does so again: whoever types on goes on behind the words.</summary>
    public void Set(string content)
    {
        var isAtEnd = Caret == Content.Length;
        Content = content;
        Place(isAtEnd ? content.Length : Caret);
    }

    /// <summary>Puts the caret at a place; the selection goes with it or reaches up to it.</summary>
    public void Place(int caret, bool selects = false)
    {
        Caret = Math.Clamp(caret, 0, Content.Length);
        if (!selects)
            Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Content.Length);

    /// <summary>Puts a text in the place of the selection, as much of it as the longest text allows; 0 allows any length.</summary>
    public void Insert(string text, int longest)
    {
        if (longest > 0)
            text = Shorten(text, longest - (Content.Length - Selected.Length));
        var begin = Begin;
        Content = string.Concat(Content.AsSpan(0, begin), text, Content.AsSpan(End));
        Place(begin + text.Length);
    }

    /// <summary>Deletes the selection, or the character before or behind the caret.</summary>
    public void Delete(bool isBehind)
    {
        if (Caret == Anchor)
            Anchor = isBehind ? Next(Caret) : Previous(Caret);
        Insert("", 0);
    }

    /// <summary>The place behind the character at a place; characters of several code units count as one.</summary>
    public int Next(int place) => place + StringInfo.GetNextTextElementLength(Content, place);

    public int Previous(int place)
    {
        var previous = 0;
        for (var next = Next(0); next < place; next = Next(next))
            previous = next;
        return previous;
    }

    static string Shorten(string text, int room)
    {
        var length = 0;
        while (length < text.Length && length + StringInfo.GetNextTextElementLength(text, length) is var next && next <= room)
            length = next;
        return text[..length];
    }
}
