using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>The team of two: who belongs to it, who leads it, and whether both are ready.</summary>
public sealed partial class PlayerManager
{
    const string Partner = "Partner", Ready = "ReadyPlayer";

    /// <summary>The other one of the player's team; "" for whoever plays alone.</summary>
    public static string PartnerId => $"{LocalPlayerData.Get(Partner)}";

    public static bool HasPartner => PartnerId != "";

    /// <summary>Whether the player has brought the team together.</summary>
    public static bool IsLeader => HasPartner && $"{LocalPlayerData.Get(LocalPlayerData.Leader)}" == LocalPlayerData.id;

    /// <summary>Whether the player was invited into the team: they go where its leader leads.</summary>
    public static bool IsGuest => HasPartner && !IsLeader;

    /// <summary>Whether the one who leads the player's team has chosen the war of the associations.</summary>
    public static bool IsLedToWar => IsGuest && FastGame.teamPlayType == PlayType.UnionWar;

    public static void OnInviteInfoReq_1590() =>
        NetControl.Request(new PlayerMessage.InviteInfoReq_1590 { InvitedId = Player.NewRoomInviteId });

    /// <summary>Ends the team of two.</summary>
    public static void Part()
    {
        if (IsLeader)
            OnKickOutInvitedReq_1592();
        else
            OnQuitInviteReq_1591();
    }

    public static void OnQuitInviteReq_1591() =>
        NetControl.Request(new PlayerMessage.QuitInviteReq_1591 { InvitedId = Player.NewRoomInviteId });

    public static void OnKickOutInvitedReq_1592() =>
        NetControl.Request(new PlayerMessage.KickOutInvitedReq_1592 { InvitedId = Player.NewRoomInviteId });

    /// <summary>
    /// Tells the partner what is played now, if the player leads a team.
    /// With a new mode both may have to say anew that they are ready.
    /// </summary>
    public static void OnChangeInvitePlayTypeReq_1594(PlayType playType)
    {
        if (!IsLeader || playType == FastGame.teamPlayType)
            return;
        FastGame.teamPlayType = playType;
        NetControl.Request(new PlayerMessage.ChangeInvitePlayTypeReq_1594 { InvitedId = Player.NewRoomInviteId, PlayType = (int)playType });
    }

    public static void OnInviteForbidReq_1597(bool inviteForbid) =>
        NetControl.Request(new PlayerMessage.inviteForbidReq_1597 { InviteForbid = inviteForbid });

    public static void OnReadyPlayReq_1598(bool req) =>
        NetControl.Request(new PlayerMessage.ReadyPlayReq_1598
        {
            InvitedId = Player.NewRoomInviteId, ReqType = req ? TeamMark.Ready : TeamMark.NotReady,
        });

    /// <summary>
    /// Both say anew that they want to play: after each game, and after the other one was away.
    /// A server may keep the old word.
    /// </summary>
    public static void TakeBackReady()
    {
        if (HasPartner)
            OnReadyPlayReq_1598(false);
    }

    /// <summary>Ends a team that the player's record no longer names: nobody may have told that it has ended.</summary>
    public static void CheckTeam()
    {
        if (HasPartner && Player.NewRoomInviteId == 0)
            EndTeam(Player, LocalPlayerData.id, "");
    }

    void ReceiveTeam()
    {
        Receive<PlayerMessage.ReplyInviteMatchingResp_1015>(OnReplyInviteMatchingResp_1015);
        Receive<PlayerMessage.InviteInfoResp_1590>(OnInviteInfoResp_1590);
        Receive<PlayerMessage.QuitInviteResp_1591>(answer => EndTeam(answer, answer.PlayerId,
            $"玩家<color=#ff0000ff>{Tool.InRichText(answer.PlayerName)}</color>{Tool.GetFont("已經離開了隊伍")}"));
        Receive<PlayerMessage.KickOutInvitedResp_1592>(answer => EndTeam(answer, answer.PlayerId,
            $"您已被<color=#ff0000ff>{Tool.InRichText(answer.PlayerName)}</color>{Tool.GetFont("隊長剔除隊伍")}"));
        Receive<PlayerMessage.notifyPlayerStartResp_1595>(OnNotifyPlayerStartResp_1595);
        Receive<PlayerMessage.inviteForbidResp_1597>(answer => Tell(DataEvent.OnInviteForbid, answer));
        Receive<PlayerMessage.ReadyPlayResp_1598>(answer =>
            Take(DataEvent.OnPrepared, answer, () => LocalPlayerData.Set(Ready, answer.ReqType == TeamMark.Ready)));
        Receive<PlayerMessage.PlayOnlineResp_1599>(answer => Tell(DataEvent.OnTeamOnline, answer));
    }

    /// <summary>Somebody has answered an invitation: a team is formed, or not.</summary>
    static void OnReplyInviteMatchingResp_1015(PlayerMessage.ReplyInviteMatchingResp_1015 answer)
    {
        const int Accepted = 1;
        if (answer.ReplyResult == Accepted)
        {
            FastGame.playType = FastGame.teamPlayType = (PlayType)answer.PlayType;
            FormTeam(answer.PlayerId, answer.BeInvitedPlayerId);
        }
        else if (answer.BeInvitedPlayerId != LocalPlayerData.id)
        {
            var refusal = $"玩家  <color=#ff0000ff>{Tool.InRichText(answer.BeInvitedPlayerName)}</color>  {Tool.GetFont("拒絕了你的組隊邀請")}";
            PWTool.ShowMinTips(refusal, canRepeat: true);
        }
    }

    static void OnInviteInfoResp_1590(PlayerMessage.InviteInfoResp_1590 team)
    {
        if (team.State != TeamMark.Exists)
            return;
        FastGame.playType = FastGame.teamPlayType = (PlayType)team.PlayType;
        FormTeam(team.PlayerId, team.BeInvitedPlayerId);
        Tell(DataEvent.OnInviteInfo, team);
    }

    static void FormTeam(string leader, string guest)
    {
        var partner = guest != LocalPlayerData.id ? guest : leader;
        LocalPlayerData.Set(LocalPlayerData.Leader, leader);
        if (partner == "")
            return;
        LocalPlayerData.Set(Partner, partner);
        OnGetOhterPlayerInfoReq_1010(partner);
    }

    /// <param name="playerId">Who has ended it; the other one is told.</param>
    static void EndTeam(object answer, string playerId, string news)
    {
        LocalPlayerData.Remove(Partner);
        LocalPlayerData.Remove(LocalPlayerData.Leader);
        if (playerId != LocalPlayerData.id)
            PWTool.ShowTips(news);
        Take(DataEvent.OnKickOutInvited, answer, () => LocalPlayerData.Set(Ready, false));
    }

    static void OnNotifyPlayerStartResp_1595(PlayerMessage.notifyPlayerStartResp_1595 notice)
    {
        FastGame.playType = (PlayType)notice.PlayType;
        if (!FightNotify.isInGame)
            ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
    }
}
