/*
 * Polls the table's chat on a timer and copies its latest lines into a fixed set of labels.
 * Created gathers the labels before the timer starts; RefreshWorldChat picks the lines and SetMsg
 * fills one label each. An unchanged last line ends a round early.
 */
using Game.Data;

namespace Game.Fight;

/// <summary>The last words at the table, in a corner. A tap opens the talk.</summary>
public sealed class ViewChatRoomText : IL_UIBase
{
    const string Room = "LeftDown/ChatRoom", NameColor = "white", WordsColor = "#ffe08f";
    const float FirstLook = .1f, BetweenLooks = .3f;
    const float AroundLines = 16;

    readonly List<Text> m_TexCom = [];
    ChatMessage.MsgChatContent? newest;

    protected override void Created()
    {
        base.Created();
        m_TexCom.AddRange(SceneObject.Find($"{Room}/Content")!.GetComponentsBelow<Text>(withHidden: true));
        RegistButtonAction(Room, () => ViewChat.Open(ViewChat.Room));
        ILInvokeRepeating(RefreshWorldChat, FirstLook, BetweenLooks);
    }

    void RefreshWorldChat()
    {
        // The open talk shows the same words.
        SetActive(SceneObject, Room, ScreenManager.Instance.FindMenu<ViewChat>() == null);
        var lines = ChatManager.GetChatWithType(TalkChannel.Table);
        if (lines.Count == 0 || lines[^1] == newest)
            return;
        // Remembered before the filter, so a last line that is an emoji or comes from a
        // blacklisted player is examined once, not in each round.
        newest = lines[^1];
        var shown = lines
            .Where(line => !ChatWords.IsEmoji(line.Content)
                && FriendManager.GetFriendType(line.FromPlayerId) != RelationType.Blacklisted
                && ChatWords.Of(line) != null)
            .TakeLast(m_TexCom.Count).ToList();
        if (shown.Count == 0)
            return;
        SetActive(SceneObject, $"{Room}/Hint", false);
        // Both sides are cut from the end: with 5 labels and 2 lines, labels 4 and 5 are filled,
        // the newest line last.
        foreach (var (label, line) in m_TexCom.TakeLast(shown.Count).Zip(shown))
            SetMsg(label, line);
        SceneObject.Find<RectTransform>(Room)!.ResizeHeight(AroundLines + shown.Count * m_TexCom[0].RectTransform.Size.Y);
    }

    static void SetMsg(Text label, ChatMessage.MsgChatContent line)
    {
        label.SceneObject.IsActive = true;
        ChatTicker.Show(label, line.FromPlayerName, ChatWords.Of(line)!, NameColor, WordsColor);
    }
}
