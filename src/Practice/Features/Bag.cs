/*
 * Answers with one message for each key in the player's held items, which they build themselves;
 * the request's content isn't read and nothing changes.
 */
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Shows players what is in their bag.</summary>
sealed class Bag : IFeature
{
    public void Listen(HallLoop hall) => hall.On<ItemMessage.GetItemBackpackReq_4401>((session, _) =>
        session.Send(new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData =
            {
                session.Player!.State<HeldItems>().Keys.Select(session.Player.State<HeldItems>().ToMessage),
            },
        }));
}
