namespace Flows;

/// <summary>All associations hang out their signs; one of them has been asked.</summary>
public sealed class Hall : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player, (_, _) => { });
        Game.ScreenManager.Instance.CreateMenu("UIAssociationHall");
        await player.Until(() => player.Sees($"{Hall}/Sheet/AssocHall/Viewport/Content/cell_2"), "the signs hang there");
        await player.Wait(1);
    }
}
