using Game.Data;

namespace Game.Hall;

/// <summary>Says what the player wants to say, unless something speaks against it: then the player learns what.</summary>
public static class ChatSpeech
{
    /// <summary>What the player has said at the card table and nobody has heard yet, the oldest first.</summary>
    static readonly List<string> underWay = [];

    public static bool IsLevelTooLow => LocalPlayerData.player!.Lv < DataManager.Instance.PlayerCommonData.chatLevelLimit;

    /// <summary>Lets Enter send what stands in a field, where the player goes on writing.</summary>
    public static void SendOnEnter(InputField field, Action send) => field.OnSubmit.Add(_ =>
    {
        send();
        field.Focus();
    });

    /// <summary>Sends an emoji through a field; what the player is writing there stays.</summary>
    public static void SendEmoji(InputField field, string emoji, Action send)
    {
        var words = field.Content;
        field.Content = emoji;
        send();
        field.Content = words;
    }

    /// <summary>Sends what stands in a field, which is empty from then on.</summary>
    /// <param name="channel">For the card table, what the room's channel says.</param>
    /// <param name="toPlayerId">To whom, in a private talk.</param>
    /// <param name="button">Rests until the words have come back.</param>
    public static void Send(InputField field, int channel, string toPlayerId, Button? button)
    {
        var words = field.Content;
        // While the game is made, tests may speak below the level; the server still minds.
        if (IsLevelTooLow && (Config.SdkEnv == SdkEnv.RELEASE_ENV || words is not ['@', _, ..]))
        {
            PWTool.ShowMinTips(DataManager.Instance.LanguageUtilsTable[Texts.LevelTooLowForChat].reason, canRepeat: true);
            field.Content = "";
            return;
        }
        if (string.IsNullOrWhiteSpace(words))
        {
            PWTool.ShowMinTips(words == "" ? "聊天內容為空" : "聊天內容不能全為空格", canRepeat: true);
            return;
        }
        if (ChatWords.IsEmoji(words) && ChatWords.EmojiIn(words) is var emoji && !LocalPlayerData.player!.UseEmoji.Contains(emoji))
        {
            Helper.Info($"玩家未使用該表情id=={emoji}");
            return;
        }
        if (channel == TalkChannel.Private && toPlayerId == "")
        {
            field.Content = "";
            return;
        }

        var sent = channel == TalkChannel.Table
            ? SayAtTable(words, button)
            : Pending.Send<ChatMessage.SendChatResp_4101>(
                new ChatMessage.SendChatReq_4101 { ChannelType = channel, Content = words, ToPlayerId = toPlayerId },
                answer => answer.MsgChatContent.Any(ChatRow.IsOwn), button);
        // Not earlier: the same words may still wait, and come back into an empty field when they are said again.
        field.Content = "";
        sent.EvenIfLate().Ended += end =>
        {
            // What nobody has heard can be said again.
            if (end != PendingEnd.Answer && field.IsAlive() && field.Content == "" && !ChatWords.IsEmoji(words))
                field.Content = words;
        };
    }

    static Pending SayAtTable(string words, Button? button)
    {
        var said = Pending.Watch<GameEngineMessage.EngineRoomBroadcastResp_100005>(
            news => ChatManager.WordsIn(news) is { } heard && heard.PlayerId == LocalPlayerData.id && IsAnswer(heard.Content), button);
        underWay.Add(words);
        said.Ended += _ => underWay.Remove(words);
        SendToTable(words);
        return said;

        // Other words of the player may still be on their way back. What is none of them was altered by the server.
        bool IsAnswer(string heard) => heard == words
            || words == underWay.FirstOrDefault() && !underWay.Contains(heard)
                && !ChatWords.IsEmoji(heard) && !heard.Contains(ChatMark.Phrase);
    }

    public static void SendToTable(string words) =>
        Fight.FightManager.Operate(new PlayerOperateCommandMessage.ChatReq_6 { Content = words });
}
