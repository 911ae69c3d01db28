using Game.Data;

namespace Game.Hall;

/// <summary>The page of the chat window for talks with one other: the people on the left, the words on the right.</summary>
public sealed class PrivateTalk
{
    const string LastKey = "ChatSystem_PrivatePlayerId";
    const int LongestPage = 100;
    const int LinePatterns = 2;
    const float NarrowList = 62;

    /// <summary>With whom the player wants to talk; kept while the game runs, so that every door leads to the same talk.</summary>
    static ChatMessage.MsgSimpleChatData? mPrivateInitChat;

    readonly SceneObject page;
    readonly ScrollRect people, lines;
    readonly HashSet<string> asked = [];

    /// <param name="isNarrow">Shows only the heads of the people.</param>
    public PrivateTalk(SceneObject page, bool isNarrow)
    {
        this.page = page;
        people = page.Find<ScrollRect>("Window/Players")!;
        lines = page.Find<ScrollRect>("Window/Scroll View")!;
        if (!isNarrow)
            return;
        people.RectTransform.ResizeWidth(NarrowList);
        page.SetActive("Window/Line", false);
        lines.RectTransform.Fill(left: NarrowList + 4, top: 32);
        page.Find<RectTransform>("Window/PlayerName")!.AnchoredPosition = new(NarrowList + 10, 0);
    }

    static IEnumerable<ChatMessage.MsgSimpleChatData> Contacts =>
        ChatManager.GetPrivateChatFriend().Values
            .Where(contact => FriendManager.GetFriendType(contact.PlayerId) != RelationType.Blacklisted);

    /// <summary>The id of the chosen one; empty while nobody is.</summary>
    public string ChosenId { get; private set; } = "";

    /// <summary>Takes somebody as the next to talk with; who is new to it becomes a contact.</summary>
    public static void Choose(string id, Func<ChatMessage.MsgSimpleChatData> describe)
    {
        if (!ChatManager.GetPrivateChatFriend().TryGetValue(id, out var contact))
        {
            contact = describe();
            (contact.ReqType, contact.PlayerId) = (ContactType.Person, id);
            ChatManager.AddPrivateChatFriend(contact);
        }
        mPrivateInitChat = contact;
    }

    /// <summary>Takes whoever has said a line. Only their last one tells whether they are in the house.</summary>
    public static void Choose(ChatMessage.MsgChatContent line) =>
        Choose(line.FromPlayerId, () =>
            Describe(ChatManager.GetChatHistory().LastOrDefault(last => last.FromPlayerId == line.FromPlayerId) ?? line));

    /// <summary>Shows the people, those in the house first, and the talk with the one who was chosen last.</summary>
    public void Fill()
    {
        ChosenId = "";
        page.SetPlainText("Window/PlayerName", "");
        IL_MonoBase.DestroyChild(lines.Content!.SceneObject, LinePatterns);
        var contacts = ShowPeople();
        var wanted = mPrivateInitChat?.PlayerId ?? LocalPlayerData.Get(LastKey) as string;
        if ((contacts.Find(contact => contact.PlayerId == wanted) ?? contacts.FirstOrDefault()) is { } first)
            Show(first);
    }

    List<ChatMessage.MsgSimpleChatData> ShowPeople()
    {
        IL_MonoBase.DestroyChild(people.Content!.SceneObject, 1);
        var contacts = Contacts.OrderByDescending(contact => contact.IsOnline).ToList();
        foreach (var contact in contacts)
            AddRow(contact);
        return contacts;
    }

    /// <summary>Somebody is new among the people. The talk that the player reads stays where it is.</summary>
    void Welcome()
    {
        ShowPeople();
        if (RowOf(ChosenId) == null)
            Fill();
    }

    /// <summary>The server has said who is in the house, and perhaps named people with whom this device hasn't talked yet.</summary>
    public void OnContacts()
    {
        var contacts = Contacts.ToList();
        // Others may have been shut out meanwhile.
        if (people.Content!.ChildCount - 1 != contacts.Count || contacts.Exists(contact => RowOf(contact.PlayerId) == null))
        {
            Welcome();
            return;
        }
        foreach (var contact in contacts)
            ShowState(RowOf(contact.PlayerId)!, contact);
    }

    /// <summary>A new history has taken the place of all words. It may hold none of the talks.</summary>
    public void OnHistory() => asked.Clear();

    /// <summary>A page of a talk has come.</summary>
    public void OnConversation(string friendId)
    {
        if (friendId == ChosenId)
            ShowLines();
    }

