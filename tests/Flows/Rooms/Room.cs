/*
 * Takes one player through the room menus in three visits, each begun by the local Open. The first
 * tries the number keys and the back key, the second has the server refuse the player while the
 * keys are shown, and the third creates a table and plays until the next game. The first two have
 * to end in the lobby again, because Open clicks a button there. Windows are known by their scene
 * paths, and Until gives the client time to follow.
 */
using Game;
using Game.Data;
using Game.Fight;

namespace Flows;

/// <summary>
/// The player opens a table for friends, and what they leave open there doesn't lie over the next game;
/// a wrong number leads nowhere.
/// </summary>
public sealed class Room : SocialFlow
{
    const string Chooser = "UIGameModel(Clone)/Panel/GameButton/Viewport/Content";
    const string Window = "UIRoomGame(Clone)", Keys = "UIJoinRoom(Clone)", Table = "UIFight(Clone)";
    const string ToNextGame = "ViewResultNew/UIResultNew(Clone)/Panel/FuncRoot/FuncBtn2";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await Open();
        await player.Click($"{Window}/Join");
        // Seven digits go in, one more than the six of a room number that is checked further down.
        foreach (var digit in "1000000")
            await player.Click($"{Keys}/Number/{digit}");
        await player.Click($"{Keys}/Enter");
        await player.Until(() => player.Read($"{Keys}/RoomNumber/0/Text") == "", "nobody has a room of this number");
        await player.Click($"{Keys}/Number/1");
        // With the 1 clicked before, the keys get 1, 2, 3 and 4, as the space counts for nothing.
        // Cancel takes the 4 back, so place 2 holds "3" and place 3 is empty.
        await player.Type("23 4");
        await player.Click($"{Keys}/Cancel");
        Expect(player.Read($"{Keys}/RoomNumber/2/Text") == "3" && player.Read($"{Keys}/RoomNumber/3/Text") == "",
            "digits come from the keyboard as well");
        var notice = PWTool.ShowTips("有人找你。");
        await player.Wait(1);
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => notice.IsDestroyed, "the back key closes what lies above the keys");
        Expect(player.Sees(Keys), "the keys stay");
        await player.Wait(1);
        await player.Press(new(Ginkgo.Key.Escape));
        await player.Until(() => !player.Sees(Keys), "the back key leaves, and takes back no digit");

        await Open();
        await player.Click($"{Window}/Join");
        await player.Until(() => player.Sees(Keys), "the keys are there");
        // Posted to the hall's own loop and not awaited: the Until below notices when the refusal
        // has reached the client.
        player.Server.Hall.Post(() => player.Server.Hall.SessionOf(LocalPlayerData.id)!.Refuse(Texts.SeatInNextGame));
        await player.Until(() => !player.Sees(Keys), "whose seat follows waits in the lobby");

        await Open();
        await player.Click($"{Window}/Create");
        await player.Until(() => player.Sees($"{Table}/RoomCard"), "the table waits, with its number");
        Expect(FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo.RoomNo.Length == 6, "the room has a number");
        await player.Until(() => FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Count > 0, "somebody comes");
        var first = FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo[0].PlayerId;
        Expect(FriendManager.GetFriendType(first) == RelationType.Followed, "friends come first");

        await player.Until(() => player.IsOnTurn, "the cards are dealt", seconds: 300);
        await player.Click($"{Table}/AutoPlay");
        // The line is cut after AutoPlay was clicked, so the sign of the absent player has to come
        // back from the server's state.
        await player.CutLine();
        Expect(player.Sees($"{Table}/AI"), "whoever is away stays away when the line is back");
        await player.Click($"{Table}/PaiJuInfo/Record");
        // This menu, the next one and the record clicked above are left open on purpose: the last
        // check wants a turn in the next game in spite of them.
        ScreenManager.Instance.CreateMenu("UIRoomClose");
        ScreenManager.Instance.CreateMenu(UIPath.UI_Setting);
        await player.Until(() => player.CanClick(ToNextGame), "the game is over", seconds: 900);
        await player.Click(ToNextGame);
        await player.Until(() => player.IsOnTurn, "nothing lies over the next game", seconds: 300);

        async Task Open()
        {
            await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/SelectModel");
            await player.Click($"{Chooser}/3_1_roomM");
        }
    }
}
