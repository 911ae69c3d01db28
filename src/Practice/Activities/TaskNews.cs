using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Tells players on the line when one of their tasks has moved, so that a dot is right after a gift or a draw too.</summary>
sealed class TaskNews
{
    readonly HallLoop hall;
    readonly ActivityType kind;
    readonly Func<Player, Run, IMessage> describe;

    /// <summary>What each line has heard last, by instance. Who hasn't asked hears nothing.</summary>
    readonly Dictionary<(Session Session, int Instance), IMessage> told = [];

    /// <param name="describe">Makes the whole state of a run.</param>
    public TaskNews(HallLoop hall, ActivityType kind, Func<Player, Run, IMessage> describe)
    {
        (this.hall, this.kind, this.describe) = (hall, kind, describe);
        hall.Deeds.Noted += LookAgain;
        hall.LoggedOut += session =>
        {
            foreach (var known in told.Keys.Where(known => known.Session == session).ToArray())
                told.Remove(known);
        };
    }

    public void Tell(Session session, Run run)
    {
        var state = describe(session.Player!, run);
        told[(session, run.Instance)] = state;
        session.Send(state);
    }

    void LookAgain(Player player)
    {
        if (hall.SessionOf(player.Id) is not { } session)
            return;
        foreach (var (known, state) in told.Where(known => known.Key.Session == session).ToArray())
        {
            if (hall.Calendar.Find(player, kind, known.Instance) is { } run && !describe(player, run).Equals(state))
                Tell(session, run);
        }
    }
}
