namespace Flows;

/// <summary>The slip of the practice host, before anything is paid.</summary>
public sealed class Pay : Shop
{
    protected override bool EndsAtTheSlip => true;
}
