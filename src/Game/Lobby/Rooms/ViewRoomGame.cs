using Game.Fight;

namespace Game.Hall;

/// <summary>A table among friends: the player opens one, or joins one by its number.</summary>
public sealed class ViewRoomGame : IL_UIWindow
{
    /// <summary>The seat is there, at once or when the game has ended to which the player has come too late.</summary>
    internal static void TakeSeat(PlayerMessage.JoinPrivateRoomResp_1019 answer)
    {
        const int Promised = 2;
        if (answer.Result != Promised)
            SitDown();
    }

    /// <summary>Leads to the table where the hall keeps a seat.</summary>
    static void SitDown()
    {
        FastGame.playType = PlayType.Card;
        Globle.AudioManager.PlaySound("StartGame");
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Create", OnClickCreate);
        RegistButtonAction("Join", OnClickJoin);
        Receive<PlayerMessage.CreatePrivateRoomResp_1018>(OnCreateRoom);
        // At the own table friends play on: whoever opens it again waits for their next game, in the lobby.
        Receive<PlayerMessage.JoinPrivateRoomResp_1019>(_ => Close());
    }

    void OnClickCreate() => Pending.Send<PlayerMessage.CreatePrivateRoomResp_1018>(
        new PlayerMessage.CreatePrivateRoomReq_1018(), SceneObject.Find<Button>("Create"), SceneObject.Find<Button>("Join"));

    void OnClickJoin()
    {
        ScreenManager.Instance.CreateMenu(UIPath.UI_JoinRoom);
        Close();
    }

    void OnCreateRoom(PlayerMessage.CreatePrivateRoomResp_1018 room)
    {
        SitDown();
        Close();
    }
}
