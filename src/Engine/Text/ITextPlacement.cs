namespace Ginkgo;

/// <summary>A component beside a <see cref="Text"/> that gives its characters other places before they are drawn.</summary>
public interface ITextPlacement
{
    /// <param name="characters">All characters, blanks and line ends included; only their places are to be changed.</param>
    void Place(Text text, Span<TextCharacter> characters, ReadOnlySpan<TextLine> lines);
}
