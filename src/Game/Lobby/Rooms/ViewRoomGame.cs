using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>A table among friends: the player opens one, or joins one by its number.</summary>
public sealed class ViewRoomGame : IL_UIWindow
{
    /// <summary>Leads to the table where the hall keeps a seat.</summary>
    internal static void SitDown() => FastGame.Begin(PlayType.Card);

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Create", OnClickCreate);
        RegistButtonAction("Join", OnClickJoin);
        Receive<PlayerMessage.CreatePrivateRoomResp_1018>(OnCreateRoom);
        // At the own table friends may play on: then the player waits in the lobby.
        Receive<ClientMessage.ErrorResp_2>(error =>
        {
            if (error.Info?.Id == Texts.SeatInNextGame)
                Close();
        });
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
