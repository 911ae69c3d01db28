/*
 * Builds one of four lists of people from the tab that is chosen below and draws the talk with the
 * person picked in it. Opening a tab or a friend event leads to OpenList, which refills players,
 * has the scroll control draw the rows through SetPlayerHeadMsg and ends in ShowTalk. A click on a
 * row stores the choice in m_SelectPlayer, from which Chosen and Target are read. Nothing is
 * appended to a talk: a new line that concerns the chosen person has it drawn again from
 * ChatManager.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The people whom the player knows, in four lists, and the talk with the one who is chosen.</summary>
public sealed class FriendShip : ChatPage
{
    /// <summary>The lists; the tabs below carry these names.</summary>
    public enum FriendType
    {
        Private,
        Friend,
        Concerned,
        Black,
    }

    const int PageSize = 50;

    /// <summary>
    /// One choice for each list, so that going back to a tab finds the same person. It outlives a
    /// refill of players, because it holds ids and not row numbers.
    /// </summary>
    readonly Dictionary<FriendType, string> m_SelectPlayer = [];
    /// <summary>
    /// SetPlayerHeadMsg looks rows up here by index, so a new list has to be handed to the scroll
    /// control's Open with its new count at once.
    /// </summary>
    List<PlayerInfo> players = [];
    UIScrollControl m_UIScrollControl = null!;
    ScrollRect talk = null!;

    public override ChatChannel Channel => ChatChannel.FriendShipChannel;
    public override string PageName => "Page_2";
    public override long chatInputLenght => 480;

    /// <summary>
    /// Null on the black list even when somebody is chosen there. ShowTalk asks this too, so that
    /// list shows no talk.
    /// </summary>
    public override (int Channel, string PlayerId)? Target =>
        m_CurrentType != FriendType.Black && Chosen != "" ? (TalkChannel.Private, Chosen) : null;

    Tabs Lists => SceneObject.Find<Tabs>("PlayerList/BottomMenu")!;

    /// <summary>
    /// Read from the tab itself, so there is no second state to keep in step. Enum.Parse throws if
    /// a tab's name is not one of FriendType.
    /// </summary>
    FriendType m_CurrentType => Enum.Parse<FriendType>(Lists.Chosen);

    string Chosen => m_SelectPlayer.GetValueOrDefault(m_CurrentType, "");

    public override void AddChat(ChatMessage.MsgChatContent chatMsg)
    {
        // The player's own words carry the chosen person in ToPlayerId and the answers in
        // FromPlayerId, so both are compared.
        if (chatMsg.ChannelType == TalkChannel.Private && Chosen != "" && (chatMsg.FromPlayerId == Chosen || chatMsg.ToPlayerId == Chosen))
            ShowTalk();
    }

    public override void ShowHistory() => ShowTalk();

    void OpenList(string type)
    {
        // The followed people are asked for while their entry is missing. The list opens at once
        // with what is there, and OnGetFS fills it later.
        if (type == nameof(FriendType.Concerned) && !FriendManager.myFS.ContainsKey(1))
            NetControl.Request(new FriendMessage.GetFollowedFriendsReq_4207 { PageNo = 1, PageCount = PageSize });
        OpenList();
    }

    protected override void Created()
    {
        base.Created();
        m_UIScrollControl = SceneObject.Find<UIScrollControl>("PlayerList")!;
        talk = SceneObject.Find<ScrollRect>("ChatList")!;
        Lists.Choose(nameof(FriendType.Friend));
        Lists.Open(OpenList);
        FriendManager.Listen(this, OnFriendEvent);
    }

    void OnFriendEvent(DataEvent change, object? news)
    {
        if (change is DataEvent.OnFriendGet or DataEvent.OnFriendAdd
            or DataEvent.OnFriendToBlackBook or DataEvent.OnFriendCancel or DataEvent.OnGetFS)
        {
            OpenList();
        }
    }

    void OpenList()
    {
        // GetFriends serves two tabs: Friend takes the entries of type Followed, Black takes those
        // of another type. For a Followed entry the comparison reads true == true under Friend and
        // true == false under Black.
        players = m_CurrentType switch
        {
            FriendType.Private => [.. ChatManager.GetPrivateChatFriend().Values
                .Where(contact => FriendManager.GetFriendType(contact.PlayerId) != RelationType.Blacklisted)
                .Select(contact => new PlayerInfo(
                    contact.PlayerId, contact.PlayerName, contact.PlayerIcon,
                    contact.RoleId, contact.UseHeadBoxId, contact.IsOnline))],
            FriendType.Concerned => [.. FriendManager.myFS.GetValueOrDefault(1, []).Select(PlayerInfo.Of)],
            var type => [.. FriendManager.GetFriends().Where(friend => friend.Type == RelationType.Followed == (type == FriendType.Friend))
                .Select(PlayerInfo.Of)],
        };
        m_UIScrollControl.Open(players.Count, SetPlayerHeadMsg);
        ShowTalk();
    }

    void SetPlayerHeadMsg(int index, SceneObject row)
    {
        var player = players[index];
        SetActive(row, "Selected", player.Id == Chosen);
        PlayerRow.Show(row, player.Id, player.Name, player.Ioc, player.Role, player.HeadBox);
        PlayerRow.ShowState(row, player.OnLine);
        RegistButtonAction(row, "", () =>
        {
            // Must be looked up before the choice is overwritten, since Chosen reads the same
            // dictionary. It is -1 when the earlier choice is not in this list.
            var before = players.FindIndex(other => other.Id == Chosen);
            m_SelectPlayer[m_CurrentType] = player.Id;
            m_UIScrollControl.RefreshIndex(before);
            m_UIScrollControl.RefreshIndex(index);
            ShowTalk();
        });
    }

    void ShowTalk()
    {
        // Cleared before Target is checked, so that a list without a choice doesn't keep the talk
        // of the tab before.
        DestroyChild(talk.Content!.SceneObject, 0);
        if (Target is not var (_, id))
            return;
        UnreadTalks.Read(id);
        // Lines without words are left out, as NewChat takes for granted that an ordinary line has
        // some.
        foreach (var line in ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, id).Where(line => ChatWords.Of(line) != null))
            ChatWindow.NewChat(line, talk.Content!, showHeadInfo: true);
        talk.NormalizedPosition = System.Numerics.Vector2.Zero;
    }

    sealed record PlayerInfo(string Id, string Name, string Ioc, int Role, int HeadBox, bool OnLine)
    {
        public static PlayerInfo Of(FriendMessage.MsgFriendEntry friend) =>
            new(friend.FriendId, friend.FriendName, friend.FriendIoc, friend.FriendRole, friend.UseHeadBoxId, friend.FriendOnline);
    }
}
