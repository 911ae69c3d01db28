/*
 * Handles the requests with which players change their name, title, signature and star rating.
 * Each handler checks the text first, and only then writes the record and echoes the new value, so
 * a refused text leaves the record as it was. Title and signature share one check, the rating has
 * a longer limit of its own, and a rename passes further checks and may cost an item. A share
 * request changes nothing here and is merely answered.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Profiles;

/// <summary>Lets players change what others read about them.</summary>
sealed class Profile : IFeature
{
    const int LongestText = 60, LongestRating = 100;

    public void Listen(HallLoop hall)
    {
        // The table is read at the first rename request, not while features register. The card's
        // id comes from the last row.
        var renameCard = new Lazy<int>(() => hall.Tables.Read<PlayerCommongData>().Last().gaiMingKa);
        hall.On<PlayerMessage.UpdatePlayerNameReq_1006>((session, request) => Rename(hall, session, request.Name, renameCard.Value));

        hall.On<PlayerMessage.UpdatePlayerTitleReq_1008>((session, request) =>
        {
            if (!IsSound(session, request.Title))
                return;
            session.Player!.Record.Title = request.Title;
            session.Send(new PlayerMessage.UpdatePlayerTitleResp_1008 { Title = request.Title });
        });

        hall.On<PlayerMessage.UpdatePlayerSignatureReq_1009>((session, request) =>
        {
            if (!IsSound(session, request.Signature))
                return;
            session.Player!.Record.Signature = request.Signature;
            session.Send(new PlayerMessage.UpdatePlayerSignatureResp_1009 { Signature = request.Signature });
        });

        hall.On<PlayerMessage.ShareGameReq_1021>((session, _) => session.Send(new PlayerMessage.ShareGameResp_1021()));

        hall.On<PlayerMessage.UpdateGameStarRatingReq_1017>((session, request) =>
        {
            // Exactly 100 characters still pass; 101 are refused.
            if (request.GameStarRating.Length > LongestRating)
            {
                session.Refuse(Texts.TextTooLong);
                return;
            }
            session.Player!.Record.GameStarRating = request.GameStarRating;
            session.Send(new PlayerMessage.UpdateGameStarRatingResp_1017 { GameStarRating = request.GameStarRating });
        });
    }

    /// <summary>The first new name is free; each later one costs a card.</summary>
    static void Rename(HallLoop hall, Session session, string name, int renameCard)
    {
        // The order matters: payment is tried last, so a name that is forbidden, unchanged or
        // taken never costs a card. While UpdateName is false, Pay isn't called at all; success
        // sets it, so the next rename pays.
        var record = session.Player!.Record;
        if (!PlayerNames.IsAllowed(name))
        {
            session.Refuse(Texts.NameNotAllowed);
        }
        else if (name == record.Name)
        {
            session.Refuse(Texts.NameUnchanged);
        }
        else if (hall.People.IsCalled(name, except: session.Player!))
        {
            session.Refuse(Texts.NameTaken);
        }
        else if (!record.UpdateName || hall.Ledger.Pay(session, [Reward.Item(renameCard)]))
        {
            (record.Name, record.UpdateName) = (name, true);
            session.Send(new PlayerMessage.UpdatePlayerNameResp_1006 { Name = name });
        }
    }

    /// <summary>Others read these texts in one line.</summary>
    static bool IsSound(Session session, string text)
    {
        // A text of 60 characters passes, one of 61 doesn't. If a text is both too long and has
        // unseen signs, the refusal names the length.
        if (text.Length <= LongestText && !UnseenSigns.AreIn(text))
            return true;
        session.Refuse(text.Length > LongestText ? Texts.TextTooLong : Texts.TextNotAllowed);
        return false;
    }
}
