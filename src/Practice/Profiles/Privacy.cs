/*
 * Registers two handlers that store a choice in the player's record. One echoes the value in its
 * own response, the other answers with an update of that record field.
 */
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Profiles;

/// <summary>Lets players say whether others may follow them, and see what they were given.</summary>
sealed class Privacy : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.ForbidConcernReq_1104>((session, request) =>
        {
            session.Player!.Record.IsConcern = request.Concern;
            session.Send(new PlayerMessage.ForbidConcernResp_1104 { Concern = request.Concern });
        });
        hall.On<PlayerMessage.UpdateGiftShowReq_1551>((session, request) =>
        {
            // Zero stays 0 and anything else becomes 1, so 5 is stored as 1.
            session.Player!.Record.GiftShow = request.ReqType == 0 ? 0 : 1;
            session.Send(RecordUpdate.Of(session.Player.Record, PlayerMessage.MsgPlayer.GiftShowFieldNumber));
        });
    }
}
