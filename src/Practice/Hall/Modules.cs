using Game.Data;

namespace Practice.Hall;

/// <summary>Says which parts of the lobby are closed.</summary>
sealed class Modules : IFeature
{
    public void Listen(HallLoop hall) => hall.On<PlayerMessage.GetGameBlockStateReq_1520>((session, _) =>
        session.Send(new PlayerMessage.GetGameBlockStateResp_1520
        {
            StateData = { new PlayerMessage.StateData { Id = LobbyModule.ChatRoom, State = 1 } },
        }));
}
