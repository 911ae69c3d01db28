/*
 * Fills the member tab of the association window, filters it by a search word, and lets an officer
 * promote, demote or put out a member. The constructor wires the buttons once; Open then runs
 * whenever the window shows the tab and draws the rows from window.Members. A row's button goes
 * through OpenMenu to ShowChosen, which keeps the member in m_SelectOpearPlayer for the panel's
 * buttons; OnClickOperaBtn checks the rights and sends the request. The member list isn't changed
 * here: the window hears the answer, asks for the association again and redraws.
 */
using Game.Data;
using static Game.Data.AssociationPost;
using static Game.Data.PostChange;

namespace Game.Hall;

/// <summary>The members: who they are, what they have given, and what an officer may do about them.</summary>
sealed class AssociationMembers
{
    const string List = "Pages/Member", Search = $"{List}/SeachAssoc", Menu = "Chairman", Panel = $"{Menu}/OperaPanel";

    readonly ViewAssociationDetail window;
    readonly SceneObject page;
    /// <summary>
    /// Set by ShowChosen and kept when the menu closes, so that OnClickOperaBtn can close the menu
    /// first and still read it.
    /// </summary>
    AssociationMessage.MsgAssociationMember? m_SelectOpearPlayer;
    /// <summary>
    /// The search word in force; while it is empty everybody is shown, since every string contains
    /// the empty one.
    /// </summary>
    string words = "";

    public AssociationMembers(ViewAssociationDetail window)
    {
        (this.window, page) = (window, window.Page("Member"));
        page.OnPress($"{List}/BeginSearch", () => OnSearchAssociation(isCancle: false));
        page.OnPress($"{Search}/StopSearch", () => OnSearchAssociation(isCancle: true));
        page.Find<InputField>(Search)!.OnSubmit.Add(_ => OnSearchAssociation(isCancle: false));
        page.OnPress($"{List}/Out", OnClickOutAssoc);
        page.OnPress(Menu, CloseMenu);
        // The panel's buttons are named by the number of their operation, so one value finds the
        // button and later goes to the server as Type.
        foreach (var operation in new[] { PutOut, Promote, Demote })
            page.OnPress($"{Panel}/{operation}", () => OnClickOperaBtn(operation));
    }

    UIScrollControl Cells => page.Find<UIScrollControl>($"{List}/Scroll View")!;

    /// <summary>
    /// Matches any part of the name or the id, and tells upper from lower case.
    /// </summary>
    AssociationMessage.MsgAssociationMember[] Shown =>
        [.. window.Members.Where(member => member.PlayerName.Contains(words) || member.PlayerId.Contains(words))];

    /// <param name="openApplicants">Shows the page of the second tab.</param>
    public void Open(Action openApplicants)
    {
        page.SetActive("Lables/Apply", OwnAssociation.May(post => post.operateApply));
        page.Find<Tabs>("Lables")!.Open(tab =>
        {
            if (tab == "Apply")
                openApplicants();
            else
                RefreshAssocMember();
        });
    }

    public void CloseMenu() => page.SetActive(Menu, false);

    void RefreshAssocMember()
    {
        // Shown builds a new array on each read. One copy keeps count and rows in step, even if
        // window.Members is cleared and filled again while the list still asks for rows.
        var members = Shown;
        Cells.Open(members.Length, (index, row) => Fill(members[index], row), isInit: false);
        // Counts the whole association, whatever the search leaves in the list.
        page.SetText($"{List}/OnLine/Count",
            $"<color=#00FF1E>{window.Members.Count(member => member.IsOnline)}</color>/{window.Members.Count}");
        if (!page.Find(Menu)!.IsActive)
            return;
        // Each answer brings new records, so the chosen member is sought again by id, among all
        // members and not just those found. If the member is gone, the menu closes.
        if (window.Members.FirstOrDefault(member => member.PlayerId == m_SelectOpearPlayer?.PlayerId) is { } chosen)
            ShowChosen(chosen);
        else
            CloseMenu();
    }

