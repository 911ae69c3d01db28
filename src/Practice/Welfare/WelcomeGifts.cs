namespace Practice.Welfare;

/// <summary>How many of the gifts for newcomers a player has taken.</summary>
public sealed class WelcomeGifts
{
    public int Count { get; set; }
}
