/*
 * Receives opinions and complaints and keeps both in the state of the player who writes them.
 * Opinions are limited to OpinionsADay, counted from hall.Today. A complaint stores its time under
 * the id of the accused, and raises the count in the accused's Reputation only if it is the first
 * of the day and the accused has an account.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Social;

/// <summary>Takes what players write to the house: what they would like to have otherwise, and who spoils the game.</summary>
sealed class LetterBox : IFeature
{
    const int OpinionsADay = 5;
    const int LongestComplaint = 200, Reasons = 5;

    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.FeedbackReq_1051>((session, request) =>
        {
            var opinions = session.Player!.State<Opinions>();
            // An empty text gets the same refusal as one that is too long; a length of exactly
            // TextLimit.Opinion passes.
            if (request.Content.Length is 0 or > TextLimit.Opinion)
            {
                session.Refuse(Texts.TextTooLong);
            }
            else if (opinions.Count(opinion => opinion.Time >= hall.Today.ToUnixTimeMilliseconds()) >= OpinionsADay)
            {
                // With five opinions since the start of today the sixth ends here; older ones stay
                // in the list but don't count.
                session.Refuse(Texts.WrittenEnough);
            }
            else
            {
                opinions.Add(new(hall.Now, request.Content));
                session.Send(new PlayerMessage.FeedbackResp_1051());
            }
        });
        hall.On<PlayerMessage.ComplaintPlayerReq_1020>((session, request) => Complain(hall, session, request));
    }

    /// <summary>Whoever complains always hears the same, but counts only once a day for each player.</summary>
    static void Complain(HallLoop hall, Session session, PlayerMessage.ComplaintPlayerReq_1020 request)
    {
        var accused = hall.Accounts.Find(request.ComplaintPlayerId);
        // A regular may be accused as well, but then accused stays null and no reputation is
        // changed below.
        if (accused == null && hall.Regulars.Find(request.ComplaintPlayerId) == null)
        {
            session.Refuse(Texts.NoSuchPlayer);
        }
        else if (accused == session.Player)
        {
            session.Refuse(Texts.Yourself);
        }
        else if (request.Reason.Length > LongestComplaint || request.Type is < 0 or >= Reasons)
        {
            // Types 0 to 4 pass; others get the same text as a reason of more than 200 characters.
            session.Refuse(Texts.TextTooLong);
        }
        else
        {
            var complaints = session.Player!.State<Complaints>();
            // This has to be read before the next line overwrites the time. Without an earlier
            // complaint the value is 0, which lies before today and so counts as new.
            var isNew = complaints.GetValueOrDefault(request.ComplaintPlayerId) < hall.Today.ToUnixTimeMilliseconds();
            complaints[request.ComplaintPlayerId] = hall.Now;
            if (isNew && accused != null)
                accused.State<Reputation>().Complaints++;
            session.Send(new PlayerMessage.ComplaintPlayerResp_1020());
        }
    }

    public sealed record Opinion(long Time, string Text);

    public sealed class Opinions : List<Opinion>;

    public sealed class Reputation
    {
        public int Complaints { get; set; }
    }

    /// <summary>When the player last complained, by player.</summary>
    public sealed class Complaints : Dictionary<string, long>;
}
