namespace Game.Hall;

/// <summary>The plainer road: what has been lost doesn't count.</summary>
public sealed class ViewRoleGrowUp : ViewFinchGodRoad
{
    protected override string Reason => "榮耀獎勵";

    protected override long Counted => Now;
}
