namespace Practice.Hall;

/// <summary>Tells clients each second that the line is alive, and what time it is.</summary>
sealed class Heartbeat : IFeature
{
    public void Listen(HallLoop hall) => hall.OnAny<ClientMessage.HeartbeatConnectReq_0>((session, _) =>
        session.Send(new ClientMessage.HeartbeatConnectResp_0 { ServerTime = hall.Now }));
}
