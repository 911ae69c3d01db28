namespace Packer.Sounds;

/// <summary>A chord as the parts see it: four voices from low to high, a root and a fifth for the bass.</summary>
sealed record Chord(int[] Voices, int Root, int Fifth);
