/*
 * Shows the player's head, experience, level, name, number and association, drawn anew when
 * PlayerManager or RoleManager tells a change.
 */
namespace Game.Hall;

/// <summary>個人: the player's own card.</summary>
public sealed class PlayerMenuCard : MenuCard
{
    protected override string Screen => UIPath.UI_PersionSystem;

    /// <summary>
    /// This replaces the base's way of opening, so a press doesn't create the menu named by Screen.
    /// </summary>
    public override void Open() => PlayerKit.ShowPersionMessage(LocalPlayerData.id);

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, RefreshAt);
        RoleManager.Listen(this, RefreshAt);
    }

    protected override void Refresh()
    {
        // Without the player's data the card stays as it is, until a later change calls this
        // again.
        if (LocalPlayerData.player is not { } player)
            return;
        PlayerKit.SetOwnHead(SceneObject.Find("HeadImage")!);
        PlayerKit.ShowExperience(SceneObject.Find("HeadImage")!);
        SceneObject.SetPlainText("Level/Lv", player.Lv.ToString());
        SceneObject.SetPlainText("Name", player.Name);
        SceneObject.SetPlainText("Account", $"#{player.Id}");
        SceneObject.SetActive("AssociationRow", OwnAssociation.IsMember);
        SceneObject.SetPlainText("AssociationRow/AssociationName", player.MsgAssociation?.AssociationName ?? "");
    }
}
