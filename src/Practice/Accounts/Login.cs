using Game.Data;
using Practice.Hall;

namespace Practice.Accounts;

/// <summary>Knows players by the account that they type. Their id, which everybody sees, opens the house only together with it.</summary>
sealed class Login : IFeature
{
    const int LongestAccount = 32;

    public void Listen(HallLoop hall)
    {
        var newcomers = new Newcomers(hall);
        if (hall.Options.AccountFile is { } file)
            hall.Post(() => newcomers.WelcomeAll(file));
        hall.OnAny<EngineMessage.LoginReq_103>((session, request) =>
            LogIn(hall, newcomers, session, request.PlayerId.Trim(), request.Token.Trim()));
    }

    static void LogIn(HallLoop hall, Newcomers newcomers, Session session, string name, string account)
    {
        if (hall.IsStopped)
        {
            session.Send(new EngineMessage.ServerStopInfo_104());
            return;
        }

        // Who comes back sends their id with the account; who types an account sends it twice, even if it looks like an id.
        var isId = Player.IsId(name) && name != account;
        var player = hall.Accounts.FindByAccount(isId ? account : name);
        if (isId && player?.Id != name || player == null && hall.People.Find(name) != null)
        {
            session.Refuse(Texts.LogInAgain);
            return;
        }
        if (player == null && (name.Length is 0 or > LongestAccount || UnseenSigns.AreIn(name)))
        {
            session.Refuse(Texts.AccountNotAllowed);
            return;
        }

        player ??= newcomers.Welcome(name);
        newcomers.Endow(player);
        player.ForgetLostFigure();
        hall.LogIn(session, player, Texts.LoggedInElsewhere);
        player.State<HeldEffects>().Tell(player.Record, hall.Now);
        session.Send(new EngineMessage.LoginResp_103 { MsgPlayer = player.Record });
    }
}
