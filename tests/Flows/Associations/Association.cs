namespace Flows;

/// <summary>The front of the own association, and the talk of its members.</summary>
public sealed class Association : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
    }
}
