using Game;
using Game.Data;
using Game.Fight;

namespace Flows;

/// <summary>
/// Gives up one search for a table, loses the server during the next, is refused a third,
/// and begins a fourth, to which two others have come already.
/// </summary>
public sealed class Match : Flow
{
    const string Window = "ViewGameMatch/UIGameMatch(Clone)/Panel/MatchingDetail";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        FastGame.Begin(PlayType.TwoPlayer);
        await player.Click($"{Window}/EndMatch");
        await player.Wait(3);
        if (FightNotify.matchStatus != MatchStatus.None || SceneManage.Instance.nextScene != SceneManage.Hall)
            throw new InvalidOperationException("a search goes on that was given up");

        FastGame.Begin(PlayType.Gold);
        await player.Until(() => player.Sees(Window), "a table is sought");
        await player.Server.Stop();
        await player.Wait(3);
        await player.Server.Start();
        await player.Until(() => LocalPlayerData.isLogin && !player.Sees(Window), "the search has ended with the server that knew of it");

        // After a login the search goes on, but its mode has closed meanwhile.
        MessageManager.Instance.AddMessage(ProtobuffMerge.GetBytes(
            new PlayerMessage.CheckIntoGameResp_1016 { State = Whereabouts.Searching, PlayType = (int)PlayType.UnionWar }));
        await player.Until(() => player.Says("UIExplain(Clone)/BG/Text", "這張牌桌現在不開放。"), "the server has refused it");
        Expect(FightNotify.matchStatus == MatchStatus.None, "the player is free");

        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees($"{Window}/Mask/2/Player/2/Taken"), "two others have come");
    }
}
