using Game.Fight;

namespace Flows;

/// <summary>The player goes from the results of the cup to a table, where points are at stake.</summary>
public sealed class CupGame : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        Game.Hall.GameModel.Key = "2_1_cupM";
        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Click("UIWorldGame(Clone)/Panel/GameStart");
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there");
        await player.Until(() => FightManager.Instance is { IsGamePlaying: true, playType: PlayType.Cup }, "the cup is played");
        Expect(FightManager.Instance.localPlayerInfo!.MyMsgPlayerInfo.CompetitionIntegral == 10_000,
            "everybody begins with the same points");
        await player.Wait(8);
    }
}
