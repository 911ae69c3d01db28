namespace Packer.Sounds;

/// <summary>A note as written: beats from the start of its passage, its pitch still a word.</summary>
sealed record WrittenNote(string Pitch, double Beat, double Beats, string Marks, string? Slide, double Strength, int Roll);
