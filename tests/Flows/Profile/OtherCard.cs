/*
 * Walks through the card of another player: each page, then a follow, a report and a chat. The
 * follower count is read from the screen by the local function Followers, so the checks compare
 * what is displayed and not what the server holds. The round of pages ends on Detail because the
 * count and the buttons used afterwards lie on that page.
 */
namespace Flows;

/// <summary>The player looks at a regular's card, follows them, complains, and talks to them.</summary>
public sealed class OtherCard : Flow
{
    const string Card = "UIPersionSystem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("旺角美姐");
        await player.OpenCard("N11234567");
        Expect(!player.Sees($"{Card}/Page/Detail/PlayerInfo/HeadImg/Button"), "nobody changes another one's head");
        foreach (var page in new[] { "Gift", "YingLing", "Skill", "Wish", "Pet", "Detail" })
        {
            await player.Click($"{Card}/Label/{page}");
            Expect(player.Sees($"{Card}/Page/{page}"), $"the page {page} opens");
        }
        var followers = Followers();
        FriendManager.Follow("N11234567");
        await player.Until(() => Followers() == followers + 1, "the player counts among the followers");
        // Asks for the player's data again: with 12 followers before, the card must still say 13
        // and not 14.
        PlayerManager.OnGetOhterPlayerInfoReq_1010("N11234567");
        await player.Wait(1);
        Expect(Followers() == followers + 1, "once, though the house counts them, too");
        await player.Click($"{Card}/Page/Detail/PlayerInfo/OtherMsg/Btns/Report");
        await player.Click("UIReport(Clone)/Panel/Send");
        await player.Until(() => !player.Sees("UIReport(Clone)"), "the house has heard");
        await player.Click($"{Card}/Page/Detail/PlayerInfo/OtherMsg/Btns/Chat");
        await player.Until(() => player.Sees("UIChatSystem(Clone)") && !player.Sees("UIPersionSystem(Clone)"),
            "the card gives way to the talk");
        await player.Wait(3);

        // NumberStyles.Number lets a count with group separators, such as "1,286", be parsed too.
        int Followers() => int.Parse(player.Read($"{Card}/Page/Detail/PlayerInfo/Concern/msg"), System.Globalization.NumberStyles.Number);
    }
}
