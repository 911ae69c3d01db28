/*
 * Runs the chat window with its tabs, one page for each kind of talk. Open either switches the
 * tabs of an open window or creates one and leaves the wanted page in mTargetPage for Started to
 * read. The chosen tab is the state on which the rest depends: Page, Lines and Patterns are worked
 * out from it at each use. ShowPage and FillPage rebuild a page from what ChatManager holds, while
 * OnChatEvent adds lines as they come. Private talks are handed to PrivateTalk, and the other
 * pages get their rows in OnChat.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The talk in the lobby and at the card table: to all, at the table, with one other, in the association.</summary>
public sealed class ViewChat : PopWindowBase
{
    /// <summary>
    /// These names are also the names of the tabs and of the objects under Panel/Page, from which
    /// paths are built, so a change here must be matched in the template.
    /// </summary>
    public const string Room = "Room", World = "World", Group = "Group", Private = "Private", Assoc = "Assoc";

    /// <summary>Values of the session: whether the window is open, and on which page it was last.</summary>
    public const string IsOpenKey = "ChatSystem_OnNetConnect", PageKey = "ChatSystem_MainPage";

    const string FastText = "FastText";

    /// <summary>Seconds from one look who has come in or gone to the next, while a private talk is open.</summary>
    const float LookAround = 5;

    /// <summary>At the table the window leaves hand, buttons and clock in use.</summary>
    static readonly System.Numerics.Vector2 sizeAtTable = new(420, 388), placeAtTable = new(8, -16);

    /// <summary>
    /// Read in both directions: a new line finds its page by channel, while LinesOf and Send find
    /// channels by page. A channel without an entry shows on no page.
    /// </summary>
    static readonly Dictionary<int, string> mChatToPage = new()
    {
        [TalkChannel.Table] = Room, [TalkChannel.World] = World, [TalkChannel.Group] = Group, [TalkChannel.Private] = Private,
        [TalkChannel.Association] = Assoc, [TalkChannel.AssociationNotice] = Assoc,
    };

    PrivateTalk privateTalk = null!;
    /// <summary>
    /// The line whose head was pressed last, for the buttons of the head menu. Null once a page has
    /// been shown afresh.
    /// </summary>
    ChatMessage.MsgChatContent? mSelectPublicChat;
    SceneObject mHeadButton = null!, mExpresionPanel = null!;

    /// <summary>The page that the opener asks for; read once.</summary>
    public string mTargetPage { get; set; } = "";

    public string mSelectPage => Tabs.Chosen;

    public override bool NeedEffectBG => false;

    protected override bool ClearCloseMask => true;

    static bool IsAtTable => SceneManage.Instance.nextScene == SceneManage.Fight;

    Tabs Tabs => SceneObject.Find<Tabs>("Panel/PageButtons/Grid")!;

    SceneObject Page => SceneObject.Find($"Panel/Page/{mSelectPage}")!;

    ScrollRect Lines => Page.Find<ScrollRect>("Window/Scroll View")!;

    /// <summary>Opens the window on a page, or leads the open one there.</summary>
    public static void Open(string page)
    {
        // A new window gets its page only after CreateMenu has returned, so this relies on Started
        // running later than that. If no window is created, the page is dropped.
        if (ScreenManager.Instance.FindMenu<ViewChat>() is { } open)
            open.Tabs.Choose(page);
        else
            ScreenManager.Instance.CreateMenu<ViewChat>(UIPath.UI_ChatSystem)?.mTargetPage = page;
    }

    /// <summary>Opens the talk with one other, who may be new to it.</summary>
    public static void OnClickPlayerToPrivateByFriendView(
        string friendId, string friendName, int friendRoleId, bool isOnline, string head, int headBox)
    {
        PrivateTalk.Choose(friendId, () => new()
        {
            PlayerName = friendName,
            RoleId = friendRoleId,
            IsOnline = isOnline,
            PlayerIcon = head,
            UseHeadBoxId = headBox,
        });
        // Choose calls the description above only for somebody new. A known contact keeps its old
        // data, so its online state is brought up to date here.
        ChatManager.GetPrivateChatFriend()[friendId].IsOnline = isOnline;
        // The private page is already chosen here, so it is filled directly to take up the new
        // choice. In every other case Open leads to the page.
        if (ScreenManager.Instance.FindMenu<ViewChat>() is { mSelectPage: Private } open)
            open.FillPage();
        else
            Open(Private);
    }

    public static void GetSimpleChatDataReq_4122() => NetControl.Request(new ChatMessage.GetSimpleChatDataReq_4122());

    public static void GetPrivateChatContentsReq_4150(string friendId, int page, int pageSize) =>
        NetControl.Request(new ChatMessage.GetPrivateChatContentsReq_4150 { FriendId = friendId, Page = page, PageSize = pageSize });

    protected override void Started()
    {
        base.Started();
        LocalPlayerData.Set(IsOpenKey, "Show");
        if (IsAtTable)
            MakeSmall();
        // ShowPage and OnChatEvent use these three fields, so they are set before Listen and
        // Tabs.Open are given those methods.
        mHeadButton = SceneObject.Find("Panel/HeadButton")!;
        mExpresionPanel = SceneObject.Find("Panel/ExpresionPanel")!;
        privateTalk = new(SceneObject.Find($"Panel/Page/{Private}")!, isNarrow: IsAtTable);

        ShowTab(FastText, false);
        ShowTab(Group, false);
        ShowTab(Room, IsAtTable);
        ShowPrivateTab();
        // The pattern also fails for a missing player or a missing association, and the tab is
        // then hidden as it is for the id 0.
        ShowTab(Assoc, LocalPlayerData.player?.MsgAssociation is { AssociationId: not 0 });

        GetSimpleChatDataReq_4122();
        Every(LookAround, () =>
        {
            if (mSelectPage == Private)
                GetSimpleChatDataReq_4122();
        });
        // Page is looked up when an emoji is chosen, not now, so the emoji goes to the input of
        // the page that is open then.
        EmojiPanel.Fill(mExpresionPanel, emoji => ChatSpeech.SendEmoji(Page.Find<InputField>("Input")!, emoji, Send));
        RegistButtons();
        ChatManager.Listen(this, OnChatEvent);

        // Pages whose tabs were hidden above can't be a target: Group, or Room away from the
        // table, becomes World. Without a target the tabs keep their own choice.
        if (mTargetPage != "")
            Tabs.Choose(mTargetPage is Group || mTargetPage == Room && !IsAtTable ? World : mTargetPage);
        Tabs.Open(ShowPage);
        // What opens the talk looks like a field: whoever has pressed it goes on typing.
        Page.Find<InputField>("Input")!.Focus();
    }

    protected override void Destroyed()
    {
        LocalPlayerData.Set(IsOpenKey, null);
        base.Destroyed();
    }

    void MakeSmall()
    {
        var panel = (RectTransform)SceneObject.Find("Panel")!.Transform;
        (panel.SizeDelta, panel.AnchoredPosition) = (sizeAtTable, placeAtTable);
        EnableCloseMaskRayCast = false;
    }

    void RegistButtons()
    {
        // Each page has its own input and send button. All are registered once, including those of
        // pages whose tabs are hidden now, since a tab such as Private may appear later.
        foreach (var page in new[] { Room, World, Group, Private, Assoc })
        {
            RegistButtonAction($"Panel/Page/{page}/Send", Send);
            var field = SceneObject.Find<InputField>($"Panel/Page/{page}/Input")!;
            ChatSpeech.SendOnEnter(field, Send);
            field.OnLeave.Add(words =>
            {
                if (words == "")
                    HitSceenEffect.GoBack();
            });
            if (SceneObject.Find($"Panel/Page/{page}/ExpresionBtn") != null)
                RegistSwitchAction($"Panel/Page/{page}/ExpresionBtn", () => mExpresionPanel.IsActive = !mExpresionPanel.IsActive);
        }

        RegistButtonSound("CloseButton", "Close");
        RegistButtonAction("Panel/CloseButton", Close);

        // Nothing is left to do here, because OnHeadMenu hides the menu before it runs the action.
        OnHeadMenu("BG", _ => { });
        OnHeadMenu("Btn/Detail", line =>
        {
            PlayerKit.ShowPersionMessage(line.FromPlayerId);
            Close();
        });
        OnHeadMenu("Btn/Add", line => FriendManager.Follow(line.FromPlayerId));
        OnHeadMenu("Btn/Cancel", line => FriendManager.Part(line.FromPlayerId));
        OnHeadMenu("Btn/Private", line =>
        {
            // The choice comes first, since filling the private page reads it. The tab may still
            // be hidden if this is the first contact, so it is shown before it is chosen.
            PrivateTalk.Choose(line);
            ShowTab(Private, true);
            Tabs.Choose(Private);
        });
        OnHeadMenu("Btn/Report", line => ViewReport.Open(line.FromPlayerName, line.FromPlayerId));
    }

    /// <summary>
    /// Hides the menu in any case, then runs the action with the line that OpenMenu stored. If a
    /// page has been shown since, no line is stored and the action is left out.
    /// </summary>
    void OnHeadMenu(string button, Action<ChatMessage.MsgChatContent> action) => RegistButtonAction($"Panel/HeadButton/{button}", () =>
    {
        mHeadButton.IsActive = false;
        if (mSelectPublicChat is { } line)
            action(line);
    });

    void ShowTab(string page, bool isShown) => SetActive(Tabs.SceneObject, page, isShown);

    /// <summary>Without anybody to talk with, there is no such page.</summary>
    void ShowPrivateTab() => ShowTab(Private, ChatManager.GetPrivateChatFriend().Keys.Any(id => !IsShutOut(id)));

    static bool IsShutOut(string playerId) => FriendManager.GetFriendType(playerId) == RelationType.Blacklisted;

    // ---- Pages

    void ShowPage(string pageName)
    {
        // The menu and the emoji panel were opened for what the page showed before, so both close
        // and the stored line is dropped.
        mHeadButton.IsActive = mExpresionPanel.IsActive = false;
        mSelectPublicChat = null;
        FillPage();
        // A page opened at the table isn't remembered, so the corner of the lobby leads back to
        // the page last seen away from it.
        if (!IsAtTable)
            LocalPlayerData.Set(PageKey, pageName);
    }

    void FillPage()
    {
        Page.SetOpen("Send", !ChatSpeech.IsLevelTooLow);
        if (mSelectPage == Private)
        {
            privateTalk.Fill();
            return;
        }
        DestroyChild(Lines.Content!.SceneObject, Patterns);
        // Shown at first, and hidden by OnChat with the first row it adds. It therefore stays only
        // if no line is left to show.
        Rows.ShowEmpty(Lines.SceneObject, true);
        // There is room for the last ones alone, and a row for each line that was ever said would take seconds.
        var last = LinesOf(mSelectPage).Reverse()
            .Where(line => !IsShutOut(line.FromPlayerId) && IsReadable(line)).Take(ChatRow.MostRows).Reverse();
        // Lines are filtered before they are counted, so hidden ones take up no room. If MostRows
        // were 3 and the fifth of six lines came from somebody blacklisted, rows would be made for
        // 3, 4 and 6, in that order.
        foreach (var line in last)
            OnChat(line, isInit: true);
        ShowLast();
    }

    /// <summary>The first children of a list are the patterns of its rows; where packets can come, those have two more.</summary>
    int Patterns => mSelectPage is World or Assoc ? 4 : 2;

    /// <summary>
    /// The association page merges two channels, so its lines are sorted by time: talk at 10 and 30
    /// with a notice at 20 gives 10, 20, 30. On other pages all keys are 0, and as OrderBy is
    /// stable, the lines keep the order in which ChatManager gives them.
    /// </summary>
    static IEnumerable<ChatMessage.MsgChatContent> LinesOf(string page) => mChatToPage
        .Where(channel => channel.Value == page)
        .SelectMany(channel => ChatManager.GetChatWithType(channel.Key))
        .OrderBy(line => page == Assoc ? line.FromTime : 0);

    /// <summary>Emoji of the table show at the seats.</summary>
    static bool IsReadable(ChatMessage.MsgChatContent line) =>
        line.GoodsType != 0 || ChatWords.Of(line) is { } words && (words.Emoji == null || line.ChannelType != TalkChannel.Table);

    void ShowLast() => Lines.NormalizedPosition = System.Numerics.Vector2.Zero;

    // ---- Lines

    void OnChatEvent(DataEvent change, object? news)
    {
        switch (change)
        {
            case DataEvent.OnGetHistoryChat:
                Helper.Info($"OnGetHistoryChat mSelectPage={mSelectPage}");
                // Must come before ShowPage. Filling the private page asks the server for an empty
                // talk only if its id isn't among those already asked for, and this clears them.
                privateTalk.OnHistory();
                ShowPage(mSelectPage);
                break;
            case DataEvent.OnGetHistoryPrivateChatFriend:
                ShowPrivateTab();
                // While another page is open the list of people can wait, because Fill builds it
                // anew when the private page is shown.
                if (mSelectPage == Private)
                    privateTalk.OnContacts();
                break;
            case DataEvent.OnGetHistoryPrivateChatByFriendID when mSelectPage == Private:
                privateTalk.OnConversation($"{news}");
                break;
            case DataEvent.OnChat when news is ChatMessage.MsgChatContent line && !IsShutOut(line.FromPlayerId):
                OnNewLine(line);
                break;
        }
    }

    void OnNewLine(ChatMessage.MsgChatContent line)
    {
        if (line.ChannelType == TalkChannel.Private)
        {
            // The line may come from the first contact, for whom the tab was still hidden.
            // PrivateTalk gets the line even when its page isn't open, since it also keeps
            // contacts, online states and unread marks up to date.
            ShowTab(Private, true);
            privateTalk.Add(line, isShown: mSelectPage == Private);
            return;
        }
        // OnChat makes the same check, but without this one ShowLast would move the open page to
        // its end for a line that belongs elsewhere. Such a line needs no row now, as FillPage
        // reads it from ChatManager later.
        if (mChatToPage.GetValueOrDefault(line.ChannelType) != mSelectPage)
            return;
        OnChat(line, isInit: false);
        ShowLast();
    }

    /// <summary>Adds a line to the page, if it belongs there and can be read.</summary>
    public void OnChat(ChatMessage.MsgChatContent line, bool isInit)
    {
        if (mChatToPage.GetValueOrDefault(line.ChannelType) != mSelectPage || !IsReadable(line))
            return;
        var list = Lines.Content!;
        Rows.ShowEmpty(Lines.SceneObject, false);
        // Patterns tells MakeRoom how many of the first children aren't rows. They have to
        // survive, because the rows below are made from them.
        ChatRow.MakeRoom(list, Patterns);
        var isOwn = ChatRow.IsOwn(line);
        // Goods are tested first, because such a line may have no words. For the last branch
        // IsReadable has already made sure that there are some.
        if (line.GoodsType != 0)
            ChatPacketRow.Add(list, list.Find(isOwn ? "MyGiftBag" : "OtherGiftBag")!.SceneObject, line, mSelectPage == Assoc, OpenMenu);
        else if (ChatWords.IsNotice(line))
            ChatRow.AddNotice(list, list.Find("OtherItem")!.SceneObject, line);
        else
            ChatRow.Add(list, list.Find(isOwn ? "MyItem" : "OtherItem")!.SceneObject, line, ChatWords.Of(line)!, OpenMenu);

        // Each row's head keeps its own line through this closure, so the menu acts on the line
        // that was pressed, however many have come since.
        void OpenMenu(SceneObject head)
        {
            mSelectPublicChat = line;
            Globle.AudioManager.PlaySound("Menu");
            // At most one of the two buttons shows: a stranger can be added and a followed player
            // cancelled. Any other relation, such as a blacklisted player, shows neither.
            SetActive(mHeadButton, "Btn/Add", FriendManager.GetFriendType(line.FromPlayerId) == RelationType.Stranger);
            SetActive(mHeadButton, "Btn/Cancel", FriendManager.GetFriendType(line.FromPlayerId) == RelationType.Followed);
            HeadMenu.Open(mHeadButton, mHeadButton.Find<RectTransform>("Btn")!, head, (RectTransform)Page.Find("Window")!.Transform);
        }
    }

    void Send()
    {
        // The association page has two channels, and First takes the one that the dictionary
        // yields first, so the order of the entries in mChatToPage matters.
        var channel = mChatToPage.First(channel => channel.Value == mSelectPage).Key;
        ChatSpeech.Send(Page.Find<InputField>("Input")!, channel,
            mSelectPage == Private ? privateTalk.ChosenId : "", Page.Find<Button>("Send"));
    }
}
