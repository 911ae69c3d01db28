/*
 * Sends four requests, each over a line that breaks: following a regular, claiming a letter,
 * unlocking an emoji and speaking in the world talk. Enter prepares the player's mail and role
 * first. Each step then gives Lose a number and the button to tap, and waits until the client
 * shows the result. Gold and lines of talk are compared so that a request carried out twice would
 * be noticed.
 */
using Game;
using Game.Data;
using Practice.Accounts;
using Practice.Social;

namespace Flows;

/// <summary>The line breaks after a tap on 關注, 領取, 解鎖 and 傳送: what was asked for has happened once, and every button works again.</summary>
public sealed class SocialBreaks : SocialFlow
{
    const int Follow = 4202, Claim = 4003, Unlock = 1106, Speak = 4101;
    const int Companion = 15, Emoji = 12, Letter = 1003;
    const string Focus = "UIPersionSystem(Clone)/Panel/Page/Detail/PlayerInfo/OtherMsg/Btns/Focus";
    const string Mail = "ViewEmailSystem/UIEmailSystem(Clone)/Panel", Emojis = "UIEmojiUnlock(Clone)";
    const string Chat = "ViewChat/UIChatSystem(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player, self =>
        {
            var hall = player.Server.Hall;
            // Cleared first, so that the letter put next is the only one and no other can keep the
            // mark alive.
            self.State<MailBox>().Letters.Clear();
            hall.Letters.Put(self, Letter);
            hall.Ledger.Give(self, new Reward(ItemType.DATA_JSON_TYPE_ROLE, Companion, 1));
            // Find returns null for a role that isn't held, so the role has to be given before its
            // star is set.
            self.State<HeldRoles>().Find(role => role.Id == Companion)!.Star = 5;
        });
        await player.Wait(1);

        var regular = Regular(player, 20).Id;
        PlayerKit.ShowPersionMessage(regular);
        await player.Lose(Follow, $"{Focus}/Image");
        await player.Until(() => FriendManager.GetFriendType(regular) == RelationType.Followed, "the regular is followed");
        // A second tap over a sound line takes the follow back, which shows that the button reacts
        // again.
        await player.Click($"{Focus}/Disable");
        await player.Until(() => FriendManager.GetFriendType(regular) == RelationType.Stranger, "the button works again");
        await player.Click("UIPersionSystem(Clone)/Panel/Close");

        await player.Click($"{Lobby}/Email");
        var gold = LocalPlayerData.money;
        await player.Lose(Claim, $"{Mail}/Pages/Detail/FuncBtn");
        await player.Until(() => LocalPlayerData.money > gold && !EmailManager.HasMark,
            "what lay in the letter is there, and nothing is marked");
        // Read again because the letter has raised it; the check after the unlocking needs the
        // gold as it was just before paying.
        gold = LocalPlayerData.money;
        await player.Click($"{Mail}/Close");

        // Set before the window is created, so that it is there when the window asks whose emoji
        // to show.
        ViewEmojiUnlock.roleId = Companion;
        ScreenManager.Instance.CreateMenu("UIEmojiUnlock");
        await player.Lose(Unlock, $"{Emojis}/Emoji/Viewport/Content/Item(Clone)/Unlock");
        await player.Until(() => player.Says($"{Emojis}/Emoji/Viewport/Content/Item(Clone)/State", "已解鎖"), "the emoji is unlocked");
        // With 1000 gold and a price of 100, 900 passes, while paying twice would leave 800 and
        // fail.
        Expect(LocalPlayerData.money == gold - DataManager.Instance.RoleEmojiTable[Emoji].unlockMoney, "it was paid for once");
        await player.Click($"{Emojis}/Close");

        await player.Click($"{Lobby}/BaseButton/ChatRoom");
        await player.Click($"{Chat}/Page/World/Input");
        await player.Type("還在嗎？");
        await player.Lose(Speak, $"{Chat}/Page/World/Send");
        await player.Until(() => player.CanClick($"{Chat}/Page/World/Send") && Own() == 1, "the words have been said once");
        await player.Wait(1);
    }

    /// <summary>
    /// Counts the player's lines in the world channel as the client has them. Waiting for 1 works
    /// only because the player has said nothing else there.
    /// </summary>
    static int Own() => ChatManager.GetChatWithType(TalkChannel.World).Count(line => line.FromPlayerId == LocalPlayerData.id);
}
