namespace Game.Hall;

/// <summary>The gifts to the association by themselves, over whatever is open.</summary>
public sealed class ViewAssociationDonate : PopWindowBase
{
    DonationRows rows = null!;

    protected override void Started()
    {
        base.Started();
        rows = new(SceneObject.Find("Panel")!);
        rows.Show();
        PlayerManager.Listen(this, (_, _) => rows.Show());
        AssociationManager.Listen(this, (_, _) => rows.Show());
    }
}
