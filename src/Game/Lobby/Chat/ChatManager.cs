using Game.Data;

namespace Game.Hall;

/// <summary>
/// Everything that has been said, by channel, and with whom the player talks alone.
/// It files and announces; who wants to hear whom, screens ask the friends.
/// </summary>
public sealed class ChatManager : ManagerBase<ChatManager>
{
    const int MostWorldLines = 100;
    const int Chat = 12;

    static readonly Dictionary<int, List<ChatMessage.MsgChatContent>> mChatTable =
        new[] { 1, 2, 3, 4, 5, 6, 7, 8, TalkChannel.Table }.ToDictionary(channel => channel, _ => new List<ChatMessage.MsgChatContent>());
    static readonly OrderedDictionary<string, ChatMessage.MsgSimpleChatData> mPrivateChatFriendTable = [];
    static readonly List<ChatMessage.MsgChatContent> mHistoryChatTable = [];
    static bool hasHistory;

    /// <summary>Written by the connection, perhaps on another thread.</summary>
    static volatile bool isNetBroken;

    /// <summary>Somebody has written to the player alone, who hasn't read it.</summary>
    public static bool HasNewChatFs => UnreadTalks.HaveAny;

    /// <summary>The lines of a channel, the newest last: to look at, not to change.</summary>
    public static IReadOnlyList<ChatMessage.MsgChatContent> GetChatWithType(int type) => mChatTable[type];

    /// <summary>The lines of a channel that somebody has said or heard.</summary>
    public static List<ChatMessage.MsgChatContent> GetChatWithTypeAndPlayer(int type, string playerId) =>
        mChatTable[type].FindAll(line => line.FromPlayerId == playerId || line.ToPlayerId == playerId);

    /// <summary>All lines of the last history, and those that have come since.</summary>
    public static IReadOnlyList<ChatMessage.MsgChatContent> GetChatHistory() => mHistoryChatTable;

    public static IReadOnlyDictionary<string, ChatMessage.MsgSimpleChatData> GetPrivateChatFriend() => mPrivateChatFriendTable;

    public static void AddPrivateChatFriend(ChatMessage.MsgSimpleChatData data) => mPrivateChatFriendTable.Add(data.PlayerId, data);

    public static void ClearChatType(int type) => mChatTable.GetValueOrDefault(type)?.Clear();

    public static void CleanAll()
    {
        foreach (var lines in mChatTable.Values)
            lines.Clear();
        mHistoryChatTable.Clear();
    }

    /// <summary>Asks for what has been said, unless nothing can have been missed.</summary>
    public static void RefreshChatMsg()
    {
        if (hasHistory && !isNetBroken)
            return;
        (hasHistory, isNetBroken) = (true, false);
        NetControl.Request(new ChatMessage.GetHistoryChatContentsReq_4102());
    }

    /// <summary>The role with which somebody has talked to all or in a group; 0 if they have said nothing.</summary>
    public static int GetHead(string playerId) =>
        mChatTable[TalkChannel.World].Concat(mChatTable[TalkChannel.Group])
            .FirstOrDefault(line => line.FromPlayerId == playerId)?.UseRoleId ?? 0;

    /// <summary>What somebody has said, if that is the news from the card table.</summary>
    public static PlayerBroadMessage.ChatBroadResp_12? WordsIn(GameEngineMessage.EngineRoomBroadcastResp_100005 news) =>
        news.Command == Chat ? PlayerBroadMessage.ChatBroadResp_12.Parser.ParseFrom(news.MsgDataBroadcast) : null;

    /// <summary>Notes that the player has taken the share of a packet.</summary>
    public static void MarkPacket(string id)
    {
        foreach (var packet in mChatTable[TalkChannel.Association].Concat(mChatTable[TalkChannel.World]).Where(line => line.Id == id))
            packet.IsReceiveGoods = true;
    }

    protected internal override void Forget()
    {
        CleanAll();
        mPrivateChatFriendTable.Clear();
        hasHistory = false;
        UnreadTalks.Forget();
    }

