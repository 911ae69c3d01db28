/*
 * Sends two applications from the hall of associations, the second house first, and checks after
 * the other that both marks show, so the later one mustn't wipe out the earlier.
 */
namespace Flows;

/// <summary>Who asks two associations for a place sees both marked.</summary>
public sealed class AskedHouses : AssociationFlow
{
    const string First = $"{Hall}/Sheet/AssocHall/Viewport/Content/cell_1", Second = $"{Hall}/Sheet/AssocHall/Viewport/Content/cell_2";

    public override async Task Play(Player player)
    {
        // The empty preparation replaces Found, so the guest belongs to no association and may
        // apply.
        await Enter(player, (_, _) => { });
        Game.ScreenManager.Instance.CreateMenu("UIAssociationHall");
        await player.Click($"{Second}/Apply/Action");
        await player.Until(() => player.Sees($"{Second}/Apply/InAction"), "the application is marked");
        await player.Click($"{First}/Apply/Main");
        await player.Until(() => player.Sees($"{First}/Apply/InAction") && player.Sees($"{Second}/Apply/InAction"),
            "the other one is marked beside it");
    }
}
