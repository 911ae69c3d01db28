/*
 * Shows one of three lists of people, with a card and a small menu for the chosen one. A click on
 * a tab sets _selectType and leads to Draw, which picks the source; Show fills the rows and
 * selects one through HeadOnClickBtn, which has ViewFriendInfo draw the card. Followed and
 * blacklisted people come from FriendManager's complete list, followers page by page from its
 * myFS, where a missing page is asked for. News returns through OnFriendEvent, which redraws all
 * or touches only what has changed. Rows are filled anew by each Draw, so the selected row is
 * forgotten there first.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The people whom the player follows, those who follow the player, and those on the black list;
/// beside them the card of the chosen one.
/// </summary>
public sealed class ViewFriend : PopWindowBase
{
    const string Following = "GZ", Blacklisted = "HMD", Followers = "FS";
    const string Friends = "Page/Friend", Black = "Page/Black";
    const int PageSize = 5;
    const float GapToTag = 8;

    /// <summary>Seconds from one look who has come in or gone to the next.</summary>
    const float LookAround = 5;

    ViewFriendInfo _friendInfo = null!;
    SceneObject _headButton = null!;
    /// <summary>
    /// The selected row and the person in it. They are set together, but Draw can keep chosen
    /// without a row, when the card outlives its place in the list.
    /// </summary>
    SceneObject? _selectPlayerObject;
    FriendMessage.MsgFriendEntry? chosen;
    /// <summary>
    /// The latest request for a page of followers. Until it is over, no other page is asked for or
    /// turned to.
    /// </summary>
    Pending? loading;
    /// <summary>
    /// _selectFsId remembers the chosen follower when Draw clears chosen, so that a page drawn
    /// again selects the same person.
    /// </summary>
    string _selectType = "", _selectFsId = "";
    int _currentFsPage = 1;

    /// <summary>While it is open, nobody has to be told of new followers.</summary>
    public static bool IsOpen { get; private set; }

    /// <summary>
    /// Followed people and followers share one list object; the black list has its own. The result
    /// depends on _selectType, so that must be set before the list is used.
    /// </summary>
    SceneObject List => SceneObject.Find(_selectType == Blacklisted ? $"{Black}/Scroll View" : $"{Friends}/Players")!;

    protected override void Started()
    {
        base.Started();
        IsOpen = true;
        _friendInfo = SceneObject.AddComponent<ViewFriendInfo>();
        _headButton = SceneObject.Find("HeadButton")!;
        RegistButtonAction($"{Friends}/Add", () => ScreenManager.Instance.CreateMenu(UIPath.UI_AddFriend));
        RegistButtonAction($"{Friends}/LR/L", () => TurnPage(-1));
        RegistButtonAction($"{Friends}/LR/R", () => TurnPage(1));
        RegistButtonAction("HeadButton/BG", () => _headButton.IsActive = false);
        RegistButtonAction("HeadButton/Btn/Private", OpenPrivateTalk);
        RegistButtonAction("HeadButton/Btn/PB", () =>
        {
            _headButton.IsActive = false;
            FriendManager.Blacklist(chosen!.FriendId);
        });
        SceneObject.Find<Tabs>("Buttons")!.Open(OnClickPage);
        FriendManager.Listen(this, OnFriendEvent);
        ChatManager.Listen(this, (_, _) => ShowUnread());
        Every(LookAround, Look, first: 0);
    }

    protected override void Destroyed()
    {
        IsOpen = false;
        // Clears the mark for new followers and the pages kept so far, so the next opening asks
        // for them again.
        FriendManager.SeeFollowers();
        base.Destroyed();
    }

    void Look()
    {
        FriendManager.Refresh();
        ShowUnread();
        // The last answer may have been lost.
        if (_selectType == Followers)
            AskForFollowers();
    }

    /// <summary>Friends write while the list is open, and are read in a talk that lies over it.</summary>
    void ShowUnread()
    {
        // Works only because ShowFriend names each row after the friend's id.
        foreach (var row in List.Find("Viewport/Content")!.Transform.Children)
            row.SceneObject.SetActive("Unread", UnreadTalks.Has(row.Name));
    }

    void OnClickPage(string page)
    {
        _selectType = page;
        if (page == Followers && FriendManager.HasNewFs)
        {
            // The latest stand on the first page.
            _currentFsPage = 1;
            // This also empties myFS, so the Draw below finds no first page and asks the server
            // for it.
            FriendManager.SeeFollowers();
        }
        Draw();
    }

    /// <param name="keepsCard">Whether the open card stays, even if that friend has just left the list.</param>
    void Draw(bool keepsCard = false)
    {
        (_selectPlayerObject, chosen) = (null, keepsCard ? chosen : null);
        _headButton.IsActive = false;
        SetActive(SceneObject, Friends, _selectType != Blacklisted);
        SetActive(SceneObject, Black, _selectType == Blacklisted);
        SetActive(SceneObject, $"{Friends}/Add", _selectType == Following);
        if (_selectType == Followers)
        {
            DrawFollowers();
        }
        else
        {
            // The sort is stable: among the followed, those online come first and otherwise the
            // manager's order stays. On the black list the key is false for everybody, which
            // leaves the order untouched.
            Show(FriendManager.GetFriends()
                .Where(friend => friend.Type == (_selectType == Blacklisted ? RelationType.Blacklisted : RelationType.Followed))
                .OrderByDescending(friend => _selectType == Following && friend.FriendOnline));
        }
    }

    /// <summary>Shows a list, and the card of one in it. Of a list that hasn't come, nobody says that it is empty.</summary>
    void Show(IEnumerable<FriendMessage.MsgFriendEntry>? people)
    {
        // Null means that the page hasn't come yet, an empty sequence that it came with nobody in
        // it. Both give no rows, but only the second shows the empty notice.
        var shown = people?.ToArray() ?? [];
        var rows = Rows.Fill(List, shown, ShowFriend);
        Rows.ShowEmpty(List, people != null && rows.Count == 0);
        SetActive(SceneObject, "Panel", rows.Count > 0 || chosen != null);
        SetActive(SceneObject, "Nobody", rows.Count == 0 && chosen == null);
        // The arrows appear beyond page 1, or when a page that has come is full or shorter than
        // the count of followers. On page 1, 3 rows with a Concern of 3 hide them; 5 rows, or 3
        // rows with a Concern of 9, show them.
        SetActive(SceneObject, $"{Friends}/LR",
            _selectType == Followers
            && (_currentFsPage > 1 || people != null && (rows.Count >= PageSize || LocalPlayerData.player!.Concern > rows.Count)));
        // Finds the person to select again. With no card kept, a missing one gives -1, which is
        // raised to 0, the first row. With a card kept, -1 stays, no row is selected, and the card
        // remains for somebody who has left the list.
        var meant = _selectType == Followers ? _selectFsId : chosen?.FriendId;
        var place = Array.FindIndex(shown, friend => friend.FriendId == meant);
        if (chosen == null)
            place = Math.Max(0, place);
        if (rows.ElementAtOrDefault(place) is { } row)
            HeadOnClickBtn(row, shown[place]);
        _headButton.IsActive = false;
    }

    void ShowFriend(FriendMessage.MsgFriendEntry friend, SceneObject row)
    {
        // ShowUnread and the online update in OnFriendEvent find rows by this name.
        row.Name = friend.FriendId;
        row.SetActive("Select", false);
        SetPlainText(row, "Name", friend.FriendName);
        PlayerKit.SetHead(row.Find("Head")!, friend.FriendIoc, friend.FriendRole, friend.UseHeadBoxId);
        // Who is shut out has neither a state nor a mark.
        row.ShowIfThere("State", _selectType == Following);
        if (_selectType == Following)
            PlayerRow.ShowState(row, friend.FriendOnline);
        row.ShowIfThere("New", _selectType == Following && !FriendManager.IsOld(friend.FriendId));
        // Has to follow the setting of the name, since the tag's place is reckoned from the width
        // of that text.
        if (_selectType == Following)
            PutBehind(row.Find<Text>("Name")!, row.Find<RectTransform>("New")!);
        row.SetActive("Unread", UnreadTalks.Has(friend.FriendId));
        RegistButtonAction(row, "", Choose);
        RegistButtonAction(row, "Head", Choose);
        if (_selectType == Blacklisted)
            RegistButtonAction(row, "Remove", () => FriendManager.Part(friend.FriendId, row.Find<Button>("Remove")));

        void Choose() => HeadOnClickBtn(row, friend);
    }

    /// <summary>
    /// Puts the tag behind the visible end of the name. With the name at X 100 in a field 80 wide,
    /// a text of 60 puts it at 168; a text of 120 counts as 80 and puts it at 188.
    /// </summary>
    static void PutBehind(Text name, RectTransform tag) => tag.AnchoredPosition = tag.AnchoredPosition with
    {
        X = name.RectTransform.AnchoredPosition.X + MathF.Min(name.PreferredWidth, name.RectTransform.Size.X) + GapToTag,
    };

    /// <summary>The first click on somebody shows their card, the second opens the menu.</summary>
    void HeadOnClickBtn(SceneObject row, FriendMessage.MsgFriendEntry friend)
    {
        if (_selectType == Followers)
            _selectFsId = friend.FriendId;
        // Selecting counts as looking at somebody, also when Show selects the row by itself.
        // Blacklisted people carry no such mark.
        if (_selectType != Blacklisted)
        {
            SetActive(row, "New", false);
            FriendManager.ReadNewFriend(friend.FriendId);
        }
        // Draw has set _selectPlayerObject to null, so a selection made by Show never passes for a
        // second click and opens no menu.
        if (row == _selectPlayerObject)
        {
            if (_selectType != Blacklisted)
                OpenMenu(row);
            return;
        }
        _selectPlayerObject?.Find("Select")?.IsActive = false;
        (_selectPlayerObject, chosen) = (row, friend);
        SetActive(row, "Select", true);
        SetActive(SceneObject, "Panel", true);
        _friendInfo.ShowPlayerInfo(friend.FriendId);
    }

    void OpenMenu(SceneObject row)
    {
        // A follower may already be on the black list, and then the menu offers no blacklisting.
        SetActive(_headButton, "Btn/PB", FriendManager.GetFriendType(chosen!.FriendId) != RelationType.Blacklisted);
        HeadMenu.Open(_headButton, _headButton.Find<RectTransform>("Btn")!,
            row.Find("Head")!, (RectTransform)SceneObject.Find(Friends)!.Transform);
    }

    void OpenPrivateTalk()
    {
        _headButton.IsActive = false;
        // Takes the mark away at once; the next ShowUnread sets it again by what UnreadTalks says.
        _selectPlayerObject?.SetActive("Unread", false);
        // The online state is taken from the manager's entry, which a refresh may have replaced
        // since the row was drawn. A follower without a relation has no entry there, so the one
        // from the page serves.
        ViewChat.OnClickPlayerToPrivateByFriendView(
            chosen!.FriendId, chosen.FriendName, chosen.FriendRole,
            (FriendManager.GetFriendById(chosen.FriendId) ?? chosen).FriendOnline,
            chosen.FriendIoc, chosen.UseHeadBoxId);
    }

    // ---- Followers come in pages.

    void DrawFollowers()
    {
        // Draws what is at hand first, or null for a page that hasn't come; its arrival brings
        // OnGetFS, which draws again.
        Show(FriendManager.myFS.GetValueOrDefault(_currentFsPage));
        AskForFollowers();
    }

    void AskForFollowers()
    {
        // Asks only for a page that isn't kept, and only when no request is running. Look calls
        // this every few seconds, so a request that ended without an answer is repeated.
        if (loading is not { IsOver: false } && !FriendManager.myFS.ContainsKey(_currentFsPage))
        {
            loading = Pending.Send<FriendMessage.GetFollowedFriendsResp_4207>(
                new FriendMessage.GetFollowedFriendsReq_4207 { PageNo = _currentFsPage, PageCount = PageSize });
        }
    }

    void TurnPage(int step)
    {
        // Stays put while a page is loading, before page 1, and when the next page is already
        // known to be empty.
        if (loading is { IsOver: false } || _currentFsPage + step < 1
            || step > 0 && FriendManager.myFS.TryGetValue(_currentFsPage + 1, out var next) && next.Count == 0)
        {
            return;
        }
        _currentFsPage += step;
        Draw();
    }

    void OnFriendEvent(DataEvent change, object? answer)
    {
        // The order of the cases matters: adding or removing on the followed tab keeps the card,
        // while the same news on other tabs falls through to the plain Draw.
        switch (change)
        {
            // The next friend's card has the same button: whoever pressed 已關注 once more would lose that friend as well.
            case DataEvent.OnFriendAdd or DataEvent.OnFriendCancel when _selectType == Following:
                Draw(keepsCard: true);
                break;
            case DataEvent.OnFriendAdd or DataEvent.OnFriendToBlackBook or DataEvent.OnFriendCancel:
            // With no card open there is nothing to lose, so the fresh list is drawn whole.
            case DataEvent.OnFriendGet when _selectType != Followers && chosen == null:
                Draw();
                break;
            case DataEvent.OnFriendGet when _selectType == Following:
                // The refresh comes every few seconds, so known rows only get their online state
                // and the selection stays. The first friend without a row makes a full Draw
                // necessary, which covers the rest as well.
                foreach (var friend in FriendManager.GetFriends().Where(friend => friend.Type == RelationType.Followed))
                {
                    if (List.Find($"Viewport/Content/{friend.FriendId}") is { } row)
                    {
                        PlayerRow.ShowState(row, friend.FriendOnline);
                        continue;
                    }
                    // Only the list has told who is new.
                    Draw(keepsCard: true);
                    break;
                }
                break;
            // SeeFollowers itself tells OnNewFs, but with HasNewFs already false, so the condition
            // keeps this case from answering its own news.
            case DataEvent.OnNewFs when _selectType == Followers && FriendManager.HasNewFs:
                FriendManager.SeeFollowers();
                AskForFollowers();
                break;
            case DataEvent.OnGetFS:
                // A full page can be the last one. With 10 followers, page 2 holds 5 and still
                // offers the arrow; page 3 comes empty, and this leads back to 2. The empty page
                // stays in myFS, where TurnPage sees it and goes no further.
                if (_currentFsPage > 1 && FriendManager.myFS.TryGetValue(_currentFsPage, out var page) && page.Count == 0)
                    _currentFsPage--;
                if (_selectType == Followers)
                    Draw();
                break;
        }
    }
}
