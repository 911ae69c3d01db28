namespace Game.Hall;

/// <summary>公會: the player's association, or the hall in which one finds one.</summary>
public sealed class AssociationMenuCard : MenuCard
{
    public override int Module => 36;
    protected override string Screen => OwnAssociation.IsMember ? "UIAssociationDetail" : "UIAssociationHall";
}
