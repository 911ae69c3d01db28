using Game;
using Game.Fight;

namespace Flows;

/// <summary>Gives up one search for a table, loses the server during the next, and begins a third, to which two others have come already.</summary>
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

        await player.Click("UIMainInterface(Clone)/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees($"{Window}/Mask/2/Player/2/Taken"), "two others have come");
    }
}
