/*
 * Answers the client's requests to list, read, empty and delete letters, and puts a welcome letter
 * into a box that has never held one. Listen ties each request to the MailBox in the player's
 * state. Find turns the requested ids into the letters themselves, so the handlers change the box
 * directly. Take also goes through the ledger, and sends the whole list again before its answer if
 * a letter's contents have changed.
 */
using Game.Data;
using Google.Protobuf.Collections;
using Practice.Accounts;
using Practice.Gateway;
using Practice.Hall;

namespace Practice.Social;

/// <summary>Lets players read their letters, and take what lies in them.</summary>
sealed class Mail : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.LoggedIn += session =>
        {
            var welcome = hall.Tables.Read<PlayerCommongData>().Last().newMailId;
            // LastId only grows, so a player who deletes the welcome letter doesn't get it again
            // at the next login.
            if (welcome != 0 && session.Player!.State<MailBox>().LastId == 0)
                hall.Letters.Put(session.Player, welcome);
        };

        hall.On<MailMessage.GetMsgMailsReq_4006>((session, _) => Tell(hall, session));
        hall.On<MailMessage.ReadMsgMailReq_4002>((session, request) =>
        {
            foreach (var letter in Find(session, request.Id))
                letter.IsRead = true;
        });

        hall.On<MailMessage.ReceiveMsgMailReq_4003>((session, request) => Take(hall, session, request.Id));
        hall.On<MailMessage.DeleteMsgMailReq_4004>((session, request) =>
        {
            // Find returns a list of its own, so removing from the box doesn't disturb this loop.
            // Things not yet taken go with the letter.
            foreach (var letter in Find(session, request.Id))
                Box(session).Letters.Remove(letter);
            // Also letters that were gone already: the client still has them.
            session.Send(new MailMessage.DeleteMsgMailResp_4004 { Id = { request.Id } });
        });
    }

    static MailBox Box(Session session) => session.Player!.State<MailBox>();

    /// <summary>
    /// Ids without a letter drop out, and repeated ones count once: for 7, 7, 9 with 9 gone, only
    /// letter 7 comes back. Without Distinct, Take would give its things twice.
    /// </summary>
    static List<MailBox.Letter> Find(Session session, RepeatedField<long> ids) =>
        [.. ids.Distinct().Select(Box(session).Find).OfType<MailBox.Letter>()];

    /// <summary>
    /// Sorts by date, then by id, because a letter about the past can be added after one with a
    /// later date.
    /// </summary>
    static void Tell(HallLoop hall, Session session) => session.Send(new MailMessage.GetMsgMailsResp_4006
    {
        MsgMail =
        {
            Frame.Fitting(Box(session).Letters
                .OrderByDescending(letter => (letter.Sent, letter.Id))
                .Select(letter => Describe(hall, letter))),
        },
    });

    static void Take(HallLoop hall, Session session, RepeatedField<long> ids)
    {
        var letters = Find(session, ids);
        if (letters.Count == 0)
        {
            session.Refuse(Texts.LetterGone);
            return;
        }

        // Keeps things from being given twice. As this follows the check for an empty list, asking
        // only for letters already taken brings an empty answer, not a refusal.
        letters.RemoveAll(letter => letter.IsTaken);
        var hasOther = false;
        var inside = letters.ConvertAll(letter => Ledger.AddUp(Reward.ReadAll(letter.Things)));
        foreach (var (letter, things, given) in letters.Zip(inside, hall.Ledger.GiveEach(session.Player!, inside)))
        {
            (letter.IsRead, letter.IsTaken) = (true, true);
            // Where the ledger gave something else, the letter keeps that instead, or an empty
            // text if nothing was given.
            if (given.SequenceEqual(things))
                continue;
            (letter.Things, hasOther) = (given.Count > 0 ? given.ToJson() : "", true);
        }

        // The answer names letters alone. Clients show what lies in them,
        // so they first hear where something else has come, as gold does for what the player has.
        if (hasOther)
            Tell(hall, session);
        session.Send(new MailMessage.ReceiveMsgMailResp_4003 { Id = { letters.Select(letter => letter.Id) } });
    }

    static MailMessage.MsgMailNew Describe(HallLoop hall, MailBox.Letter letter)
    {
        var row = hall.Tables.Row<MailData>(letter.Row);
        return new()
        {
            Id = letter.Id,
            Read = letter.IsRead,
            Receive = letter.IsTaken,
            SendTime = letter.Sent,
            Fiters = { letter.Words },
            MailDetails = new()
            {
                TitleF = row.titleF,
                ContentF = row.contentF,
                AutographF = letter.From == "" ? row.autographF : letter.From,
                Annexs = letter.Things,
                MailType = row.mailType,
            },
        };
    }
}
