/*
 * Lists the titles a player has earned and lets them wear one of these. Both handlers get the list
 * from Earned, which brings the player's Honours up to the record before reading it. A worn title
 * is kept twice in the record, as an id and as the text from the table of names.
 */
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Profiles;

/// <summary>Lets players wear the titles that they have earned.</summary>
sealed class Titles : IFeature
{
    const int Worn = 0, Refused = 1;

    /// <summary>What the signs say, from title 1 on.</summary>
    static readonly string[] names = ["初來乍到", "茶樓常客", "三連勝", "牌桌老手", "人見人愛", "滿堂彩", "金盃在手", "樓裏一景"];

    /// <summary>
    /// Title 1 is names[0] and title 8 is names[7]; 0 means no title. Any other number throws.
    /// </summary>
    public static string NameOf(int title) => title == 0 ? "" : names[title - 1];

    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.PushTitleInfoReq_8501>((session, _) =>
        {
            var record = session.Player!.Record;
            session.Send(new PlayerMessage.PushTitleInfo_8501
            {
                TitleList = { Earned(session.Player).Select(title => new PlayerMessage.Title { TitleTemplateId = title }) },
                WearTitleTemplateId = record.NewTitleId,
            });
        });

        hall.On<PlayerMessage.WearTitleReq_8502>((session, request) =>
        {
            var record = session.Player!.Record;
            var isHeld = Earned(session.Player).Contains(request.TitleTemplateId);
            if (isHeld)
            {
                // Id and text must change together. Title is also the field that a player's own
                // title text goes into, so wearing a title replaces that text.
                record.NewTitleId = request.TitleTemplateId;
                record.Title = NameOf(request.TitleTemplateId);
                session.Send(RecordUpdate.Of(record, PlayerMessage.MsgPlayer.TitleFieldNumber));
            }
            // A refusal is answered here too, with the id that is still worn, since the record is
            // read after the possible change.
            session.Send(new PlayerMessage.WearTitleResp_8502
            {
                Result = isHeld ? Worn : Refused,
                WearTitleTemplateId = record.NewTitleId,
            });
        });
    }

    static List<int> Earned(Player player)
    {
        var honours = player.State<Honours>();
        honours.Note(player.Record);
        return honours.Titles;
    }
}
