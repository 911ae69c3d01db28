namespace Practice.Yard;

/// <summary>The eggs that a player keeps warm, by their nest.</summary>
public sealed class Nests : Dictionary<int, Nests.Egg>
{
    /// <param name="Ripe">When it can be broken, in Unix milliseconds.</param>
    public sealed record Egg(int Quality, long Ripe);

    public IEnumerable<PetMessage.MsgPetEgg> Describe(long now) => this.OrderBy(nest => nest.Key).Select(nest =>
        new PetMessage.MsgPetEgg { EggId = nest.Key, Quality = nest.Value.Quality, LeftTime = (int)Math.Max(0, nest.Value.Ripe - now) });
}