    void Fill(AssociationMessage.MsgAssociationMember member, SceneObject row)
    {
        var isOwn = member.PlayerId == LocalPlayerData.id;
        row.SetImage("", isOwn ? "row-on" : "row");
        PlayerRow.Show(row, member.PlayerId, member.PlayerName, member.Ioc, member.RoleId, member.UseHeadBoxId);
        AssociationKit.ShowPost(row.Find("Position")!, member.PositionId);
        row.SetPlainText("Lv", $"Lv.{member.PlayerLevel}");
        row.SetPlainText("Contribution", Tool.NumberToUint(member.Contribution));
        row.SetPlainText("Tax", Tool.NumberToUint(member.PayTaxes));
        row.SetActive("Status/Online", member.IsOnline);
        row.SetText("Status", member.IsOnline ? "在線" : AwayFor(TimeSpan.FromMilliseconds(member.Time)));
        row.SetTextColor("Status", Tool.HexToColor(member.IsOnline ? "24743FFF" : "7A6852FF"));
        row.SetActive("Self", isOwn);
        // MayChange wants the right over posts and a post id smaller than the member's. The
        // smaller id ranks higher, so holders of the same post can't change each other.
        row.SetActive("FuncBtn", !isOwn && MayChange(member));
        row.OnPress("FuncBtn", () => OpenMenu(member, row.Find("FuncBtn")!));
    }

    /// <summary>
    /// The first arm that fits wins and smaller units are dropped: 3 days and 5 hours give 3天, 59
    /// seconds give 0 minutes, and from 7 days on it stays at 7天.
    /// </summary>
    static string AwayFor(TimeSpan time) => time switch
    {
        { TotalDays: >= 7 } => "7天",
        { Days: > 0 } => $"{time.Days}天",
        { Hours: > 0 } => TextLanguage.Choose($"{time.Hours}小时", $"{time.Hours}小時"),
        _ => TextLanguage.Choose($"{time.Minutes}分钟", $"{time.Minutes}分鐘"),
    };

    void OnSearchAssociation(bool isCancle)
    {
        var field = page.Find<InputField>(Search)!;
        if (isCancle)
        {
            // Emptied first, so that the word read from the field below is empty and the filter
            // falls away.
            field.SetSilently("");
        }
        else if (field.Content == "")
        {
            // Leaves before words is set: the former search and its list stay in force.
            PWTool.ShowMinTips("搜索關鍵字為空", canRepeat: true);
            return;
        }
        words = field.Content;
        page.SetActive($"{Search}/StopSearch", words != "");
        RefreshAssocMember();
    }

    // ---- Posts

    static bool MayChange(AssociationMessage.MsgAssociationMember member) =>
        OwnAssociation.MayOrLetsIn(post => post.operatePosition) && OwnAssociation.May(post => post.id < member.PositionId);

    /// <summary>The post to which an operation leads; -1 where there is none.</summary>
    static int TargetOf(AssociationMessage.MsgAssociationMember member, int operation) =>
        DataManager.Instance.AssociationPositionTable.GetValueOrDefault(member.PositionId) is not { } post ? -1
        : operation == Promote ? post.upId
        : post.downId;

    /// <summary>
    /// Runs when the menu opens and on each refresh while it is open, so name, post and buttons
    /// follow the newest record.
    /// </summary>
    void ShowChosen(AssociationMessage.MsgAssociationMember member)
    {
        m_SelectOpearPlayer = member;
        page.SetPlainText($"{Panel}/Who/Name", member.PlayerName);
        AssociationKit.ShowPost(page.Find($"{Panel}/Who/Position")!, member.PositionId);
        // The step up is open if it ends below the leader's post. If it ends at that post, only
        // the leader may take it, since it hands the office over.
        page.Find<Button>($"{Panel}/{Promote}")!.Interactable =
            TargetOf(member, Promote) is var up && (up > Leader || up == Leader && OwnAssociation.May(post => post.id == Leader));
        page.SetOpen($"{Panel}/{Demote}", TargetOf(member, Demote) > 0);
    }

