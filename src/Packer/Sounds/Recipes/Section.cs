namespace Packer.Sounds;

/// <summary>A stretch of music: the passages of its parts, and that of the chords, which says how long it is.</summary>
sealed class Section(Line line)
{
    public const string Chords = "chords";

    public Line Line { get; } = line;
    public Dictionary<string, Passage> Passages { get; init; } = [];
}
