using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>The war of the associations: its rules, how they stand this evening, and the way there for two of the same one.</summary>
public sealed class ViewUnionWar : PopWindowBase
{
    BoardView board = null!;

    /// <summary>The other one of the player's team, as soon as the server has told who that is.</summary>
    PlayerMessage.MsgOhterPlayer? Partner;

    /// <summary>Why nobody can fight now; empty while the war is on, none until the server has told.</summary>
    string? message;

    Button StartBtn => SceneObject.Find<Button>("Panel/StartBtn")!;

    /// <summary>Either of the two may lead the way once the war is chosen.</summary>
    static bool MayStart => !PlayerManager.IsGuest || PlayerManager.IsLedToWar;

    protected override void Created()
    {
        base.Created();
        Receive<PlayerMessage.VerifyGameLimitResp_1513>(OnHours, AskForHours, ChangesAfter);
        Receive<PlayerMessage.CheckIntoGameResp_1016>(answer =>
        {
            if (answer.Result == 1)
                FightNotify.GoOn(answer);
        });
        PlayerManager.Listen(this, OnPlayerDataEvent);
        // The leader may choose the war while the other one looks at it.
        Receive<PlayerMessage.ChangeInvitePlayTypeResp_1594>(_ => ILInvoke(ShowPair, 0));
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/StartBtn", StartBtnOnClick);
        RegistButtonAction("Panel/Pair/Free", FindPartner);
        RegistButtonAction("Panel/Explain", () => PWTool.ShowTips("獎勵將在活動結束後通過郵件進行發放。", Alignment.MiddleCenter));
        board = new(SceneObject.Find("Panel/Board")!);
        ShowBoard();
        AskForHours();
        AskForPartner();
    }

    static void AskForHours() => NetControl.Request(new PlayerMessage.VerifyGameLimitReq_1513 { PlayType = (int)PlayType.UnionWar });

    /// <summary>The board fills while the war is on.</summary>
    static IEnumerable<long> ChangesAfter(PlayerMessage.VerifyGameLimitResp_1513 answer) =>
        [answer.StartTime, answer.EndTime,
            answer.TimeVerified ? ServerTimeManager.GetServerUnixTime() + 5 * TimeSpan.MillisecondsPerMinute : 0];

    void OnHours(PlayerMessage.VerifyGameLimitResp_1513 answer)
    {
        if (message != null)
            ShowBoard();
        message = answer.TimeVerified ? "" : OpeningHours.ClosedUntil(answer.StartTime, answer.EndTime);
    }

    void ShowBoard()
    {
        var tabs = SceneObject.Find<Tabs>("Panel/Tabs")!;
        tabs.Open(name => board.Ask((BoardType)int.Parse(name), ranking =>
        {
            if (ranking == null)
                tabs.AskAgain();
        }));
    }

    // ---- The pair

    void AskForPartner()
    {
        Partner = null;
        ShowPair();
        if (!PlayerManager.HasPartner)
            return;
        Pending.Watch<PlayerMessage.GetOhterPlayerInfoResp_1010>(StartBtn);
        PlayerManager.OnGetOhterPlayerInfoReq_1010(PlayerManager.PartnerId);
    }

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        if (PlayerManager.RecordOf(PlayerManager.PartnerId, data) is { } other)
        {
            Partner = other;
            ShowPair();
        }
        else if (PlayerManager.PartnerId != (Partner?.Id ?? PlayerManager.PartnerId) || Partner != null && !PlayerManager.HasPartner)
        {
            AskForPartner();
        }
        else
        {
            ShowPair();
        }
    }

    void ShowPair()
    {
        var player = LocalPlayerData.player!;
        PlayerRow.Show(SceneObject.Find("Panel/Pair/Own")!, player.Id, player.Name,
            PlayerKit.OwnHead, player.MsgRole?.Id ?? 0, player.UseHeadBoxId);
        SetActive(SceneObject, "Panel/Pair/Other", Partner != null);
        SetActive(SceneObject, "Panel/Pair/Free", !PlayerManager.HasPartner);
        if (Partner != null)
        {
            PlayerRow.Show(SceneObject.Find("Panel/Pair/Other")!, Partner.Id, Partner.Name,
                Partner.Ioc, Partner.MsgRole?.Id ?? Partner.CreateRoleId, Partner.UseHeadBoxId);
        }
        SceneObject.SetOpen("Panel/StartBtn", MayStart);
    }

    /// <summary>Only members of the own association can come along.</summary>
    static void FindPartner()
    {
        if (!OwnAssociation.IsMember)
            ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationHall);
        else if (AssetManage.Instance.LoadSceneObject(UIPath.UI_InvitePlayerToGame)?.GetComponent<ViewInvitePlayer>() is { } list)
            list.PlayType = (int)PlayType.UnionWar;
    }

    // ---- The way to the table

    void StartBtnOnClick()
    {
        if (!MayStart)
        {
            PWTool.ShowMinTips("由隊長選擇模式", canRepeat: true);
            return;
        }
        if (!string.IsNullOrEmpty(message))
        {
            Close();
            PWTool.ShowTips(message);
            return;
        }
        if (!PlayerManager.HasPartner || !OwnAssociation.IsMember)
            FindPartner();
        else if (Partner == null)
            AskForPartner();
        else if (Partner.MsgAssociation?.AssociationId != OwnAssociation.Id)
            PWTool.ShowMinTips("該隊員不屬於本公會！", canRepeat: true);
        else
            OnStartMatch();
    }

    /// <summary>The window stays below the search, for a pair that gives up or loses the line.</summary>
    void OnStartMatch()
    {
        PlayerManager.OnChangeInvitePlayTypeReq_1594(PlayType.UnionWar);
        Pending.Watch<GameEngineMessage.WaitingMatchNotifyResp_100007>(StartBtn);
        FastGame.Begin(PlayType.UnionWar);
    }
}
