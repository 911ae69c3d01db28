/*
 * Opens the lobby's menu and waits until the association's card shows both how many are online and
 * its mark, which come only with the association's data.
 */
namespace Flows;

/// <summary>A member sees in the lobby's menu how their association is.</summary>
public sealed class AssociationMenu : AssociationFlow
{
    const string Card = "UILobbyMenu(Clone)/FunctionMenu/FeatureButton/Viewport/Content/Association";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseMenu");
        await player.Until(() => player.Sees($"{Card}/AssocInfo/OnLineNum") && player.Sees($"{Card}/mark"),
            "the card shows the association");
        await player.Wait(2);
    }
}
