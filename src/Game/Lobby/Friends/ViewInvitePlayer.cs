/*
 * Fills three tabs with possible partners and invites them to a match. It first asks the server
 * whether the player is already in a game; only an answer that leaves the window open sets off the
 * requests for friends, recommendations and association members. Their answers pass through Fill
 * into lists, and InitFriends picks what the scroll view shows, with Init drawing the rows. While
 * the search field holds text, searchPlayer takes the place of the tab's list. The set invited
 * decides which of two buttons a row shows, so it changes before the rows are refreshed.
 */
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>Looks for a partner: some who are in the house, friends, or members of the association.</summary>
public sealed class ViewInvitePlayer : PopWindowBase
{
    const int Recommended = 0, Friends = 1, Association = 2;
    const int Most = 50;

    /// <summary>Seconds for which an invitation waits, and from one look which friends are in the house to the next.</summary>
    const float LifeOfInvitation = 60, Pace = 5;

    /// <summary>Who can be asked, by tab; none until the server has told them.</summary>
    readonly List<InvitePlayer>?[] lists = new List<InvitePlayer>?[3];

    /// <summary>Who has an invitation and hasn't answered.</summary>
    readonly HashSet<string> invited = [];

    /// <summary>
    /// Init looks rows up here by index, so this is replaced before the scroll view is opened with
    /// its count.
    /// </summary>
    List<InvitePlayer> m_curPlayerList = [];
    InvitePlayer? searchPlayer;
    InputField m_SearchInputField = null!;
    Pending? searching;
    /// <summary>
    /// The toggle sends the opposite of isLimit; isAsked lets the lists be requested only once per
    /// window.
    /// </summary>
    bool isLimit, isAsked;

    /// <summary>For which mode the partner is sought: <see cref="Fight.PlayType.UnionWar"/>, or 0 from the lobby.</summary>
    public int PlayType { get; set; }

    public override bool NeedEffectBG => false;

    Tabs Lables => SceneObject.Find<Tabs>("Panel/Lables")!;

    int CurLable => int.Parse(Lables.Chosen);

    static long AssociationId => LocalPlayerData.player?.MsgAssociation?.AssociationId ?? 0;

    protected override void Created()
    {
        base.Created();
        m_SearchInputField = SceneObject.Find<InputField>("Panel/Name")!;
        m_SearchInputField.OnEndEdit.Add(words =>
        {
            if (words != "")
                return;
            searchPlayer = null;
            InitFriends();
        });
        m_SearchInputField.OnSubmit.Add(_ => OnSearch());
        var player = LocalPlayerData.player!;
        var figure = RoleManager.GetRole(player.CreateRoleId);
        SceneObject.Find<WholeFigure>("Panel/Pair/Own")!.Show(
            player.MsgRole?.Id ?? player.CreateRoleId, player.CreateRoleId,
            figure?.ModelData ?? "", ClothDataConvert.ConvertTo(figure?.MsgClothing));
        ShowLimit(player.InviteForbid);
        // The mark changes only when the answer reaches ShowLimit, so a request without an answer
        // leaves the old state on display.
        RegistButtonAction("Panel/Toggle", () => Pending.Send<PlayerMessage.inviteForbidResp_1597>(
            new PlayerMessage.inviteForbidReq_1597 { InviteForbid = !isLimit }, SceneObject.Find<Button>("Panel/Toggle")));
    }

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.CheckIntoGameResp_1016>(OnInRoomCheck);
        Receive<PlayerMessage.ReplyInviteMatchingResp_1015>(_ => Close());
        Receive<PlayerMessage.inviteForbidResp_1597>(answer => ShowLimit(answer.InviteForbid));
        Receive<AssociationMessage.GetAssociationMembersResp_6010>(OnGetAssociationMembersHandle);
        FriendManager.Listen(this, OnFriendEvent);
        RegistButtonAction("Panel/SearchBtn", OnSearch);

        const int War = (int)Fight.PlayType.UnionWar;
        // PlayType has to be set before this runs. The association tab is chosen before Allows is
        // assigned, because from then on Allows refuses every tab in this mode.
        if (PlayType == War)
        {
            Lables.Choose($"{Association}");
            SetText("Panel/Pair/Hint/Text", "公會戰　兩人替公會出戰");
            // Their words have hardly any colour to lose.
            foreach (var other in new[] { Recommended, Friends })
                Lables.SceneObject.Find($"{other}")!.GetOrAddComponent<CanvasGroup>().Alpha = .45f;
        }

        Lables.Allows = lable => PlayType != War && HasSomebody(int.Parse(lable));
        // A change of tab clears the field first, since InitFriends would otherwise go on showing
        // the search result instead of the new tab's list.
        Lables.Open(_ =>
        {
            m_SearchInputField.Content = "";
            InitFriends();
        });

