/*
 * Runs the tabbed chat: it builds the tabs, makes a page when its tab is first opened, and shares
 * one input field among them. LableClick switches the page, the field's width and the unsent
 * words. Sending asks the current page for its Target, while news from ChatManager passes through
 * OnChatEvent to the pages made so far. The pages in turn call NewChat, AddTimePoint and
 * AddSysInfo, which clone the rows from this window's templates.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The talk with a page for each tab, which keeps what was written in it. Pages are made when somebody first looks.</summary>
public sealed class ViewChatWindow : PopWindowBase
{
    const float FieldHeight = 57, RoomForEmoji = 60, GapToEmoji = 10;

    /// <summary>One of each kind, to ask what the kind is like.</summary>
    static readonly ChatPage[] kinds = [new PublicChat(), new FriendShip()];

    readonly List<ChatTypeInfo> m_ChatShowPage = [];
    /// <summary>
    /// Holds just the pages whose tabs have been opened; LableClick adds the missing one.
    /// </summary>
    readonly Dictionary<ChatType, ChatPage> m_ChatPageList = [];
    /// <summary>
    /// Unsent words by tab, written at each change of the field and put back by LableClick.
    /// </summary>
    readonly Dictionary<ChatType, string> m_ChatInputRecord = [];
    InputField m_InputField = null!;
    ChatMenu m_ChatMenu = null!;

    /// <summary>With whom the player talked last in this window.</summary>
    public static string LastChatPlayerId
    {
        get => Preferences.Player.GetText(HistoryKey, "");
        set => Preferences.Player.Set(HistoryKey, value);
    }

    public ChatType CurrentChatType { get; private set; } = ChatType.WORLD;

    public string InputContext
    {
        get => m_InputField.Content;
        set => m_InputField.Content = value;
    }

    public override bool NeedEffectBG => false;

    protected override bool ClearCloseMask => true;

    /// <summary>
    /// The player's id is part of the key, so that players who share a device don't share the last
    /// partner.
    /// </summary>
    static string HistoryKey => $"{LocalPlayerData.id}_chat_history";

    SceneObject Templates => SceneObject.Find("Templates")!;

    public static void ChatWith(string playerId)
    {
        // Stored before the window is created, as CreateMenu is given no player.
        LastChatPlayerId = playerId;
        ScreenManager.Instance.CreateMenu("UIChatWindow");
    }

    /// <summary>Adds a line to the list of a page.</summary>
    /// <param name="showHeadInfo">Whether it shows the head; a line that goes on where the last one ended has none.</param>
    public SceneObject NewChat(ChatMessage.MsgChatContent chatMsg, Transform parent, bool showHeadInfo)
    {
        var side = ChatRow.IsOwn(chatMsg) ? "MyMsg" : "OtherMsg";
        // Goods have a row of their own, to which showHeadInfo does not apply.
        if (chatMsg.GoodsType != 0)
            return ChatPacketRow.Add(parent, Templates.Find($"Model_2/{side}")!, chatMsg, isForAssociation: false, onHead: null);
        // An ordinary line must have words here; both pages check ChatWords.Of before they call.
        var row = ChatRow.Add(parent, Templates.Find($"Model_1/{side}")!, chatMsg, ChatWords.Of(chatMsg)!);
        SetActive(row, "Head", showHeadInfo);
        return row;
    }

    /// <summary>Marks when the next lines were said: today by the hour, else by the day, too.</summary>
    public SceneObject AddTimePoint(long time, Transform parent)
    {
        var moment = Tool.GetDate(time);
        // Measured against the server's date and not the device's. A line from 23:50 that is shown
        // at 00:10 already carries its day.
        var isToday = moment.Date == ServerTimeManager.GetServerTime().Date;
        return AddSysInfo(moment.ToString(isToday ? "HH:mm:ss" : "yyyy.MM.dd HH:mm"), parent);
    }

    public SceneObject AddSysInfo(string msg, Transform parent)
    {
        var item = Templates.Find("Model_3")!.Clone(parent);
        item.IsActive = true;
        SetText(item, "", msg);
        return item;
    }

    protected override void Created()
    {
        base.Created();
        m_InputField = SceneObject.Find<InputField>("Panel/InputField")!;
        // Writes to whichever tab is current, so CurrentChatType must be switched before the field
        // gets another tab's words.
        m_InputField.OnValueChanged.Add(words => m_ChatInputRecord[CurrentChatType] = words);
        ChatSpeech.SendOnEnter(m_InputField, OnClickSendChatMsgButton);
        m_ChatMenu = new(SceneObject.Find("Menus")!);
        ChatManager.Listen(this, OnChatEvent);
        RegistButtonAction("Panel/SendBtn", OnClickSendChatMsgButton);
        RegistButtonAction("Panel/EmoBtn", OpenEmoji);
        EmojiPanel.Fill(SceneObject.Find("Menus/Emoji")!, emoji =>
        {
            m_ChatMenu.CloseMenu();
            ChatSpeech.SendEmoji(m_InputField, emoji, OnClickSendChatMsgButton);
        });
        // Comes last, because LableClick works with the input field that is found above.
        AddTabs();
    }

    void AddTabs()
    {
        m_ChatShowPage.Add(new("世界", [TalkChannel.World], ChatType.WORLD, ChatChannel.PublicChatChannel));
        m_ChatShowPage.Add(new("好友", [], ChatType.FRIEND, ChatChannel.FriendShipChannel));
        // Without a player or an association there is no third tab. This is decided once, when the
        // window is created.
        if (LocalPlayerData.player?.MsgAssociation is { AssociationId: not 0 })
        {
            m_ChatShowPage.Add(new(
                "公會", [TalkChannel.Everybody, TalkChannel.Association, TalkChannel.AssociationNotice],
                ChatType.ASSOC, ChatChannel.PublicChatChannel));
        }
        var lables = SceneObject.Find<Tabs>("Panel/Lables")!;
        Rows.Fill(lables.SceneObject, m_ChatShowPage, (tab, lable) =>
        {
            // The name is what the tab reports when it is clicked, and Enum.Parse below turns it
            // back into a ChatType.
            lable.Name = $"{tab.lableType}";
            SetText(lable, "Text", tab.desc);
            SetText(lable, "Select/Text", tab.desc);
        });
        lables.Open(tab => LableClick(Enum.Parse<ChatType>(tab)));
    }

    void LableClick(ChatType type)
    {
        CurrentChatType = type;
        // A page that was made stays and is merely hidden, so its list and choices are still there
        // when the tab is opened again.
        var shown = m_ChatPageList.GetValueOrDefault(type) ?? MakePage(m_ChatShowPage.Find(tab => tab.lableType == type)!);
        foreach (var page in m_ChatPageList.Values)
            page.SceneObject.IsActive = page == shown;
        m_InputField.RectTransform.SizeDelta = new(shown.chatInputLenght, FieldHeight);
        // Reads the field's size, so it has to follow the new width.
        MoveEmojiToField();
        m_InputField.SetSilently(m_ChatInputRecord.GetValueOrDefault(type, ""));
    }

    /// <summary>The button for emoji stands beside the field, wherever it begins.</summary>
    void MoveEmojiToField()
    {
        // The field's left edge, reckoned from the panel's right side. In a panel 1000 wide with
        // the field at -100, a width of 800 begins at 100 and puts the button at 40; a width of
        // 480 begins at 420 and puts it at 360.
        var begin = SceneObject.Find<RectTransform>("Panel")!.Size.X
            + m_InputField.RectTransform.AnchoredPosition.X - m_InputField.RectTransform.Size.X;
        var button = SceneObject.Find<RectTransform>("Panel/EmoBtn")!;
        button.AnchoredPosition = button.AnchoredPosition with { X = begin - RoomForEmoji };
    }

    void OpenEmoji()
    {
        var button = SceneObject.Find<RectTransform>("Panel/EmoBtn")!;
        // The button's upper left corner, raised by the gap and turned into world coordinates. It
        // is applied after SetChatWindowInfo, which moves the menu to the middle.
        var place = button.ToWorld(new(button.Rect.X, button.Rect.Top + GapToEmoji, 0));
        m_ChatMenu.SetChatWindowInfo("Emoji").UpdateMenuPosition(place, isWorldPosition: true);
    }

    ChatPage MakePage(ChatTypeInfo tab)
    {
        // The instance in kinds lends its channel, template name and type; the page that is shown
        // is a new component. TrackIds and ChatWindow are set after AddComponent, so a page's
        // Created must not count on them.
        var kind = Array.Find(kinds, kind => kind.Channel == tab.channel)!;
        var made = AssetManage.Instance.LoadSceneObject(kind.PageName, SceneObject.Find("Panel/Pages")!.Transform)!;
        made.Name = $"{tab.lableType}";
        var page = (ChatPage)made.AddComponent(kind.GetType());
        (page.TrackIds, page.ChatWindow) = (tab.traceIds, this);
        return m_ChatPageList[tab.lableType] = page;
    }

    void OnClickSendChatMsgButton()
    {
        // A page without a Target sends nothing, and the words stay in the field.
        if (m_ChatPageList[CurrentChatType].Target is var (channel, playerId))
            ChatSpeech.Send(m_InputField, channel, playerId, SceneObject.Find<Button>("Panel/SendBtn"));
    }

    void OnChatEvent(DataEvent change, object? news)
    {
        if (change == DataEvent.OnGetHistoryChat)
        {
            foreach (var page in m_ChatPageList.Values)
                page.ShowHistory();
        }
        // Lines of blacklisted people stop here, before any page sees them. This also ends the
        // handling of OnGetHistoryChat.
        if (change != DataEvent.OnChat || news is not ChatMessage.MsgChatContent line
            || FriendManager.GetFriendType(line.FromPlayerId) == RelationType.Blacklisted)
        {
            return;
        }
        // Hidden pages get the line too and so stay up to date. A PublicChat made later reads the
        // history when it starts.
        foreach (var page in m_ChatPageList.Values)
            page.AddChat(line);
    }

    /// <param name="traceIds">The channels that the page shows.</param>
    sealed record ChatTypeInfo(string desc, int[] traceIds, ChatType lableType, ChatChannel channel);
}
