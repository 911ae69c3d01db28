using System.Collections;
using Game.Fight;

namespace Game.Hall;

/// <summary>Shows who has come to the new table and how long the player has waited. The player can give up here.</summary>
public sealed class ViewGameMatch : PopWindowBase
{
    /// <summary>The longest wait in seconds.</summary>
    public const int maxTime = 300;

    const string Detail = "Panel/MatchingDetail", ForTwo = $"{Detail}/Mask/1", ForFour = $"{Detail}/Mask/2";
    const float Tick = .2f;
    const int TicksPerSecond = 5;

    bool hasBegun;

    public override bool NeedEffectBG => false;

    protected override bool EnableCloseMask => false;

    /// <summary>Raised when the player gives up, or has waited for too long.</summary>
    public static event Action? CancelMatch;

    static bool HasPartner => PlayerManager.HasPartner;

    static bool IsForTwo => FightNotify.MaxCount == 2;

    string Display => IsForTwo ? ForTwo : ForFour;

    /// <summary>Begins the wait. Only the leader's cancel ends that of a team.</summary>
    public void SetEffect()
    {
        if (HasPartner)
            SceneObject.SetOpen($"{Detail}/EndMatch", false);
        SetActive(SceneObject, ForTwo, IsForTwo);
        SetActive(SceneObject, ForFour, !IsForTwo);
        RefreshTime();
        ILInvokeRepeating(RefreshTime, Tick, Tick);
    }

    /// <summary>Shows the player, and who has been found. The others stay unknown until they sit at the table.</summary>
    public void UpdateMatchPlayer()
    {
        var others = FightNotify._playerInfo.Where(player => player.PlayerId != LocalPlayerData.id);
        GameEngineMessage.MsgMatchPlayerInfo?[] found = [null, .. IsForTwo ? others.Where(IsOpponent).Take(1) : others];
        var cells = SceneObject.Find($"{Display}/Player")!.Transform.Children;
        foreach (var (seat, cell) in cells.ToArray().Index())
        {
            SetActive(cell.SceneObject, "Free", seat >= found.Length);
            SetActive(cell.SceneObject, "Taken", seat < found.Length);
            if (seat < found.Length)
                ShowPlayer(cell.Find("Taken")!.SceneObject, found[seat]);
        }
        SetText($"{Display}/Count", $@"{FightNotify.MaxCount}\<color=#FF0404>{found.Length}</color>");
    }

    /// <summary>Forgets the search.</summary>
    public void QuitGame()
    {
        (FightNotify.matchingTime, FightNotify.matchStatus) = (0, MatchStatus.None);
        StopRoutines();
    }

    /// <summary>The table is complete. The window stays as it is until the scene has changed.</summary>
    public void Finish()
    {
        PaiJuLogInforManager.matchTime = FightNotify.matchingTime / TicksPerSecond;
        ViewPlayerGuide.NoteGame();
    }

    /// <summary>Ends the wait, and the way to a table with it.</summary>
    public void OnClickQuitRoom()
    {
        QuitGame();
        FastGame.Cancel();
        FightManager.Leave();
        if (SceneManage.Instance.nextScene == SceneManage.Fight)
        {
            FastGame.isReMatch = false;
            SceneManage.Instance.nextScene = SceneManage.Hall;
        }
        if (PlayerManager.IsLeader)
            NetControl.Request(new PlayerMessage.CancelPlayReq_1596 { InvitedId = LocalPlayerData.player!.NewRoomInviteId });
        CancelMatch?.Invoke();
        Close();
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonSound("EndMatch", "Close");
        RegistButtonAction($"{Detail}/EndMatch", () =>
        {
            if (HasPartner)
                PWTool.ShowMinTips("組隊時不能取消", canRepeat: true);
            // Once there is a seat, the game begins.
            else if (FightNotify.matchStatus != MatchStatus.Matched)
                OnClickQuitRoom();
        });
        Receive<PlayerMessage.CancelPlayResp_1596>(_ =>
        {
            if (PlayerManager.IsGuest)
                OnClickQuitRoom();
        });
    }

    void RefreshTime()
    {
        if (FightNotify.matchStatus == MatchStatus.Matched)
            return;
        var isInGame = FightNotify.isInGame;
        var isMatching = FightNotify.matchStatus == MatchStatus.Matching;
        SetActive(SceneObject, Detail, isInGame || isMatching);
        SetActive(SceneObject, $"{Detail}/Tips", isInGame);
        SetActive(SceneObject, $"{Detail}/Mask", !isInGame);
        SetActive(SceneObject, $"{Detail}/EndMatch", !isInGame);
        if (isMatching && !isInGame)
            CountOn();
    }

    void CountOn()
    {
        var seconds = ++FightNotify.matchingTime / TicksPerSecond;
        SetText($"{Display}/Clock/Time", $"{seconds}");
        if (!hasBegun)
            StartILRoutine(ShowMatchEffect());
        hasBegun = true;
        if (seconds > maxTime)
            OnClickQuitRoom();
    }

    /// <summary>The table comes in first, then its guests.</summary>
    IEnumerator ShowMatchEffect()
    {
        UpdateMatchPlayer();
        var display = SceneObject.Find(Display)!;
        var table = display.GetComponent<SkeletonImage>()!;
        SetActive(display, "Player", false);
        table.Play("loop1", loops: false);
        yield return Wait.Seconds(table.ClipLength ?? 0);
        table.Play("loop2", loops: true);
        SetActive(display, "Player", true);
    }

    /// <summary>In a war of associations the opponent comes from another one.</summary>
    static bool IsOpponent(GameEngineMessage.MsgMatchPlayerInfo player) =>
        FastGame.playType != PlayType.UnionWar || player.AssociationId != LocalPlayerData.player!.MsgAssociation?.AssociationId;

    /// <param name="other">Null for the player themselves, whom no news has to name.</param>
    static void ShowPlayer(SceneObject place, GameEngineMessage.MsgMatchPlayerInfo? other)
    {
        var (player, isWar) = (LocalPlayerData.player!, FastGame.playType == PlayType.UnionWar);
        SetActive(place, "Name", isWar || other == null);
        SetPlainText(place, "Name/Text", isWar ? other?.AssociationName ?? player.MsgAssociation?.AssociationName ?? "" : player.Name);
        SetActive(place, "Assoc", isWar);
        SetActive(place, "Head", !isWar && other == null);
        SetActive(place, "Unknown", !isWar && other != null);
        if (isWar)
        {
            SetImage(place, "Assoc", AssociationKit.EmblemOf(other?.AssociationIconId ?? player.MsgAssociation?.IconId ?? 0));
        }
        else if (other == null)
        {
            PlayerKit.SetSeatHead(place.Find("Head")!, PlayerKit.LookOfOwn(PlayerKit.OwnHead),
                player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        }
    }
}