        NetControl.Request(new PlayerMessage.CheckIntoGameReq_1016());
        Every(Pace, () =>
        {
            if (CurLable == Friends)
                FriendManager.Refresh();
        });
    }

    void ShowLimit(bool isForbidden)
    {
        isLimit = isForbidden;
        SetActive(SceneObject, "Panel/Toggle/OnSelect", isForbidden);
    }

    /// <summary>Whoever sits at a table already goes there; all others see whom they can ask.</summary>
    void OnInRoomCheck(PlayerMessage.CheckIntoGameResp_1016 answer)
    {
        // This check comes before the one on isAsked, so a later answer can still hand the player
        // over and close the window. The return keeps a closing window from requesting lists.
        if (answer.Result == 1 || answer.State is Whereabouts.Searching or Whereabouts.Playing)
        {
            FightNotify.GoOn(answer);
            Close();
            return;
        }
        // The lobby asks, too: a second answer would only build the lists again.
        if (isAsked)
            return;
        isAsked = true;
        FriendManager.Refresh();
        FriendManager.GetRecommendeds();
        if (AssociationId != 0)
            AssociationManager.GetAssocMember(AssociationId, Most);
    }

    // ---- Who can be asked

    void OnFriendEvent(DataEvent change, object? answer)
    {
        switch (answer)
        {
            case FriendMessage.GetRecommendedsResp_4205 recommended:
                Fill(Recommended, recommended.MsgRecommendedData.Select(InvitePlayer.Of));
                break;
            case FriendMessage.GetFriendsResp_4201:
                // The answer is only a signal; the entries come from FriendManager. Descending
                // order puts true first, so of 60 friends with 20 online, the cut to 50 in Fill
                // drops 10 who are offline.
                Fill(Friends, FriendManager.GetFriends().Where(friend => friend.Type == RelationType.Followed)
                    .OrderByDescending(friend => friend.FriendOnline).Select(InvitePlayer.Of));
                break;
            case FriendMessage.GetSearchFriendResp_4206 search:
                searchPlayer = search.MsgRecommendedData == null ? null : InvitePlayer.Of(search.MsgRecommendedData);
                if (searchPlayer == null)
                    PWTool.ShowMinTips("請輸入正確的ID/暱稱", canRepeat: true);
                InitFriends();
                break;
        }
    }

    /// <summary>
    /// Leaves out the player and repeated ids, so that nobody can invite themselves or appear in
    /// two rows.
    /// </summary>
    void OnGetAssociationMembersHandle(AssociationMessage.GetAssociationMembersResp_6010 answer) =>
        Fill(Association, answer.MsgAssociationMember
            .Where(member => member.PlayerId != LocalPlayerData.id).DistinctBy(member => member.PlayerId)
            .OrderByDescending(member => member.IsOnline).Select(InvitePlayer.Of));

    void Fill(int lable, IEnumerable<InvitePlayer> players)
    {
        // Must be read before the assignment below: only the first filling of a tab starts the
        // view from the beginning, later ones pass false.
        var isFirst = lists[lable] == null;
        lists[lable] = [.. players.Take(Most)];
        // Whoever leaves the house takes no invitation along, and can be asked again.
        invited.ExceptWith(lists[lable]!.Where(player => !player.isOnline).Select(player => player.playerID));
        // While the player writes whom they look for, they still see the others.
        if (lable == CurLable && m_SearchInputField.Content == "")
            InitFriends(isFirst);
    }

    void InitFriends(bool fromStart = true)
    {
        // Null means that the server hasn't told yet, and leaves the view as it is; an empty list
        // goes on and shows the text for nobody.
        if (m_SearchInputField.Content == "" && lists[CurLable] == null)
            return;
        // An empty field gives the tab's list; words in it give the one player found, or no rows.
        m_curPlayerList = m_SearchInputField.Content == "" ? lists[CurLable]!
            : searchPlayer == null ? []
            : [searchPlayer];
        SetText("Panel/Scroll View/Empty", m_SearchInputField.Content == "" ? "現在沒有人有空。" : "沒有這位玩家。");
        SceneObject.Find<UIScrollControl>("Panel/Scroll View")!.Open(m_curPlayerList.Count, Init, fromStart);
    }

    void Init(int index, SceneObject row)
    {
        var player = m_curPlayerList[index];
        PlayerRow.Show(row, player.playerID, player.name, player.ioc, player.role, player.headBoxID);
        SetPlainText(row, "Association", player.assoc == "" ? Tool.GetFont("暂无公会") : player.assoc);
        PlayerRow.ShowState(row, player.isOnline);
        SetText(row, "Cup/Value", player.trophy.ToString());
        TrophyCup.ShowLevel(row.Find("Cup")!, player.trophy);
        // The two buttons exclude each other. Players who are offline stay in the list, but their
        // button can't be used.
        SetActive(row, "InviteBtn", !invited.Contains(player.playerID));
        SetActive(row, "InviteBtn2", invited.Contains(player.playerID));
        var button = row.Find<Button>("InviteBtn")!;
        button.Interactable = player.isOnline;
        RegistButtonAction(row, "InviteBtn", () => OnClickInviteBtn(player));
    }

    // ---- Asking

    void OnClickInviteBtn(InvitePlayer player)
    {
        // Marked before the request goes out, so the row needn't wait for the answer to stop
        // offering the invitation.
        invited.Add(player.playerID);
        ShowInvited();
        var mode = GameModel.Parse(GameModel.Key).PlayType;
        var asked = Pending.Send<PlayerMessage.InviteFriendsMatchingResp_1013>(
            new PlayerMessage.InviteFriendsMatchingReq_1013 { PlayerId = player.playerID, PlayType = (int)mode });
        // An answer keeps the mark for another 60 seconds, counted from the answer and not from
        // the press; any other end frees the player at once. The end may come after the window is
        // gone, hence the check.
        asked.Ended += end =>
        {
            if (!this.IsAlive())
                return;
            if (end == PendingEnd.Answer)
                After(LifeOfInvitation, Release);
            else
                Release();
        };
        // Set without waiting for the answer. It takes the window's own PlayType, while the
        // request carries the one parsed from GameModel.Key.
        FastGame.playType = (Fight.PlayType)PlayType;

        void Release()
        {
            invited.Remove(player.playerID);
            ShowInvited();
        }
    }

    void ShowInvited() => SceneObject.Find<UIScrollControl>("Panel/Scroll View")!.RefreshLayoutUI();

    void OnSearch()
    {
        // Only the recommended tab asks the server; the others look for an exact name or id among
        // the entries already loaded.
        var words = m_SearchInputField.Content;
        if (words == "")
        {
            PWTool.ShowMinTips("輸入不能為空", canRepeat: true);
        }
        else if (CurLable == Recommended)
        {
            // True when nothing has been searched yet or the last search is over, so presses
            // during a running search send nothing.
            if (searching is not { IsOver: false })
            {
                searching = Pending.Send<FriendMessage.GetSearchFriendResp_4206>(
                    new FriendMessage.GetSearchFriendReq_4206 { IdOrName = words }, SceneObject.Find<Button>("Panel/SearchBtn"));
            }
        }
        else
        {
            // No match and a list not yet loaded both give null, for which InitFriends shows no
            // rows and the text for an unknown player.
            searchPlayer = lists[CurLable]?.Find(player => player.name == words || player.playerID == words);
            InitFriends();
        }
    }

    /// <summary>A list without anybody says how to get there instead.</summary>
    bool HasSomebody(int lable)
    {
        // Recommendations may be opened even when empty. The other tabs need at least one entry; a
        // null list is refused like an empty one.
        if (lable == Recommended || lists[lable] is { Count: > 0 })
            return true;
        PWTool.ShowMinTips(lable == Friends ? "請先添加好友" : AssociationId == 0 ? "請先加入公會" : "公會裏還沒有別人", canRepeat: true);
        return false;
    }

    /// <summary>Somebody who may play along.</summary>
    sealed record InvitePlayer(string playerID, string name, string ioc, int role, int headBoxID, long trophy, string assoc, bool isOnline)
    {
        /// <summary>
        /// The overloads bring differently named message fields into one shape, so filling,
        /// searching and drawing needn't know the source.
        /// </summary>
        public static InvitePlayer Of(FriendMessage.MsgRecommendedData player) =>
            new(player.PlayerId, player.PlayerName, player.PlayerIoc, player.PlayerRole,
                player.UseHeadBoxId, player.TrophyNum, player.AssociationName, player.FriendOnline);

        public static InvitePlayer Of(FriendMessage.MsgFriendEntry friend) =>
            new(friend.FriendId, friend.FriendName, friend.FriendIoc, friend.FriendRole,
                friend.UseHeadBoxId, friend.TrophyNum, friend.AssociationName, friend.FriendOnline);

        public static InvitePlayer Of(AssociationMessage.MsgAssociationMember member) =>
            new(member.PlayerId, member.PlayerName, member.Ioc, member.RoleId,
                member.UseHeadBoxId, member.TrophyNum, member.AssociationName, member.IsOnline);
    }
}
