/*
 * Answers a glory request from the Honours kept in the player's state.
 */
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Tells players the most trophies that they have ever held.</summary>
sealed class TrophyRoad : IFeature
{
    public void Listen(HallLoop hall) => hall.On<PlayerMessage.GetPlayerGloryReq_1011>((session, _) =>
    {
        var honours = session.Player!.State<Honours>();
        // Comes before the reply is built, because both of its numbers are read from honours.
        honours.Note(session.Player.Record);
        session.Send(new PlayerMessage.GetPlayerGloryResp_1011 { MaxGloryNum = (int)honours.MostTrophies, GloryNum = { honours.StepsTaken } });
    });
}
