namespace Flows;

/// <summary>The gift that the first purchase earns, before it is taken.</summary>
public sealed class FirstGift : Shop
{
    protected override bool EndsAtTheGift => true;
}
