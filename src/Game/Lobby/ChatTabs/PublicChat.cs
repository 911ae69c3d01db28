/*
 * Draws the lines of the tracked channels into one scrolling list. New lines wait in m_RecChatMsg
 * and are drawn one a frame; ShowHistory empties everything and draws the latest lines in one go
 * by the same path. Draw compares a line with lastChat to decide on a time mark and a head, and
 * Add2List records what it made in m_ChatItems so that the oldest can be taken away.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Shows some channels as one list: a mark where time has passed, and a head where somebody else begins.</summary>
public sealed class PublicChat : ChatPage
{
    /// <summary>
    /// Limits both the lines taken from the history and the spoken lines that stay in the list.
    /// </summary>
    const int Most = 51;
    const string TimeMark = "Model_3";
    static readonly TimeSpan pause = TimeSpan.FromMinutes(30);

    readonly Queue<SceneObject> m_ChatItems = [];
    readonly Queue<ChatMessage.MsgChatContent> m_RecChatMsg = [];
    ScrollRect list = null!;
    ChatMessage.MsgChatContent? lastChat;

    public override ChatChannel Channel => ChatChannel.PublicChatChannel;
    public override string PageName => "Page_1";
    public override long chatInputLenght => 800;
    /// <summary>
    /// The association's page also tracks channels that are just read, so words go to Association
    /// wherever World is not tracked.
    /// </summary>
    public override (int Channel, string PlayerId)? Target =>
        (TrackIds.Contains(TalkChannel.World) ? TalkChannel.World : TalkChannel.Association, "");

    Transform m_ChatRecordRoot => list.Content!;

    /// <summary>
    /// Takes lines of foreign channels too; they are sorted out when their turn comes.
    /// </summary>
    public override void AddChat(ChatMessage.MsgChatContent chatMsg) => m_RecChatMsg.Enqueue(chatMsg);

    protected override void Created()
    {
        base.Created();
        list = SceneObject.Find<ScrollRect>("ChatList")!;
    }

    public override void ShowHistory()
    {
        // The rows are destroyed here, so m_ChatItems must forget them as well, or Add2List would
        // later destroy them again. With lastChat gone, the first line drawn gets a time mark and
        // a head.
        DestroyChild(m_ChatRecordRoot.SceneObject, 0);
        m_ChatItems.Clear();
        m_RecChatMsg.Clear();
        lastChat = null;
        foreach (var line in ChatKit.GetChatHistoryMsg(this).TakeLast(Most))
        {
            AddChat(line);
            // The queue was emptied above, so this draws the line just added, without waiting for
            // a frame.
            OnCreateChatInfo();
        }
    }

    protected override void Started() => ShowHistory();

    protected override void EachFrame() => OnCreateChatInfo();

    /// <summary>Draws one line: many that come together don't hold up a frame.</summary>
    void OnCreateChatInfo()
    {
        if (!m_RecChatMsg.TryDequeue(out var line) || !TrackIds.Contains(line.ChannelType))
            return;
        // A line with goods may lack words, since NewChat gives it a row of its own kind. Others
        // without words are dropped here, before NewChat relies on them.
        if (line.ChannelType == TalkChannel.AssociationNotice)
            CheckSysTitle(line);
        else if (line.GoodsType != 0 || ChatWords.Of(line) != null)
            Draw(line);
        list.NormalizedPosition = System.Numerics.Vector2.Zero;
    }

    void Draw(ChatMessage.MsgChatContent line)
    {
        // FromTime counts milliseconds. If the same person speaks again after 5 minutes, there is
        // neither mark nor head; after 31 minutes there are both.
        var passed = lastChat == null ? TimeSpan.MaxValue : TimeSpan.FromMilliseconds(line.FromTime - lastChat.FromTime);
        if (passed >= pause)
            Add2List(ChatWindow.AddTimePoint(line.FromTime, m_ChatRecordRoot));
        Add2List(ChatWindow.NewChat(line, m_ChatRecordRoot, showHeadInfo: lastChat?.FromPlayerId != line.FromPlayerId || passed > pause));
        lastChat = line;
    }

    void CheckSysTitle(ChatMessage.MsgChatContent line)
    {
        if (ChatWords.NoticeOf(line, isWhole: true) is { } notice)
            ChatWindow.AddSysInfo($"[{Tool.GetFont("系统")}]{notice}", m_ChatRecordRoot);
    }

    /// <summary>Keeps the list short; time marks go with the lines below them.</summary>
    void Add2List(SceneObject item)
    {
        // At 51 lines, the oldest goes together with the marks above it. A new time mark thus
        // brings the count to 50, and the line that follows makes it 51 without a second removal.
        // The loop can't run dry, because lines were counted before it.
        if (m_ChatItems.Count(IsLine) >= Most)
        {
            SceneObject oldest;
            do
            {
                oldest = m_ChatItems.Dequeue();
                oldest.Destroy();
            }
            while (!IsLine(oldest));
        }
        m_ChatItems.Enqueue(item);

        // Marks are known by the name of their template, which AddSysInfo clones. Renaming the
        // clone would make them count as lines.
        static bool IsLine(SceneObject item) => !item.Name.StartsWith(TimeMark);
    }
}
