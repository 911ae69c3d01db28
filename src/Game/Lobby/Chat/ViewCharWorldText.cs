/*
 * Keeps a list of the chat lines that may stand in the lobby corner and draws them through a
 * scroll control, which asks ShowRow for each row by its index. Fill builds the list from the chat
 * history at the start, and again when a new history comes or somebody is blacklisted; OnChatEvent
 * appends single new lines. Both ways pass through IsShown, and ShowRow relies on that check.
 * Pointer events on the same area tell a tap, which opens the chat window, from a drag.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The last words of the talk in a corner of the lobby. A tap opens the chat.</summary>
public sealed class ViewCharWorldText : IL_UIBase
{
    const string Room = "BaseButton/ChatRoom";
    /// <summary>
    /// In the unit of RealNow. A press held this long or longer doesn't count as a tap.
    /// </summary>
    const float LongestTap = 1;
    const string Own = "#ffb66e", Known = "#ffe899", Others = "#ffe050", Words = "white", Packet = "#EFEA08";

    static readonly int[] channels = [TalkChannel.World, TalkChannel.Private, TalkChannel.Association, TalkChannel.AssociationNotice];

    readonly List<ChatMessage.MsgChatContent> m_GameChatList = [];
    UIScrollControl m_UIScrollControl = null!;
    bool isDraging;
    double clickTimer;

    protected override void Created()
    {
        base.Created();
        m_UIScrollControl = SceneObject.Find<UIScrollControl>(Room)!;
        m_UIScrollControl.startOrientation = ScrollOrientation.DownToTop;
        var m_PointClick = SceneObject.Find<UIScrollPointClick>(Room)!;
        m_PointClick.OnPointerDownHandle += _ => clickTimer = Scene.Current.Time.RealNow;
        m_PointClick.OnBeginDragHandle += _ => isDraging = true;
        m_PointClick.OnEndDragHandle += _ => isDraging = false;
        m_PointClick.OnPointerUpHandle += _ => OnRelease();
        ChatManager.Listen(this, OnChatEvent);
        FriendManager.Listen(this, OnFriendEvent);
    }

    protected override void Started() => Fill();

    /// <summary>
    /// A line with goods passes without words, as ShowRow makes them from the goods' name. Any
    /// other line needs readable words, because ShowRow uses the result of ChatWords.Of without a
    /// null check.
    /// </summary>
    static bool IsShown(ChatMessage.MsgChatContent line) =>
        channels.Contains(line.ChannelType) && FriendManager.GetFriendType(line.FromPlayerId) != RelationType.Blacklisted
        && (line.GoodsType != 0 || ChatWords.Of(line) != null);

    void Fill()
    {
        m_GameChatList.Clear();
        m_GameChatList.AddRange(ChatManager.GetChatHistory().Where(IsShown));
        Refresh(isInit: true);
    }

    void Refresh(bool isInit) => m_UIScrollControl.Open(m_GameChatList.Count, ShowRow, isInit);

    void ShowRow(int index, SceneObject row)
    {
        var line = m_GameChatList[index];
        var isNotice = line.ChannelType == TalkChannel.AssociationNotice;
        var words = line.GoodsType != 0
            ? new($"【{DataManager.Instance.GoodsTable.GetValueOrDefault(line.TemplateId)?.name ?? Tool.GetFont("禮包")}】")
            : ChatWords.Of(line)!;
        var nameColor = ChatRow.IsOwn(line) ? Own : FriendManager.IsOld(line.FromPlayerId) ? Known : Others;
        var label = row.Find<Text>("Text")!;
        var name = isNotice ? Tool.GetFont("系統")
            : line.ChannelType == TalkChannel.Private ? $"私聊·{line.FromPlayerName}"
            : line.FromPlayerName;
        // A notice has the system's name in front, so its sender's name goes along as the last
        // argument.
        ChatTicker.Show(label, name, words, nameColor, line.GoodsType == PacketType.Golden ? Packet : Words,
            isNotice ? line.FromPlayerName : "");
        SetActive(row, "Emoji", words.Emoji != null);
        if (words.Emoji == null)
            return;
        SetImage(row, "Emoji", words.Emoji);
        var picture = row.Find<RectTransform>("Emoji")!;
        // Puts the picture right behind the text and keeps its height: a label at X 10 with a
        // preferred width of 120 gives 130.
        picture.AnchoredPosition = picture.AnchoredPosition with { X = label.RectTransform.AnchoredPosition.X + label.PreferredWidth };
    }

    void OnChatEvent(DataEvent change, object? news)
    {
        if (change == DataEvent.OnGetHistoryChat)
            Fill();
        if (change != DataEvent.OnChat || news is not ChatMessage.MsgChatContent line || !IsShown(line))
            return;
        m_GameChatList.Add(line);
        // Only a reader who isn't dragging gets the list opened afresh.
        Refresh(isInit: !isDraging);
    }

    void OnFriendEvent(DataEvent change, object? news)
    {
        // The blacklist decides which lines pass IsShown, so the list is rebuilt. A cancelled
        // friendship only needs the rows drawn again, with name colours worked out anew.
        if (change == DataEvent.OnFriendToBlackBook)
            Fill();
        else if (change == DataEvent.OnFriendCancel)
            Refresh(isInit: false);
    }

    void OnRelease()
    {
        // Pressed at 10.0 and released at 10.4 is a tap; released at 11.0 it isn't. A quick drag
        // is told apart only while isDraging is still set, so the release must be reported before
        // the drag's end.
        if (isDraging || Scene.Current.Time.RealNow - clickTimer >= LongestTap)
            return;
        Globle.AudioManager.PlaySound("Menu");
        ViewChat.Open(LocalPlayerData.Get(ViewChat.PageKey) as string ?? ViewChat.World);
    }
}
