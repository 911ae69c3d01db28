namespace Packer.Sounds;

/// <summary>The text of one sound, with its name in the game and the other names that it goes by.</summary>
sealed record SoundSource(string Name, string[] SecondNames, Line[] Lines);