    protected override void Created()
    {
        base.Created();
        NetControl.instance.disconnect += OnDisconnect;
        AtEnd(() => NetControl.instance.disconnect -= OnDisconnect);
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("Talks", () => HasNewChatFs);
        Receive<ChatMessage.SendChatResp_4101>(OnChatResp);
        Receive<ChatMessage.GetHistoryChatContentsResp_4102>(OnGetHistory);
        Receive<ChatMessage.ReceiveGoodsChatContentResp_4103>(ChatPacketRow.OnClaimed);
        Receive<GameEngineMessage.EngineRoomBroadcastResp_100005>(OnFightChat);
        Receive<ChatMessage.GetSimpleChatDataResp_4122>(OnGetContacts);
        Receive<ChatMessage.GetPrivateChatContentsResp_4150>(talk =>
        {
            // The history may have brought the same words in the meantime, and the other one may have gone on talking.
            var told = talk.MsgChatContent.Select(KeyOf).ToHashSet();
            var later = GetChatWithTypeAndPlayer(TalkChannel.Private, talk.FriendId).Where(line => !told.Contains(KeyOf(line))).ToArray();
            mChatTable[TalkChannel.Private].RemoveAll(line => line.FromPlayerId == talk.FriendId || line.ToPlayerId == talk.FriendId);
            foreach (var line in talk.MsgChatContent.Concat(later))
                File(line);
            Tell(DataEvent.OnGetHistoryPrivateChatByFriendID, talk.FriendId);

            // Servers may number old lines anew.
            static (string, long, string) KeyOf(ChatMessage.MsgChatContent line) => (line.FromPlayerId, line.FromTime, line.Content);
        });
    }

    static void OnDisconnect() => isNetBroken = true;

    static bool File(ChatMessage.MsgChatContent line)
    {
        if (!mChatTable.TryGetValue(line.ChannelType, out var lines))
            return false;
        lines.Add(line);
        return true;
    }

    static void OnChatResp(ChatMessage.SendChatResp_4101 news)
    {
        mHistoryChatTable.AddRange(news.MsgChatContent);
        foreach (var line in news.MsgChatContent)
        {
            // All that somebody has said shows the head that they have now.
            foreach (var earlier in mHistoryChatTable
                .Concat(mChatTable.GetValueOrDefault(line.ChannelType, []))
                .Where(earlier => earlier.FromPlayerId == line.FromPlayerId))
            {
                earlier.PlayerIcon = line.PlayerIcon;
            }
            if (!File(line))
                continue;
            if (mChatTable[TalkChannel.World].Count > MostWorldLines && line.ChannelType == TalkChannel.World)
                mChatTable[TalkChannel.World].RemoveAt(0);
            UnreadTalks.Note(line);
            Tell(DataEvent.OnChat, line);
        }
    }

    static void OnGetHistory(ChatMessage.GetHistoryChatContentsResp_4102 history)
    {
        CleanAll();
        UnreadTalks.Begin();
        mHistoryChatTable.AddRange(history.MsgChatContent);
        foreach (var line in history.MsgChatContent)
        {
            File(line);
            UnreadTalks.Note(line);
        }
        Tell(DataEvent.OnGetHistoryChat, history);
    }

    static void OnFightChat(GameEngineMessage.EngineRoomBroadcastResp_100005 news)
    {
        if (WordsIn(news) is not { } chat
            || !Fight.FightManager.Instance.IsAlive()
            || Fight.FightManager.Instance.localPlayerInfo is not { } table)
        {
            return;
        }

        var line = new ChatMessage.MsgChatContent
        {
            ChannelType = TalkChannel.Table,
            FromPlayerId = chat.PlayerId,
            Content = chat.Content.Replace("_", ""),
        };
        if (chat.PlayerId == LocalPlayerData.id)
        {
            line.FromPlayerName = LocalPlayerData.name;
            line.UseRoleId = LocalPlayerData.player?.MsgRole?.Id ?? 0;
        }
        else if (table.OtherMsgPlayerInfo.LastOrDefault(player => player.PlayerId == chat.PlayerId) is { } speaker)
        {
            line.FromPlayerName = speaker.PlayerName;
            line.UseRoleId = speaker.MsgRoleInfo?.Id ?? 0;
            line.PlayerIcon = speaker.Ioc;
            line.UseHeadBoxId = speaker.UseHeadBoxId;
        }

        File(line);
        Tell(DataEvent.OnChat, line);
    }

    static void OnGetContacts(ChatMessage.GetSimpleChatDataResp_4122 contacts)
    {
        foreach (var contact in contacts.SimpleChatData.Where(contact => contact.ReqType == ContactType.Person))
        {
            if (!mPrivateChatFriendTable.TryAdd(contact.PlayerId, contact))
                mPrivateChatFriendTable[contact.PlayerId].IsOnline = contact.IsOnline;
        }
        // Whoever has written can be answered, also if the server doesn't name them. Their last line says what they are called now.
        foreach (var line in mChatTable[TalkChannel.Private].AsEnumerable().Reverse().Where(line => !ChatRow.IsOwn(line)))
            mPrivateChatFriendTable.TryAdd(line.FromPlayerId, PrivateTalk.Describe(line));
        Tell(DataEvent.OnGetHistoryPrivateChatFriend, mPrivateChatFriendTable);
    }
}
