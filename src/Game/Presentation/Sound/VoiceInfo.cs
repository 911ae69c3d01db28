using Game.Data;

namespace Game.Globle;

/// <summary>A voice that a figure can have.</summary>
/// <param name="sex">See <see cref="Gender"/>.</param>
/// <param name="localSoundId">A part of the names of the clips that it speaks.</param>
/// <param name="isDefault">Figures of this sex have it until their player chooses.</param>
public sealed record VoiceInfo(int sex, int localSoundId, string desc, bool isDefault);