    void OpenMenu(AssociationMessage.MsgAssociationMember member, SceneObject button)
    {
        ShowChosen(member);
        page.SetActive(Menu, true);
        var (panel, rect) = (page.Find<RectTransform>(Panel)!, (RectTransform)button.Transform);
        // Goes through world space because button and panel may hang under different parents; the
        // shift below is then made in the panel's own coordinates.
        panel.Position = rect.ToWorld(new(rect.Rect.Center, 0));
        // Below the button, or above where the page ends.
        var half = rect.Size.Y / 2;
        // Compares the panel's lower edge with that of the page. With a page 1000, a panel 300 and
        // a button 60 high, a centre at -200 gives -530, which is under -500, so the panel moves
        // up by 330. A centre at -100 gives -430, and it moves down by 28.
        var isLow = panel.AnchoredPosition.Y - panel.Size.Y - half < -((RectTransform)page.Transform).Size.Y / 2;
        panel.AnchoredPosition += new System.Numerics.Vector2(0, isLow ? panel.Size.Y + half : -half + 2);
    }

    void OnClickOperaBtn(int operation)
    {
        CloseMenu();
        // The local member is what a question asked below will send, even if another one is chosen
        // before it is answered.
        if (m_SelectOpearPlayer is not { } member)
            return;
        // For PutOut this yields the post below, which has no meaning there; that branch comes
        // before target is read.
        var target = TargetOf(member, operation);
        if (member.PlayerId == LocalPlayerData.id)
        {
            PWTool.ShowMinTips("不能對自己進行操作", canRepeat: true);
        }
        else if (!MayChange(member))
        {
            // Checked again although the row's button is hidden without the right: posts may have
            // changed since the row was drawn.
            PWTool.ShowMinTips("當前操作權限不足", canRepeat: true);
        }
        else if (operation == Demote && member.PositionId == Member)
        {
            PWTool.ShowMinTips("當前成員已經是普通會員", canRepeat: true);
        }
        else if (operation == PutOut)
        {
            Ask(TextLanguage.Choose(
                $"确定请 {Tool.InRichText(member.PlayerName)} 离开公会？",
                $"確定請 {Tool.InRichText(member.PlayerName)} 離開公會？"));
        }
        else if (target == Leader)
        {
            // Comes before the count of places: the leader still holds the post at this moment, so
            // a limit of 1 would refuse the handover.
            Ask(TextLanguage.Choose(
                $"确定把会长职位转让给 {Tool.InRichText(member.PlayerName)}？",
                $"確定把會長職位轉讓給 {Tool.InRichText(member.PlayerName)}？"));
        }
        else if (DataManager.Instance.AssociationPositionTable.GetValueOrDefault(target) is { memberLimit: > 0 } post
            && window.Members.Count(other => other.PositionId == target) >= post.memberLimit)
        {
            // A memberLimit of 0 sets no bound. With a limit of 2, two holders in the loaded list
            // keep out a third.
            PWTool.ShowMinTips("職位人數已滿,請先調整人員配置", canRepeat: true);
        }
        else
        {
            Send();
        }

        void Ask(string question) => PWTool.ShowTips("提示", question, Alignment.MiddleCenter, Send, null);

        // Nobody waits for the end here: the window receives this response itself and calls
        // GetAssocInfo.
        void Send() => Pending.Send<AssociationMessage.OperateAssociationPositionResp_6009>(
            new AssociationMessage.OperateAssociationPositionReq_6009 { PlayerId = member.PlayerId, Type = operation });
    }

    void OnClickOutAssoc()
    {
        // A leader has to hand the post over first, by promoting somebody else; other members are
        // asked once and then go through window.Leave.
        if (OwnAssociation.May(post => post.id == Leader))
            PWTool.ShowMinTips("當前職位為公會會長，請先進行職位調配操作", canRepeat: true);
        else
            PWTool.ShowTips("提示", "確定退出公會？", Alignment.MiddleCenter, window.Leave, null);
    }
}
