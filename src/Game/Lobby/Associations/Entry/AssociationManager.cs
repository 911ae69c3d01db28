namespace Game.AssociationSystem;

/// <summary>
/// The way to the associations: making one of these opens the player's own,
/// or else the hall in which all hang out their signs.
/// </summary>
public sealed class AssociationManager
{
    public AssociationManager()
    {
        // Whoever comes from there goes back to it.
        if (ScreenManager.Instance.FindMenus<Hall.ViewAssociationDetail>().FirstOrDefault(window => window.IsOwn) is { } own)
            ScreenManager.Instance.CloseAbove(own);
        else
            ScreenManager.Instance.CreateMenu(Window);
    }

    public static string Window => Hall.OwnAssociation.IsMember ? UIPath.UI_AssociationDetail : UIPath.UI_AssociationHall;
}
