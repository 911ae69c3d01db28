/*
 * Shows the chat of the association on the front page and sends what the player writes. Open runs
 * each time the front is shown, but fills the list just once for a member; from then on
 * OnChatEventHandle adds single lines or fills anew when the history arrives. Both ways end in
 * Add, which picks the kind of row and keeps the list within its bound. For guests isOpen stays
 * false, so chat events pass by.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The room in which members talk; for guests the door is open, but nobody hears them.</summary>
sealed class AssociationRoom
{
    /// <summary>
    /// The list's first four children are the patterns that Add looks up by name, so messages begin
    /// at index 4. A pattern added to the scene has to be counted here, or it is treated as a
    /// message.
    /// </summary>
    const int Patterns = 4, MostRows = 151;

    readonly ViewAssociationDetail window;
    readonly SceneObject room;
    /// <summary>
    /// Turns true with the first Fill and stays so. Before that, events are ignored, because Fill
    /// will read the same lines from ChatManager.
    /// </summary>
    bool isOpen;

    public AssociationRoom(ViewAssociationDetail window)
    {
        (this.window, room) = (window, window.Page("AssocInfo").Find("ChatRoom")!);
        var field = room.Find<InputField>("Own/InputField")!;
        var button = room.Find<Button>("Own/Send");
        room.SetButtonAction("Own/Send", Send);
        ChatSpeech.SendOnEnter(field, Send);

        // Shared by the button and the enter key; an empty field makes the sound but sends
        // nothing.
        void Send()
        {
            Globle.AudioManager.PlaySound("Menu");
            if (field.Content != "")
                ChatSpeech.Send(field, TalkChannel.Association, "", button);
        }
    }

    ScrollRect Lines => room.Find<ScrollRect>("Own/Lines")!;

    /// <summary>Shows what has been said; later lines come by themselves.</summary>
    public void Open()
    {
        room.SetActive("Own", window.IsOwn);
        room.SetActive("Empty", !window.IsOwn);
        // The window calls this on each refresh of the front, so without isOpen all rows would be
        // built again every time.
        if (window.IsOwn && !isOpen)
            Fill();
    }

    public void OnChatEventHandle(DataEvent change, object? news)
    {
        if (!isOpen)
            return;
        if (change == DataEvent.OnGetHistoryChat)
        {
            Fill();
        }
        else if (change == DataEvent.OnChat && news is ChatMessage.MsgChatContent
        {
            ChannelType: TalkChannel.Everybody or TalkChannel.Association or TalkChannel.AssociationNotice,
        } line)
        {
            Add(line);
        }
    }

    void Fill()
    {
        isOpen = true;
        IL_MonoBase.DestroyChild(Lines.Content!.SceneObject, Patterns);
        // Marked empty first; Add takes the mark away with the first line it lets through. Lines
        // from blacklisted players alone therefore leave it standing.
        Rows.ShowEmpty(Lines.SceneObject, true);
        // The two channels are kept apart by ChatManager and have to be merged by time.
        var lines = ChatManager.GetChatWithType(TalkChannel.Association)
            .Concat(ChatManager.GetChatWithType(TalkChannel.AssociationNotice))
            .OrderBy(line => line.FromTime);
        foreach (var line in lines)
            Add(line);
    }

    void Add(ChatMessage.MsgChatContent line)
    {
        if (FriendManager.GetFriendType(line.FromPlayerId) == RelationType.Blacklisted)
            return;
        var list = Lines.Content!;
        Rows.ShowEmpty(Lines.SceneObject, false);
        // At 155 children, 4 patterns and 151 rows, the oldest row goes before another comes. It
        // must go at once: Fill calls this in a loop, and the next call counts the children again.
        if (list.ChildCount >= Patterns + MostRows)
            list.GetChild(Patterns).SceneObject.DestroyNow();
        var isOwn = ChatRow.IsOwn(line);
        if (line.GoodsType != 0)
        {
            ChatPacketRow.Add(list, Pattern(isOwn ? "MyGiftBag" : "OtherGiftBag"), line,
                isForAssociation: true, ShowPerson, taken: "該禮包已領", late: "禮包已超24小時");
        }
        else if (ChatWords.IsNotice(line))
        {
            ChatRow.AddNotice(list, Pattern("OtherChat"), line);
        }
        else if (ChatWords.Of(line) is { } words)
        {
            // A line that is neither gift nor notice and has no words gets no row.
            ChatRow.Add(list, Pattern(isOwn ? "MyChat" : "OtherChat"), line, words, ShowPerson);
        }
        // Scrolls to the bottom, where the newest line is, even if the player was reading further
        // up.
        Lines.NormalizedPosition = System.Numerics.Vector2.Zero;

        SceneObject Pattern(string name) => list.Find(name)!.SceneObject;

        void ShowPerson(SceneObject head)
        {
            Globle.AudioManager.PlaySound("Menu");
            PlayerKit.ShowPersionMessage(line.FromPlayerId);
        }
    }
}
