namespace Practice.Dressing;

/// <summary>What a player has given to regulars, by regular and garment.</summary>
public sealed class GivenGarments : Dictionary<string, Dictionary<int, GivenGarments.Present>>
{
    /// <param name="Time">In Unix milliseconds.</param>
    public sealed record Present(long Time)
    {
        public bool IsThankedFor { get; set; }
    }
}
