/*
 * Sends a complaint about one player, with a reason picked from a list and free text. Open creates
 * the window and SetReportPlayerID fills in the person before it pops up; Send then gathers the
 * fields, and the server's response thanks the player and closes the window.
 */
namespace Game.Hall;

/// <summary>Tells the house about somebody who spoils the game.</summary>
public sealed class ViewReport : PopWindowBase
{
    Dropdown mDropdown = null!;
    InputField mReportContent = null!;
    string mPlayerId = "";

    public override bool NeedEffectBG => false;

    /// <summary>A press beside it takes no words away.</summary>
    protected override bool EnableCloseMask => false;

    public static void Open(string playerName, string id) =>
        ScreenManager.Instance.CreateMenu<ViewReport>(UIPath.UI_Report)?.SetReportPlayerID(playerName, id);

    /// <summary>Says who is meant, and lets the window pop up.</summary>
    public void SetReportPlayerID(string playerName, string id)
    {
        mPlayerId = id;
        SetPlainText("Panel/PlayerName/Name", playerName);
        PopWindow(0);
    }

    protected override void Created()
    {
        // Set before the base class runs, since SetReportPlayerID pops the window itself once the
        // name is in place.
        AutoPopWindow = false;
        base.Created();
        mDropdown = SceneObject.Find<Dropdown>("Panel/ReportReason/Dropdown")!;
        mReportContent = SceneObject.Find<InputField>("Panel/InputField")!;
        Receive<PlayerMessage.ComplaintPlayerResp_1020>(_ =>
        {
            PWTool.ShowMinTips("發送成功，感謝您的反饋!", canRepeat: true);
            Close();
        });
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Send", Send);
    }

    /// <summary>
    /// The type sent is the place of the chosen option, and its text goes along: reordering the
    /// dropdown's options changes which number a reason is sent under.
    /// </summary>
    void Send() => Pending.Send<PlayerMessage.ComplaintPlayerResp_1020>(new PlayerMessage.ComplaintPlayerReq_1020
    {
        ComplaintPlayerId = mPlayerId,
        Type = mDropdown.Value,
        TypeDesc = mDropdown.Options[mDropdown.Value],
        Reason = mReportContent.Content,
    }, SceneObject.Find<Button>("Panel/Send"));
}