    public void Add(ChatMessage.MsgChatContent line, bool isShown)
    {
        var other = ChatRow.IsOwn(line) ? line.ToPlayerId : line.FromPlayerId;
        if (!ChatManager.GetPrivateChatFriend().TryGetValue(other, out var contact))
        {
            // An own line doesn't say what the other one is called.
            if (ChatRow.IsOwn(line))
            {
                ViewChat.GetSimpleChatDataReq_4122();
                return;
            }
            ChatManager.AddPrivateChatFriend(Describe(line));
            if (isShown)
                Welcome();
            return;
        }
        if (!ChatRow.IsOwn(line) && line.IsOnline != contact.IsOnline)
        {
            contact.IsOnline = line.IsOnline;
            if (RowOf(other) is { } row)
                ShowState(row, contact);
        }
        if (isShown && other == ChosenId)
        {
            Rows.ShowEmpty(lines.SceneObject, false);
            AddLine(line);
            ShowLast();
            UnreadTalks.Read(other);
        }
        else
        {
            RowOf(other)?.SetActive("Unread", !ChatRow.IsOwn(line));
        }
    }

    public static ChatMessage.MsgSimpleChatData Describe(ChatMessage.MsgChatContent line) => new()
    {
        ReqType = ContactType.Person, PlayerId = line.FromPlayerId, PlayerName = line.FromPlayerName, PlayerIcon = line.PlayerIcon,
        RoleId = line.UseRoleId, UseHeadBoxId = line.UseHeadBoxId, IsOnline = line.IsOnline,
    };

    SceneObject? RowOf(string playerId) => people.Content!.FindChild(playerId)?.SceneObject;

    void AddRow(ChatMessage.MsgSimpleChatData contact)
    {
        var list = people.Content!;
        var row = list.GetChild(0).SceneObject.Clone(list);
        (row.Name, row.IsActive) = (contact.PlayerId, true);
        foreach (var face in new[] { row, row.Find("Chosen")! })
            face.SetPlainText("Name", contact.PlayerName);
        ShowState(row, contact);
        row.SetActive("Chosen", contact.PlayerId == ChosenId);
        row.SetActive("Unread", UnreadTalks.Has(contact.PlayerId));
        PlayerKit.SetHead(row.Find("Head")!, contact.PlayerIcon, contact.RoleId, contact.UseHeadBoxId);
        foreach (var button in new[] { "", "Head" })
            row.OnPress(button, () => Show(contact));
    }

    static void ShowState(SceneObject row, ChatMessage.MsgSimpleChatData contact)
    {
        foreach (var face in new[] { row, row.Find("Chosen")! })
            PlayerRow.ShowState(face, contact.IsOnline);
    }

    void Show(ChatMessage.MsgSimpleChatData contact)
    {
        RowOf(ChosenId)?.SetActive("Chosen", false);
        mPrivateInitChat = contact;
        ChosenId = contact.PlayerId;
        RowOf(ChosenId)?.SetActive("Chosen", true);
        RowOf(ChosenId)?.SetActive("Unread", false);
        UnreadTalks.Read(ChosenId);
        LocalPlayerData.Set(LastKey, ChosenId);
        page.SetPlainText("Window/PlayerName", contact.PlayerName);
        ShowLines();
        if (ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, ChosenId).Count == 0 && asked.Add(ChosenId))
            ViewChat.GetPrivateChatContentsReq_4150(ChosenId, 1, LongestPage);
    }

    void ShowLines()
    {
        IL_MonoBase.DestroyChild(lines.Content!.SceneObject, LinePatterns);
        var talk = ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, ChosenId);
        // Whoever is new to the player may have written to them on another device: only the server's answer tells.
        Rows.ShowEmpty(lines.SceneObject, talk.Count == 0 && asked.Contains(ChosenId));
        // Rows are made for the last lines alone, as on the other pages.
        foreach (var line in talk.Where(line => ChatWords.Of(line) != null).TakeLast(ChatRow.MostRows))
            AddLine(line);
        ShowLast();
    }

    void AddLine(ChatMessage.MsgChatContent line)
    {
        if (ChatWords.Of(line) is not { } words)
            return;
        var list = lines.Content!;
        ChatRow.MakeRoom(list, LinePatterns);
        ChatRow.Add(list, list.Find(ChatRow.IsOwn(line) ? "MyItem" : "OtherItem")!.SceneObject, line, words);
    }

    void ShowLast() => lines.NormalizedPosition = System.Numerics.Vector2.Zero;
}
