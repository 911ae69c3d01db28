/*
 * Tries to join a room by a number that leads nowhere, then opens a room and waits at its table.
 * Both halves start in the lobby and reach the room window through the local function Open, so the
 * key window has to be closed before the second half begins.
 */
using Game.Fight;

namespace Flows;

/// <summary>The player opens a table for friends and waits there; a wrong number leads nowhere.</summary>
public sealed class Room : Flow
{
    const string Chooser = "UIGameModel(Clone)/Panel/GameButton/Viewport/Content", Window = "UIRoomGame(Clone)", Keys = "UIJoinRoom(Clone)";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await Open();
        await player.Click($"{Window}/Join");
        foreach (var digit in "1000000")
            await player.Click($"{Keys}/Number/{digit}");
        await player.Click($"{Keys}/Enter");
        // The refusal shows in the emptied first digit, so the flow waits for that before closing.
        await player.Until(() => player.Read($"{Keys}/RoomNumber/0/Text") == "", "nobody has a room of this number");
        await player.Click($"{Keys}/Panel/Close");

        await Open();
        await player.Click($"{Window}/Create");
        await player.Until(() => player.Sees("UIFight(Clone)/RoomCard"), "the table waits, with its number");
        // Checked on the data of the local player, once the table is in view.
        Expect(FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo.RoomNo.Length == 6, "the room has a number");
        await player.Wait(3);

        async Task Open()
        {
            await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/SelectModel");
            await player.Click($"{Chooser}/3_1_roomM");
        }
    }
}
