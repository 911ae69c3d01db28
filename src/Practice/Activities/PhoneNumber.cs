/*
 * Gives a single reward to whoever sends a telephone number that passes the form check. A plain
 * look skips check and claim and gets the same answer, which shows the reward and whether it was
 * taken.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Thanks players once for leaving their telephone number. Nothing here sends anything to it, so it isn't kept.</summary>
sealed class PhoneNumber : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.BindingCellPhone, (player, run) => hall.Calendar.Taken(player, run).Count == 0);
        hall.Calendar.Answer<ActivityMessage.GetBindInfoReq_10821>(ActivityType.BindingCellPhone,
            request => (request.ActTypeId, request.ReqType == RewardRequest.Take), (session, run, request) =>
        {
            var thanks = Reward.ReadAll(hall.Tables.Read<ActivityData>().Last().bindAward);
            // The claim uses the fixed id 1, as there is only one thing to take. The number serves
            // just for this check; a failed claim sends nothing from here.
            if (request.ReqType != RewardRequest.Take || hall.Calendar.Claim(session, run, id: 1, PhoneForm.IsValid(request.Phone), thanks))
            {
                session.Send(new ActivityMessage.GetBindInfoResp_10821
                {
                    ReqType = request.ReqType,
                    ActTypeId = run.Instance,
                    Award = { thanks.ToItems() },
                    IsGot = hall.Calendar.Taken(session.Player!, run).Count,
                });
            }
        });
    }
}
