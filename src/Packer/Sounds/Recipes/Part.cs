namespace Packer.Sounds;

/// <summary>Somebody who plays: an instrument, how it stands in the mix, and its notes in seconds.</summary>
sealed record Part(string Name, Instrument Instrument, Settings Settings)
{
    public List<Note> Notes { get; } = [];
}
