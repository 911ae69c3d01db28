/*
 * Fills the front page of an association, the player's own or one that is only visited. Show
 * writes the common facts into either the Own or the Guest block, adds ShowOwn for the player's
 * own association, and lets ShowRights decide which controls appear. Edits of label, notice and
 * signature go through AssociationChange or a text window, while Upgrade sends its own request.
 * Everything reads the window's current data, which must be there before Show or a press.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The front of an association: its sign, who leads it, how it stands.
/// Those who may change something find a pencil there.
/// </summary>
sealed class AssociationFront
{
    /// <summary>
    /// Own and Guest are alternatives, but Show writes the same child paths under whichever is
    /// active, so a fact added there needs its place in both.
    /// </summary>
    const string Info = "Info", Own = $"{Info}/OtherFunc", Guest = $"{Info}/Visit";
    const int LongName = 6, Leaders = 3;

    /// <summary>The margins of the notice, which leaves a row free only where officers have buttons.</summary>
    const float Left = 28, Top = 452, Edge = 24, ButtonRow = 82;

    readonly ViewAssociationDetail window;
    readonly SceneObject page;

    public AssociationFront(ViewAssociationDetail window)
    {
        (this.window, page) = (window, window.Page("AssocInfo"));
        // The options follow the table's order, and a label's id is taken to be its place plus
        // one: id 3 is the option at place 2. The table's ids therefore have to run from 1 without
        // gaps.
        Label.Options = [.. DataManager.Instance.AssociationLabelTable.Values.Select(label => Tool.GetFont(label.name))];
        // When the change fails, the dropdown goes back to the label still in the data. The page
        // may be gone by the time the answer comes, hence the check.
        Label.OnValueChanged.Add(place => AssociationChange.Send(info => info.LabelId = place + 1, null, isDone =>
        {
            if (!isDone && page.IsAlive())
                Label.SetSilently(Data.LabelId - 1);
        }));
        page.OnPress($"{Info}/Icon", () =>
            ScreenManager.Instance.CreateMenu<ViewAssociationModifIcon>(UIPath.UI_AssociationModifIcon)?.SetAssocData(Data));
        // The text is read at the press, not when the page is built, so the editor starts from the
        // latest notice.
        page.OnPress($"{Own}/Notice/ModifNotice", () => Write("修改通告", Data.Notice, (info, text) => info.Notice = text));
        page.OnPress($"{Own}/ModifSign", () => Write("修改簽名", Data.Content, (info, text) => info.Content = text));
        page.OnPress($"{Own}/TaxRate/ModifRate", () => ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationModifRate));
        page.OnPress($"{Own}/Upgrade", Upgrade);
    }

    AssociationMessage.MsgAssociation Data => window.m_AssociationData!;

    Dropdown Label => page.Find<Dropdown>($"{Info}/Type")!;

    public void Show()
    {
        var (isOwn, level) = (window.IsOwn, AssociationKit.LevelOf(Data));
        page.SetImage($"{Info}/Icon", AssociationKit.EmblemOf(Data.IconId));
        page.SetPlainText($"{Info}/Title/Name", Data.Name);
        page.Find<Text>($"{Info}/Title/Name")!.FontSize = Data.Name.Length > LongName ? 22 : 27;
        page.SetPlainText($"{Info}/Title/Number", $"{Data.Id}");
        page.SetText($"{Info}/Label", DataManager.Instance.AssociationLabelTable.GetValueOrDefault(Data.LabelId)?.name ?? "");
        Label.SetSilently(Data.LabelId - 1);
        ShowLeaders();
        page.SetActive(Own, isOwn);
        page.SetActive(Guest, !isOwn);

        var facts = isOwn ? Own : Guest;
        // Members arrive in an answer of their own, later than the association. The larger number
        // is shown, so with none loaded and a count of 12 it reads 12 rather than 0.
        page.SetText($"{facts}/Count/Value",
            $"<color=#FF0000>{Math.Max(window.Members.Count, Data.MemberCount)}</color>/{level.memberLimit}");
        page.SetText($"{facts}/RuHuiDengJi/Value", Limit(Data.ApplyLevelLimit, AssociationKit.LeastLevel));
        page.SetText($"{facts}/RuHuiJiangBei/Value", Limit(Data.ApplyTrophyNumLimit, AssociationKit.LeastTrophies));
        page.SetPlainText($"{facts}/Lv/Value", $"{Data.Level}");
        if (isOwn)
            ShowOwn(level);
        ShowRights(isOwn);

        // Requirements below the least value read as none: with a least level of 5, a limit of 4
        // shows no restriction and 5 shows 5.
        static string Limit(int value, int least) => value < least ? "無限制" : $"{value}";
    }

    void ShowOwn(AssociationLevelData level)
    {
        ShowBar("Exp", level.exp, Data.Exp);
        ShowBar("Money", level.funds, Data.Funds);
        // The member list is asked first, then the window's own record of the player; with
        // neither, 0 is shown.
        page.SetPlainText($"{Own}/Contribute/Value", Tool.NumberToUint(
            (window.Members.FirstOrDefault(member => member.PlayerId == LocalPlayerData.id) ?? window.m_SelfAssocMemberInfo)
                ?.Contribution ?? 0));
        // The rate is kept in hundredths of a percent, so 250 reads 2.5%.
        page.SetPlainText($"{Own}/TaxRate/Value", $"{Data.TaxRate / 100m:0.0}%");
        if (Data.Notice == "")
            page.SetText($"{Own}/Notice/Text/Viewport/Content/Text", "會長太懶了，沒有在這裏留下任何東西！");
        else
            page.SetPlainText($"{Own}/Notice/Text/Viewport/Content/Text", Tool.GetFont(Data.Notice));
        page.SetPlainText($"{Own}/Next/Value", $"{Data.Level + 1}");

        void ShowBar(string name, long needed, long held)
        {
            page.SetText($"{Own}/{name}/Count", $"{needed}/<color={(held < needed ? "red" : "#00ff30")}>{held}</color>");
            // A need of 0 gives a full bar instead of a division by zero. The cast keeps the
            // fraction, so 50 of 200 is 0.25, and anything beyond the need stops at 1.
            page.Find<Slider>($"{Own}/{name}/Slide")!.Value = needed > 0 ? Math.Min(1, (float)held / needed) : 1;
        }
    }

    /// <summary>What a post doesn't allow isn't offered.</summary>
    void ShowRights(bool isOwn)
    {
        // The rights of OwnAssociation concern the player's own association, so each is joined
        // with isOwn; otherwise an officer would find pencils on a foreign one.
        var mayChange = isOwn && OwnAssociation.May(post => post.operateChangeInfo);
        page.SetActive($"{Info}/Type", mayChange);
        page.SetActive($"{Info}/Label", !mayChange);
        page.Find<Button>($"{Info}/Icon")!.Interactable = mayChange;
        page.SetActive($"{Info}/Icon/Edit", mayChange);
        page.SetActive($"{Own}/Notice/ModifNotice", mayChange);
        page.SetActive($"{Own}/ModifSign", mayChange);
        page.SetActive($"{Own}/TaxRate/ModifRate", isOwn && OwnAssociation.May(post => post.operateChangeTaxRate));
        var leads = isOwn && OwnAssociation.May(post => post.id == AssociationPost.Leader);
        page.SetActive($"{Own}/Upgrade", leads);
        // Hidden at the top level, where ShowOwn would still have written a level that doesn't
        // exist.
        page.SetActive($"{Own}/Next", leads && Data.Level < AssociationKit.TopLevel);
        page.Find<RectTransform>($"{Own}/Notice")!.Fill(Left, Top, Edge, mayChange || leads ? ButtonRow : Edge);
    }

    /// <summary>
    /// A smaller post number ranks higher, so the leader comes first and then the deputies, three
    /// rows at most.
    /// </summary>
    void ShowLeaders() => Rows.Fill(page.Find($"{Info}/SeniorMember")!,
        window.Members.Where(member => member.PositionId <= AssociationPost.Deputy).OrderBy(member => member.PositionId).Take(Leaders),
        (member, row) =>
        {
            PlayerRow.Show(row, member.PlayerId, member.PlayerName, member.Ioc, member.RoleId, member.UseHeadBoxId);
            row.SetImage("", $"LeaderKuang_{member.PositionId}");
            AssociationKit.ShowPost(row.Find("Post")!, member.PositionId);
            row.SetPlainText("Lv", $"Lv.{member.PlayerLevel}");
        });

    // ---- What officers do

    static void Write(string title, string text, Action<AssociationMessage.ChangeAssociationInfoReq_6003, string> set) =>
        ScreenManager.Instance.CreateMenu<ViewAssociationModifContent>(UIPath.UI_AssociationModifContent)
            ?.ModifEvent(title, text, DataManager.Instance.AssociationSetting.contentLimit, set);

    void Upgrade()
    {
        // The row of the present level holds what the next one costs. Funds and experience are
        // checked before the top level, so at the top a shortage is what the player hears of
        // first.
        var level = AssociationKit.LevelOf(Data);
        if (Data.Funds < level.funds || Data.Exp < level.exp)
        {
            PWTool.ShowMinTips("公會資金或經驗不足", canRepeat: true);
        }
        else if (Data.Level >= AssociationKit.TopLevel)
        {
            PWTool.ShowMinTips("公會等級已滿", canRepeat: true);
        }
        else
        {
            var request = new AssociationMessage.AssociationUpgradeReq_6014();
            Pending.Send<AssociationMessage.AssociationUpgradeResp_6014>(request, page.Find<Button>($"{Own}/Upgrade"));
        }
    }
}
