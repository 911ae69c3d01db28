using Game;
using Game.Data;
using Game.Fight;

namespace Flows;

/// <summary>
/// The line breaks at a private table, and while cards change hands: the player is back where they were.
/// With the server the game ends, and the player reads what becomes of it.
/// </summary>
public sealed class Cuts : Flow
{
    const string Lobby = "UIMainInterface(Clone)/PlayRightSide/SelectPlay", Swap = "UISwapPai(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await player.StartGame();
        var hall = player.Server.Hall;
        hall.Post(() => hall.Accounts.FindByAccount("銀杏茶客")!.Record.Lv = 5);
        await player.LogIn("銀杏茶客");
        await player.Click($"{Lobby}/SelectModel");
        await player.Click("UIGameModel(Clone)/Panel/GameButton/Viewport/Content/3_1_roomM");
        await player.Click("UIRoomGame(Clone)/Create");
        await player.Until(() => player.Sees("UIFight(Clone)/RoomCard"), "the table waits");
        var number = FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo.RoomNo;
        // Friends play for nothing, so that nobody is too poor to come back to them.
        var gold = Reward.Gold((int)LocalPlayerData.money);
        hall.Post(() => hall.Ledger.Take(hall.Accounts.FindByAccount("銀杏茶客")!, gold));
        await player.CutLine();
        await player.Until(() => player.Sees("UIFight(Clone)/RoomCard")
            && FightManager.Instance.localPlayerInfo?.MyMsgPlayerInfo.RoomNo == number,
            "it is the same table");
        hall.Post(() => hall.Ledger.Give(hall.Accounts.FindByAccount("銀杏茶客")!, gold));
        await player.Click("UIFight(Clone)/Back");

        await player.Until(() => player.CanClick($"{Lobby}/StartGame"), "the lobby is there");
        await player.Wait(1);
        Game.Hall.GameModel.Key = "10_1_jidou4M";
        await player.Click($"{Lobby}/StartGame");
        await player.Until(() => player.Sees(Swap), "the table asks for cards", 60);
        await player.CutLine();
        await player.Until(() => player.Sees(Swap), "it asks again");
        await player.Until(() => !player.Sees(Swap) && FightManager.Instance.paiJuInfo!.NowDaPaiPlayerId != "",
            "the game begins without an answer");
        Expect(FightManager.Instance.paiJuInfo!.MsgMyMahjongInfo.MJ.Distinct().Count() >= 12, "the hand is whole");

        await player.Server.Stop();
        await player.Server.Start();
        await player.Until(() => player.CanClick($"{Lobby}/StartGame"), "the lobby is there");
        await player.Until(() => player.Read("UIExplain(Clone)/BG/Text").StartsWith("你的座位沒能留住"),
            "the player reads that the table is gone");
    }
}
