namespace Game.Data;

/// <summary>What a request about the road of the season wants.</summary>
public static class SeasonRequest
{
    public const int Look = 1, Take = 4;
}
