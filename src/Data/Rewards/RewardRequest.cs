namespace Game.Data;

/// <summary>What a request wants that can bring a reward.</summary>
public static class RewardRequest
{
    /// <summary>Only asks how things stand.</summary>
    public const int Look = 0;

    public const int Take = 1;
}
