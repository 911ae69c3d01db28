/*
 * Enters with a setup that does nothing, presses Visit in the hall of signs and waits for the page
 * root that the members' flows use, too.
 */
namespace Flows;

/// <summary>A guest looks at another association.</summary>
public sealed class VisitAssociation : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player, (_, _) => { });
        Game.ScreenManager.Instance.CreateMenu("UIAssociationHall");
        await player.Until(() => player.Sees($"{Hall}/Visit"), "the signs hang there");
        await player.Click($"{Hall}/Visit");
        await player.Until(() => player.Sees($"{Root}/Pages"), "the house is open");
        await player.Wait(1);
    }
}
