using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// The network is taken away at the login, in the lobby, while it opens and at the card table.
/// Each time the player is back by himself.
/// </summary>
public sealed class NetworkTaken : Flow
{
    const string Login = "UILogin(Clone)/But_Login", Lobby = "UIMainInterface(Clone)";
    const string Table = "UIFight(Clone)", ErrorWindow = "NetError(Clone)";

    Player player = null!;

    public override async Task Play(Player player)
    {
        this.player = player;
        player.Provoke(Player.LostLine);
        player.Server.MoveAway();
        await player.StartGame();
        await player.Until(() => player.CanClick(Login) && NetControl.IsConnect, "the login is there");
        await Lose();
        await player.Until(() => player.Sees("UITip(Clone)/Yes"), "a way on is offered", 20);
        await Return();
        await player.LogIn("銀杏茶客");

        await Lose();
        await Return();
        await ExpectAnswer();

        await player.TakeSeat();
        await Lose();
        await Return();
        await player.Until(() => player.Sees(Table) && LocalPlayerData.isLogin, "the player sits at the table");

        SceneManage.Instance.OnEndLoad += BreakAtOnce;
        SceneManage.Instance.nextScene = SceneManage.Hall;
        await player.Until(() => player.Sees(Lobby), "the lobby is there");
        await ExpectAnswer();
    }

    /// <summary>A line that ends with the old scene and is back before the new one can hear of it.</summary>
    void BreakAtOnce()
    {
        SceneManage.Instance.OnEndLoad -= BreakAtOnce;
        NetControl.instance.ConnectToServer();
    }

    async Task Lose()
    {
        Network.IsConnected = false;
        await player.Server.Stop();
        await player.Until(() => player.Sees(ErrorWindow), "the player learns of it", 5);
        await player.Wait(1);
        var told = Scene.Current.Roots.Sum(root => root.GetComponentsBelow<IL_UIExplain>().Count);
        Expect(told < 2, $"it is said once, not {told} times");
        await player.Wait(3);
    }

    async Task Return()
    {
        Network.IsConnected = true;
        await player.Server.Start();
        await player.Until(() => !player.Sees(ErrorWindow) && NetControl.IsConnect, "the line is back");
    }

    async Task ExpectAnswer()
    {
        await player.Until(() => LocalPlayerData.isLogin, "the player is logged in again");
        var asked = Pending.Send<FriendMessage.GetRecommendedsResp_4205>(new FriendMessage.GetRecommendedsReq_4205());
        PendingEnd? end = null;
        asked.Ended += how => end = how;
        await player.Until(() => end != null, "the server answers");
        Expect(end == PendingEnd.Answer, $"the lobby lives; it got {end}");
    }
}
