/*
 * Handles one request about story rewards. A take request must pass the checks on the story, the
 * household and the player's TakenStories before the ledger pays; other request types skip
 * straight to the reply.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>Rewards players who have everybody of a story in the house.</summary>
sealed class Stories : IFeature
{
    public void Listen(HallLoop hall) => hall.On<PlayerMessage.GetRoleCollGiftReq_1561>((session, request) =>
    {
        var taken = session.Player!.State<TakenStories>();
        if (request.ReqType == RewardRequest.Take)
        {
            if (hall.RoleBook.Stories.FirstOrDefault(story => story.Row.id == request.Id) is not { } story
                || !new Household(hall, session.Player).IsComplete(story))
            {
                session.Refuse(Texts.NotReached);
                return;
            }
            if (taken.Contains(request.Id))
            {
                session.Refuse(Texts.AlreadyTaken);
                return;
            }
            // Noted before the reward is given, so that a repeated request finds the id and is
            // refused.
            taken.Add(request.Id);
            hall.Ledger.Give(session.Player, Reward.ReadAll(story.Row.item));
        }
        // Refusals return before this, so the list goes out after a plain query or a successful
        // take, then with the new id in it.
        session.Send(new PlayerMessage.GetRoleCollGiftResp_1561 { GotSigns = { taken } });
    });
}
