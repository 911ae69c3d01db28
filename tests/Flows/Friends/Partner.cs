/*
 * Opens the list of possible partners from the lobby, turns to the friends, types part of a name
 * and invites the first one.
 */
namespace Flows;

/// <summary>Looks whom one can ask to play along, and asks a friend.</summary>
public sealed class Partner : SocialFlow
{
    const string Window = "ViewInvitePlayer/UIInvitePlayerToGame(Clone)/Panel", First = $"{Window}/Scroll View/Viewport/Content/cell_1";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Click($"{Lobby}/Team/Btn/Buble");
        await player.Until(() => player.Sees(First), "there are some who could come");
        await player.Click($"{Window}/Lables/1");
        await player.Click($"{Window}/Name");
        await player.Type("美");
        // Long enough for the list to be loaded again while the name is being written; the first
        // row has to outlast that.
        await player.Wait(6);
        Expect(player.Sees(First), "the friends stay while the player writes a name, also when the list comes anew");
        await player.Click($"{First}/InviteBtn");
        // The second button takes the place of the first once the question is out.
        await player.Until(() => player.Sees($"{First}/InviteBtn2"), "the friend has been asked");
    }
}
