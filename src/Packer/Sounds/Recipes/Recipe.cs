namespace Packer.Sounds;

/// <summary>A sound or a piece of music, ready to be played: who plays what and when.</summary>
/// <param name="IsMusic">Written in bars, not laid by the clock.</param>
sealed record Recipe(string Name, Settings Settings, IReadOnlyCollection<Part> Parts, double Length, bool IsMusic)
{
    public bool Loops => Settings.IsOn("loop");
}
