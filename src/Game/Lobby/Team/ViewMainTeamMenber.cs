/*
 * Keeps the partner's place in the lobby in step with the events of PlayerManager.
 * OnPlayerDataEvent takes the partner's record, the ready marks and the online state, stores them
 * in the properties and redraws what depends on them: a new partner goes through Welcome, the same
 * one through Renew, a parting through Forget. Created registers the handlers and Started asks for
 * the team, whose answers arrive as those events. The figure lives in a container that
 * RefreshRoleData takes from RoleModelManager and FreeFigure gives back.
 */
using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>
/// The place beside the player in the lobby: an invitation while it is free, else the partner with a small menu. It knows
/// who of the two is ready; when both are, the search for a table begins.
/// </summary>
public sealed class ViewMainTeamMenber : IL_UIBase
{
    const string Partner = "Team/Role", Operate = "Team/Operate", FriendBtn = $"{Operate}/Mask/FriendBtn";
    const float BetweenBubbles = 8;

    /// <summary>Seconds from one look at the partner, who may have changed name and clothes, to the next.</summary>
    const float BetweenLooks = 10;

    /// <summary>The partner's pet has to keep clear of the buttons.</summary>
    const float PetNear = .42f;

    Animator? _bubleAnim;
    /// <summary>
    /// Set and cleared together with _container. DelContainer needs this id, so it must not be
    /// overwritten before FreeFigure has run.
    /// </summary>
    int? _containerID;
    ModelContainer? _container;

    /// <summary>The partner's record; none while the player is alone.</summary>
    public PlayerMessage.MsgOhterPlayer? TeamPlayerData { get; private set; }

    /// <summary>
    /// Has a meaning only beside a partner: Forget leaves the old value, and Welcome takes a new
    /// one from the record. Renew doesn't touch it; for a known partner it changes through
    /// TakeOnline.
    /// </summary>
    public bool IsOnline { get; private set; }

    /// <summary>
    /// The partner's mark. TakeOnline leaves it set when they drop out; ShowMarks merely hides it
    /// until they are back.
    /// </summary>
    public bool IsPreparated { get; private set; }

    /// <summary>
    /// The player's own mark. GetReady sets it ahead of the server; TakeMark and the answer about
    /// the invitation overwrite it with what the server says.
    /// </summary>
    public bool IsMyPreparated { get; private set; }

    /// <summary>Says whether the player wants to play now.</summary>
    public void GetReady(bool isReady)
    {
        IsMyPreparated = isReady;
        SetStartBtnState();
        PlayerManager.OnReadyPlayReq_1598(isReady);
    }

    /// <summary>Draws attention to the free place.</summary>
    public void ShowBubble() => _bubleAnim?.Play("Show");

    /// <summary>The start button says what a press does now. Whoever is ready has to step back before they choose another mode.</summary>
    public void SetStartBtnState()
    {
        // The partner is tested first, so a player alone reads the start text whatever their own
        // mark says.
        SetText("PlayRightSide/SelectPlay/StartGame/Text", TeamPlayerData == null ? "開始遊戲" : IsMyPreparated ? "取消準備" : "準備");
        SetActive(SceneObject, "3DUI/IsReady", IsMyPreparated);
        SetActive(SceneObject, "PlayRightSide/SelectPlay/SelectModel/Change", !IsMyPreparated);
    }

    protected override void Created()
    {
        base.Created();
        _bubleAnim = SceneObject.Find<Animator>("Team/Btn/Buble");

        RegistButtonAction("Team/Btn/InviteBtn", () =>
        {
            if (FightNotify.IsFree())
                ScreenManager.Instance.CreateMenu(UIPath.UI_InvitePlayerToGame);
        });
        RegistButtonAction($"{Partner}/Mask/MenuBtn", ShowMenu);
        RegistButtonAction(Operate, HideMenu);
        RegistButtonAction($"{Operate}/Mask/OutBtn", () =>
        {
            HideMenu();
            PlayerManager.Part();
        });
        RegistButtonAction($"{Operate}/Mask/InfoBtn", () => PlayerKit.ShowPersionMessage(TeamPlayerData?.Id ?? ""));
        RegistButtonAction(FriendBtn, () =>
        {
            HideMenu();
            FriendManager.Follow(TeamPlayerData?.Id ?? "", SceneObject.Find<Button>(FriendBtn));
        });

        FriendManager.Listen(this, OnFriendDataEvent);
        PlayerManager.Listen(this, OnPlayerDataEvent);
        // The event is static and outlives this view. Without the removal at the end it would keep
        // the view in memory and call OnCancelMatch on a destroyed one.
        ViewGameMatch.CancelMatch += OnCancelMatch;
        AtEnd(() => ViewGameMatch.CancelMatch -= OnCancelMatch);
        ScreenManager.Listen(this, OnScreenEvent);
        Receive<GameEngineMessage.PlayerExitGameResp_100003>(_ => StepBack());
        // Whoever has lost the line asks how things stand.
        Receive<EngineMessage.LoginResp_103>(_ => ILInvoke(AskForTeam, 0));

        // No partner is known yet, so this first draws the place as free.
        RefreshTeamUI();
    }

