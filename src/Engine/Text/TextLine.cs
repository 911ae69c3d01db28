namespace Ginkgo;

/// <summary>One line of a laid out text.</summary>
/// <param name="First">Its first character, as an index into the characters of the layout.</param>
/// <param name="Count">Its characters, with spaces at the end and without the line end itself.</param>
/// <param name="Left">Where it begins, counted from the pivot of the room.</param>
/// <param name="Baseline">Where its letters stand.</param>
/// <param name="Size">The largest font size in it.</param>
public readonly record struct TextLine(int First, int Count, float Left, float Width, float Baseline, float Size);
