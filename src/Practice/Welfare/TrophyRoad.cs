/*
 * Shows the most trophies of a player with the steps already taken, and gives the reward of one
 * step on request. Both handlers get the honours through Of, which notes the present record first,
 * so that the maximum is current when it is compared. A step is known by its trophy number in the
 * lookup, in StepsTaken and in the messages alike.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Welfare;

/// <summary>Rewards players for the most trophies that they have ever held, step by step.</summary>
sealed class TrophyRoad : IFeature
{
    public void Listen(HallLoop hall)
    {
        // The number of trophies is the key, so it must differ from step to step: ToDictionary
        // throws on a repeated one.
        var steps = new Lazy<Dictionary<int, RoleGloryData>>(() => hall.Tables.Read<RoleGloryData>().ToDictionary(step => step.honor));

        hall.On<PlayerMessage.GetPlayerGloryReq_1011>((session, _) =>
        {
            var honours = Of(session.Player!);
            session.Send(new PlayerMessage.GetPlayerGloryResp_1011
            {
                MaxGloryNum = (int)honours.MostTrophies,
                GloryNum = { honours.StepsTaken },
            });
        });

        hall.On<PlayerMessage.DrawPlayerGloryReq_1012>((session, request) =>
        {
            var honours = Of(session.Player!);
            // Reaching the number exactly is enough: with 500 as the most, step 500 passes and
            // step 600 is refused. Lower steps needn't be taken first.
            if (!steps.Value.TryGetValue(request.GloryNum, out var step) || step.honor > honours.MostTrophies)
            {
                session.Refuse(Texts.NotReached);
            }
            else if (honours.StepsTaken.Contains(step.honor))
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else
            {
                honours.StepsTaken.Add(step.honor);
                hall.Ledger.Give(session.Player!, Reward.ReadAll(step.rewardJson));
                session.Send(new PlayerMessage.DrawPlayerGloryResp_1012 { GloryNum = step.honor });
            }
        });
    }

    /// <summary>Accounts may hold trophies from before anybody counted the most.</summary>
    static Honours Of(Player player)
    {
        var honours = player.State<Honours>();
        honours.Note(player.Record);
        return honours;
    }
}
