namespace Game.AssociationSystem;

/// <summary>
/// The way to the associations: making one of these opens the player's own,
/// or else the hall in which all hang out their signs.
/// </summary>
public sealed class AssociationManager
{
    public AssociationManager() => ScreenManager.Instance.CreateMenu(Window);

    public static string Window => Hall.OwnAssociation.IsMember ? UIPath.UI_AssociationDetail : UIPath.UI_AssociationHall;
}
