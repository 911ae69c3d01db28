/*
 * Carries talk to the world, to an association or to one other player, and reads it back on
 * request. Say runs its checks in a fixed order and ends with association and listener, of which
 * at most one is set; these two alone choose where the words go. TakeFromPacket hands out what a
 * packet in the talk holds. Listen stores the hall that the other methods use.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Gateway;
using Practice.Hall;

namespace Practice.Social;

/// <summary>Lets players talk, to all, to one another and in their association, and take from the packets that lie in the talk.</summary>
sealed class Chat : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.PutOff(hall.Talk.RecallPackets);

        hall.On<ChatMessage.SendChatReq_4101>(Say);
        hall.On<ChatMessage.GetHistoryChatContentsReq_4102>((session, _) =>
            session.Send(new ChatMessage.GetHistoryChatContentsResp_4102 { MsgChatContent = { hall.Talk.HistoryOf(session.Player!) } }));
        hall.On<ChatMessage.ReceiveGoodsChatContentReq_4103>(TakeFromPacket);

        // The talk with the newest last line comes first. Value[^1] needs a list that isn't empty,
        // which Conversations.Add keeps by adding a line as soon as it makes a list. Contact gives
        // null for people who aren't found, and OfType drops them.
        hall.On<ChatMessage.GetSimpleChatDataReq_4122>((session, _) => session.Send(new ChatMessage.GetSimpleChatDataResp_4122
        {
            SimpleChatData =
            {
                Frame.Fitting(session.Player!.State<Conversations>().OrderByDescending(talk => talk.Value[^1].Time)
                    .Select(talk => Contact(session.Player, talk.Key)).OfType<ChatMessage.MsgSimpleChatData>()),
            },
        }));

        hall.On<ChatMessage.GetPrivateChatContentsReq_4150>((session, request) =>
        {
            var lines = hall.Talk.ConversationOf(session.Player!, request.FriendId);
            var size = Math.Clamp(request.PageSize, 1, 100);
            session.Send(new ChatMessage.GetPrivateChatContentsResp_4150
            {
                FriendId = request.FriendId,
                // The first page holds the last words.
                MsgChatContent =
                {
                    Frame.Fitting(lines
                        .SkipLast((int)Math.Min(int.MaxValue, (Math.Max(1, request.Page) - 1L) * size)).TakeLast(size)
                        .Reverse()).Reverse(),
                },
            });
        });
    }

    void Say(Session session, ChatMessage.SendChatReq_4101 request)
    {
        var player = session.Player!;
        if (player.Record.Lv < hall.Tables.Read<PlayerCommongData>().Last().chatLevelLimit)
        {
            session.Refuse(Texts.LevelTooLowForChat);
            return;
        }

        var association = request.ChannelType == TalkChannel.Association ? hall.Associations.Of(player.Id) : null;
        if (request.ChannelType == TalkChannel.Association && association == null)
        {
            session.Refuse(Texts.NoAssociation);
            return;
        }
        var listener = request.ChannelType == TalkChannel.Private ? hall.People.Find(request.ToPlayerId) : null;
        // A private line needs a listener who was found. A channel that is none of the three known
        // ones has no association either, so it ends here too.
        if (request.ChannelType == TalkChannel.Private ? listener == null : request.ChannelType != TalkChannel.World && association == null)
        {
            session.Refuse(Texts.NoSuchPlayer);
            return;
        }
        if (listener?.Id == player.Id)
        {
            session.Refuse(Texts.Yourself);
            return;
        }
        if (hall.Manners.ObjectionTo(player, request.Content) is { } objection)
        {
            session.Refuse(objection);
            return;
        }

        // Both are null only for the world channel, since the checks above have turned away the
        // other cases.
        if (association != null)
            hall.Associations.Talk.Say(association, player.Id, request.Content);
        else if (listener == null)
            hall.Talk.Say(hall.People.Describe(player), request.Content);
        else
            hall.Talk.Whisper(hall.People.Describe(player), listener, request.Content);
    }

    void TakeFromPacket(Session session, ChatMessage.ReceiveGoodsChatContentReq_4103 request)
    {
        // Null means that nothing could be taken, and it is answered with the same text whatever
        // the cause. Only things that were really taken reach the ledger.
        if (hall.Talk.TakeFromPacket(session.Player!, request.ChatId) is not { } things)
        {
            session.Refuse(Texts.AlreadyTaken);
            return;
        }
        hall.Ledger.Give(session.Player!, things);
        session.Send(new ChatMessage.ReceiveGoodsChatContentResp_4103
        {
            ChatId = request.ChatId,
            GoodsContent = { things.ToDropInfos() },
        });
    }

    ChatMessage.MsgSimpleChatData? Contact(Player player, string otherId) => hall.People.Find(otherId) is not { } other ? null : new()
    {
        ReqType = ContactType.Person,
        PlayerId = other.Id,
        PlayerName = other.Name,
        PlayerIcon = other.Head,
        RoleId = other.Role,
        UseHeadBoxId = other.HeadBox,
        IsOnline = other.IsIn,
        MsgChatContent = hall.Talk.ConversationOf(player, otherId).LastOrDefault(),
    };
}
