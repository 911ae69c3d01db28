namespace Ginkgo;

/// <summary>What stands before the samples of a packed sound.</summary>
/// <param name="IsOpus">The samples are Opus packets, each behind its length; otherwise they lie there plainly.</param>
/// <param name="Length">In samples for each side.</param>
/// <param name="Skip">How many of the first decoded samples aren't part of the sound.</param>
/// <param name="Gain">How loud it is played at full volume, so that several sounds together still fit the device.</param>
public readonly record struct ClipHead(bool IsOpus, int Length, int Skip, float Gain);