    protected override void Started()
    {
        AskForTeam();
        ILInvokeRepeating(ShowBubble, BetweenBubbles, BetweenBubbles);
        ILInvokeRepeating(() =>
        {
            // With more than one window open the look is skipped, not put off: the timer runs on
            // and the next chance comes ten seconds later.
            if (ScreenManager.Instance.WindowsCount == 1)
                LookAtPartner();
        }, BetweenLooks, BetweenLooks);
    }

    protected override void Destroyed() => FreeFigure();

    static void AskForTeam()
    {
        PlayerManager.CheckTeam();
        // A missing player gives null here, and null > 0 is false, so nothing is asked then
        // either.
        if (LocalPlayerData.player?.NewRoomInviteId > 0)
            PlayerManager.OnInviteInfoReq_1590();
    }

    void LookAtPartner()
    {
        // The answer comes back as OnGetOtherPlayerInfo and ends in Renew.
        if (TeamPlayerData != null && IsOnline)
            PlayerManager.OnGetOhterPlayerInfoReq_1010(TeamPlayerData.Id);
    }

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        switch (change, data)
        {
            // When RecordOf finds no record of the partner in the data, no case matches and the
            // message is passed over.
            case (DataEvent.OnGetOtherPlayerInfo, _) when PlayerManager.RecordOf(PlayerManager.PartnerId, data) is { } player:
                if (TeamPlayerData is { } known && known.Id == player.Id)
                    Renew(known, player);
                else
                    Welcome(player);
                break;
            case (DataEvent.OnKickOutInvited, _):
                Forget();
                break;
            case (DataEvent.OnPrepared, PlayerMessage.ReadyPlayResp_1598 mark):
                TakeMark(mark);
                break;
            case (DataEvent.OnTeamOnline, PlayerMessage.PlayOnlineResp_1599 line):
                TakeOnline(line.ReqType == TeamMark.There);
                break;
            case (DataEvent.OnInviteInfo, PlayerMessage.InviteInfoResp_1590 team):
                // The server's list replaces both marks, so a mark missing from it is cleared.
                // This only restores the display; the search window is opened from TakeMark.
                IsMyPreparated = team.ReadyPlayer.Contains(LocalPlayerData.id);
                IsPreparated = team.ReadyPlayer.Contains(PlayerManager.PartnerId);
                ShowMarks();
                SetStartBtnState();
                break;
        }
    }

    void OnFriendDataEvent(DataEvent change, object? data) => ShowFriendButton();

    /// <summary>Whoever knows the partner already needn't follow them.</summary>
    void ShowFriendButton() =>
        SetActive(SceneObject, FriendBtn, TeamPlayerData is { } partner && FriendManager.GetFriendById(partner.Id) == null);

    /// <summary>
    /// The record has to be stored first, because RefreshTeamUI and ShowMarks read the properties
    /// and not the argument.
    /// </summary>
    void Welcome(PlayerMessage.MsgOhterPlayer player)
    {
        (TeamPlayerData, IsOnline) = (player, player.IsOnline);
        GetComponent<ViewMainInterface>()?.PlayInTeam(isInTeam: true);
        RefreshRoleData(player);
        RefreshTeamUI();
        ShowMarks();
    }

    void Renew(PlayerMessage.MsgOhterPlayer before, PlayerMessage.MsgOhterPlayer now)
    {
        TeamPlayerData = now;
        ShowFacts(now);
        // Name, cups and level are rewritten on each record, but a changed figure costs a new
        // container. As a record may come every ten seconds, the figure is rebuilt only when role,
        // model data, pet or clothing differ.
        var looksAsBefore = (now.CreateRoleId, now.CreateRoleModelData, now.PetFightTId)
                == (before.CreateRoleId, before.CreateRoleModelData, before.PetFightTId)
            && now.CreateRoleClothing.Equals(before.CreateRoleClothing);
        if (!looksAsBefore)
            RefreshRoleData(now);
    }

    void Forget()
    {
        // Cleared before RefreshTeamUI, which decides by it between the invite button and the
        // partner.
        TeamPlayerData = null;
        IsPreparated = false;
        IsMyPreparated = false;
        FreeFigure();
        GetComponent<ViewMainInterface>()?.PlayInTeam(isInTeam: false);
        RefreshTeamUI();
    }

    /// <summary>The server tells both marks to both; from the last one on the two are on their way.</summary>
    void TakeMark(PlayerMessage.ReadyPlayResp_1598 mark)
    {
        // Any other type counts as stepping back.
        var isReady = mark.ReqType == TeamMark.Ready;
        if (mark.ChangePlayerId == LocalPlayerData.id)
            IsMyPreparated = isReady;
        else if (mark.ChangePlayerId == PlayerManager.PartnerId)
            IsPreparated = isReady;
        ShowMarks();
        SetStartBtnState();
        // Whichever mark comes last opens the search. If the partner is ready and the player's own
        // mark then arrives, all conditions hold; a mark that is withdrawn ends here. The match
        // status keeps a repeated mark from opening a second window while a search is under way.
        if (!isReady || !IsPreparated || !IsMyPreparated || !IsOnline || FightNotify.matchStatus != MatchStatus.None)
            return;
        // Set before the window is made, so that it is in place for whatever runs on creation. The
        // player's data must be loaded by now.
        FastGame.invitedId = LocalPlayerData.player!.NewRoomInviteId;
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
    }

    /// <summary>Nobody plays with a partner who is away.</summary>
    void TakeOnline(bool isOnline)
    {
        IsOnline = isOnline;
        ShowMarks();
        // Relies on IsOnline set above: a returning partner is looked at immediately, for one who
        // has left the call does nothing.
        LookAtPartner();
        if (isOnline)
            return;
        StepBack();
        PlayerManager.TakeBackReady();
    }

    void OnCancelMatch()
    {
        // A player alone has no mark to take back, so the server hears of it only in a team.
        if (TeamPlayerData != null)
            GetReady(false);
    }

    /// <summary>There is no table for the two; the player says anew when they want one.</summary>
    void StepBack()
    {
        // Changes only this side; callers that want the server to know must tell it themselves, as
        // TakeOnline does.
        IsMyPreparated = false;
        SetStartBtnState();
    }

    void ShowMenu() => SetActive(SceneObject, Operate, true);

    void HideMenu() => SetActive(SceneObject, Operate, false);

    /// <summary>The partner stands in the moon window, a little behind the player.</summary>
    void RefreshRoleData(PlayerMessage.MsgOhterPlayer player)
    {
        // Comes before the test for a role, so that a record without one still removes the former
        // figure.
        FreeFigure();
        if (player.CreateRoleId == 0)
            return;
        // The camera is needed below: its position and view are set, and its texture fills the
        // picture.
        _containerID = RoleModelManager.NewContainer(isNeedCamera: true);
        _container = RoleModelManager.Get(_containerID.Value)!;
        _container.Shadow = true;
        _container.RoleUICamera!.LocalPosition = new(0, .546f, 3.78f);
        _container.RoleUICamera.GetComponent<Camera>()!.FieldOfView = 18.2f;
        _container.ChangeRole(player.CreateRoleId, sit: false);
        _container.RefreshData(player);
        _container.DrawPetNear(PetNear);
        if (SceneObject.Find<RawImage>("Partner/RoleImage") is { } picture)
            (picture.Texture, picture.Color) = (_container.CameraTexture, Color.White);
        // The "CheckArea" on the screen itself belongs to the player's own figure.
        var area = SceneObject.Find($"{Partner}/CheckArea")!;
        // The component stays on the area from one figure to the next, while the role is new each
        // time. It must be handed over after ChangeRole, or dragging would turn the figure that
        // was freed.
        var turning = area.GetOrAddComponent<RotateModel>();
        (turning.uiControl, turning.gameModel) = (area.Transform, _container.Role);
        turning.OnClickRole = ShowMenu;
    }

    void FreeFigure()
    {
        // Without a container this does nothing, so Forget, Destroyed and RefreshRoleData may call
        // it in any order.
        if (_containerID is { } id)
            RoleModelManager.DelContainer(id);
        (_containerID, _container) = (null, null);
    }

    void RefreshTeamUI()
    {
        SetActive(SceneObject, "Team/Btn", TeamPlayerData == null);
        SetActive(SceneObject, Partner, TeamPlayerData != null);
        // This node is really named "Partner" and holds the picture of the figure; the constant
        // Partner stands for "Team/Role".
        SetActive(SceneObject, "Partner", TeamPlayerData != null);
        HideMenu();
        ShowFriendButton();
        SetText($"{Operate}/Mask/OutBtn/Label", PlayerManager.IsLeader ? "請離隊" : "離隊");
        SetStartBtnState();
        if (TeamPlayerData is { } player)
            ShowFacts(player);
    }

    void ShowFacts(PlayerMessage.MsgOhterPlayer player)
    {
        SetPlainText($"{Partner}/Mask/Name", player.Name);
        SetText($"{Partner}/Mask/Cup/Value", Tool.NumberToUint(player.TotalTrophyNum));
        SetText($"{Partner}/Mask/Cup/Lv/Value", $"{player.Lv}");
        if (SceneObject.Find($"{Partner}/Mask/Cup/CupPuppet") is { } cup)
            TrophyCup.Show(cup, player.TotalTrophyNum);
        TrophyCup.ShowLevel(SceneObject.Find($"{Partner}/Mask")!, player.TotalTrophyNum);
    }

    void ShowMarks()
    {
        SetActive(SceneObject, $"{Partner}/DisOnline", !IsOnline);
        // A mark is shown only while it counts, for TakeMark doesn't start a search with an absent
        // partner.
        SetActive(SceneObject, $"{Partner}/IsReady", IsPreparated && IsOnline);
    }

    /// <summary>
    /// Any screen event turns the figure back to its first direction, undoing what RotateModel has
    /// done; without a figure nothing happens.
    /// </summary>
    void OnScreenEvent(DataEvent change, object? data) => _container?.Role?.Transform.LocalRotation = System.Numerics.Quaternion.Identity;
}
