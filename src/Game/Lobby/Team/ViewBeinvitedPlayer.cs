using Game.Data;

namespace Game.Hall;

/// <summary>Somebody asks whether the player wants to play with them.</summary>
public sealed class ViewBeinvitedPlayer : PopWindowBase
{
    const long MuteTime = 10 * TimeSpan.MillisecondsPerMinute;

    PlayerMessage.BeInvitedMatchingResp_1014 resp = null!;
    bool isLimit;

    public override bool NeedEffectBG => false;

    protected override bool EnableCloseMask => false;

    /// <summary>All questions that wait for an answer, the latest last. Only that one is seen.</summary>
    static IEnumerable<ViewBeinvitedPlayer> Waiting => ScreenManager.Instance.FindMenus<ViewBeinvitedPlayer>();

    /// <summary>Asks the player, unless they are just being shown round, or want to hear nothing more from this one for a while.</summary>
    public static void Show(PlayerMessage.BeInvitedMatchingResp_1014 invitation)
    {
        if (ViewPlayerGuide.IsOpen)
            return;
        var key = MuteOf(invitation.PlayerId);
        if (long.TryParse(Preferences.Player.GetText(key, ""), out var since) && ServerTimeManager.GetServerUnixTime() < since + MuteTime)
            return;
        Preferences.Player.Delete(key);
        Waiting.FirstOrDefault(former => former.resp.PlayerId == invitation.PlayerId)?.Close();
        if (ScreenManager.Instance.CreateMenu<ViewBeinvitedPlayer>(UIPath.UI_BeInvitePlayer) is { } window)
            window.Ask(invitation);
    }

    protected internal override void SetCovered(bool isCovered) => base.SetCovered(isCovered || Waiting.Last() != this);

    static string MuteOf(string playerId) => $"invite_{LocalPlayerData.id}_{playerId}";

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/Item/YesBtn", Enter);
        RegistButtonSound("NoBtn", "Close");
        RegistButtonAction("Panel/Item/NoBtn", Refuse);
        RegistButtonAction("Panel/LimitBtn", () => SetActive(SceneObject, "Panel/LimitBtn/Select", isLimit = !isLimit));
        // The question belongs to the line that has brought it.
        Receive<EngineMessage.LoginResp_103>(_ => Close());
        // Two may have asked each other, or somebody else has said yes.
        Receive<PlayerMessage.ReplyInviteMatchingResp_1015>(reply =>
        {
            if (reply.ReplyResult == TeamMark.Yes)
                Close();
        });
    }

    void Ask(PlayerMessage.BeInvitedMatchingResp_1014 invitation)
    {
        resp = invitation;
        SetPlainText("Panel/Tip", invitation.PlayerName + Tool.GetFont("想和您組隊遊戲！"));
        SetPlainText("Panel/Item/Name", invitation.PlayerName);
        var cup = SceneObject.Find("Panel/Item/Cup")!;
        cup.SetText("Value", Tool.NumberToUint(invitation.TrophyNum));
        TrophyCup.ShowLevel(cup, invitation.TrophyNum);
        TrophyCup.Show(cup.Find("CupKinra")!, invitation.TrophyNum);
        PlayerKit.SetSeatHead(SceneObject.Find("Person/HeadIMG")!, invitation.PlayerIoc, invitation.PlayerRole, invitation.UseHeadBoxId);
        foreach (var question in Waiting)
            question.SetCovered(false);
    }

    void Enter()
    {
        if (PlayerManager.HasPartner)
            PWTool.ShowMinTips("已有队伍，请勿重复加入", canRepeat: false);
        else
            Reply(TeamMark.Yes);
        Close();
    }

    void Refuse()
    {
        if (isLimit)
            Preferences.Player.Set(MuteOf(resp.PlayerId), $"{ServerTimeManager.GetServerUnixTime()}");
        Reply(TeamMark.No);
        Close();
    }

    void Reply(int result) => NetControl.Request(
        new PlayerMessage.ReplyInviteMatchingReq_1015 { PlayerId = resp.PlayerId, PlayType = resp.PlayType, ReplyResult = result });
}
