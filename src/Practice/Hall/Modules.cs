namespace Practice.Hall;

/// <summary>Says which parts of the lobby are closed.</summary>
sealed class Modules : IFeature
{
    const int ChatRoom = 30;

    public void Listen(HallLoop hall) => hall.On<PlayerMessage.GetGameBlockStateReq_1520>((session, _) =>
        session.Send(new PlayerMessage.GetGameBlockStateResp_1520 { StateData = { new PlayerMessage.StateData { Id = ChatRoom, State = 1 } } }));
}
