namespace Packer.Sounds;

/// <summary>What one part plays in a section. A passage of nothing but patterns is repeated until the section is full.</summary>
sealed record Passage(Bar[] Bars, bool Repeats)
{
    public static Passage operator +(Passage a, Passage b) => new([.. a.Bars, .. b.Bars], a.Repeats && b.Repeats);
}
