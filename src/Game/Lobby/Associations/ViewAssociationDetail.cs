/*
 * Holds the association that is shown, its members and the player's own place in it, and hands
 * them to the parts that draw the tabs. Created makes the parts and listens to the managers;
 * Started asks the server if SetAssocData hasn't brought an association. Every new record goes
 * through Take, which opens the tabs the first time and redraws the current one later. Show picks
 * the part for a tab, while the event handlers decide whether a redraw is enough or the server has
 * to be asked again.
 */
namespace Game.Hall;

/// <summary>The house of an association: its front, its people, and what they do together. Guests see the front only.</summary>
public sealed class ViewAssociationDetail : PopWindowBase
{
    const string Root = "Panel/BGPanel", Front = "AssocInfo", Store = "Store";

    /// <summary>Seconds from one look at what others do here to the next.</summary>
    const float LookAround = 30;

    /// <summary>
    /// One list for the window's whole life, cleared and refilled with each answer. Members hands
    /// out this same list, so whoever keeps it sees it change.
    /// </summary>
    readonly List<AssociationMessage.MsgAssociationMember> m_AssocMembers = [];
    AssociationFront front = null!;
    AssociationRoom room = null!;
    AssociationMembers members = null!;
    AssociationApplicants applicants = null!;
    AssociationMissions missions = null!;
    AssociationStore store = null!;
    AssociationBuildings buildings = null!;

    bool isMyself = true;
    /// <summary>
    /// Kept after it has ended: OnPlayerEvent tells by it whether the player chose to leave or was
    /// put out.
    /// </summary>
    Pending? leaving;

    /// <summary>The association that is shown; null until the server has told of it.</summary>
    public AssociationMessage.MsgAssociation? m_AssociationData { get; private set; }

    /// <summary>The player's place in it; null for guests.</summary>
    public AssociationMessage.MsgAssociationMember? m_SelfAssocMemberInfo { get; private set; }

    public IReadOnlyList<AssociationMessage.MsgAssociationMember> Members => m_AssocMembers;

    Tabs Lables => SceneObject.Find<Tabs>($"{Root}/Lables")!;

    /// <summary>Whether the player is at home here, and not a guest.</summary>
    public bool IsOwn => m_AssociationData != null
        ? m_SelfAssocMemberInfo != null && m_AssociationData.Id == OwnAssociation.Id
        : OwnAssociation.IsMember;

    public SceneObject Page(string name) => SceneObject.Find($"{Root}/Pages/{name}")!;

    /// <summary>Shows an association. Without a call the window shows the player's own.</summary>
    /// <param name="self">The player's place in it; null for guests.</param>
    /// <param name="isMy">Without it even members see the front only.</param>
    public void SetAssocData(AssociationMessage.MsgAssociation assoc, AssociationMessage.MsgAssociationMember? self, bool isMy)
    {
        // Set before Take, because the first Take opens the tabs and isMyself decides which of
        // them are seen.
        isMyself = isMy;
        // Fills m_AssociationData, so that Started, if it runs later, needn't ask for the
        // association.
        Take(assoc, self);
        AssociationManager.GetAssocMember(assoc.Id);
    }

    /// <summary>Goes to the gift boxes of the store.</summary>
    public void ShowStore()
    {
        store.Begin();
        Lables.Choose(Store);
    }

    /// <summary>Asks for the association as it is now; the manager asks for its members then.</summary>
    public void GetAssocInfo() =>
        NetControl.Request(new AssociationMessage.GetAssociationReq_6004 { AssociationId = m_AssociationData?.Id ?? OwnAssociation.Id });

    public void Leave() => leaving = Pending.Send<AssociationMessage.QuitAssociationResp_6008>(
        new AssociationMessage.QuitAssociationReq_6008(), SceneObject.Find<Button>($"{Root}/Pages/Member/Pages/Member/Out"));

    protected override void Created()
    {
        base.Created();
        // The parts look up their pages through this window and must exist before the listeners
        // below, which call into them.
        front = new(this);
        room = new(this);
        members = new(this);
        applicants = new(this);
        missions = new(this);
        store = new(this);
        buildings = new(this);

        // Hidden until Open, so that no empty page is seen while the server is asked.
        SetActive(SceneObject, $"{Root}/Pages", false);
        AssociationManager.Listen(this, OnAssociationEvent);
        PlayerManager.Listen(this, (_, _) => OnPlayerEvent());
        ChatManager.Listen(this, room.OnChatEventHandle);

        Receive<AssociationMessage.OperateAssociationApplyResp_6007>(applicants.OnOperateAssociationApplyHandle);
        // These three answers aren't written into the shown record; a fresh one is fetched and
        // comes back through OnAssociationEvent.
        Receive<AssociationMessage.OperateAssociationPositionResp_6009>(_ => GetAssocInfo());
        Receive<AssociationMessage.ChangeAssociationApplyLevelLimitResp_6011>(_ => GetAssocInfo());
        Receive<AssociationMessage.ChangeAssociationTaxRateResp_6012>(_ => GetAssocInfo());

        Receive<AssociationMessage.AssociationUpgradeResp_6014>(answer =>
        {
            PWTool.ShowMinTips("公會升級成功", canRepeat: true);
            // What the next level costs is seen before the record comes: the button can be pressed again.
            if (answer.Level > 0 && m_AssociationData is { } association)
            {
                association.Level = answer.Level;
                association.Funds = answer.Funds;
                association.Exp = answer.Exp;
            }
            // Draws at once from the values just set; the request after it then brings the full
            // record.
            Refresh();
            GetAssocInfo();
        });

        Receive<AssociationMessage.AssociationUpgradeBuildingResp_6015>(answer =>
        {
            // At level 0 nothing was raised.
            if (answer.Level == 0)
                return;
            PWTool.ShowMinTips("公會技能升級成功", canRepeat: true);
            m_AssociationData?.Funds = answer.Funds;
            // Without an association the empty list makes the loop do nothing.
            foreach (var building in m_AssociationData?.MsgAssociationBuilding.Where(building => building.Id == answer.BuildingId) ?? [])
                building.Level = answer.Level;
            Refresh();
            GetAssocInfo();
        });

        Receive<AssociationMessage.QuitAssociationResp_6008>(_ => OnQuitAssociationHandle());
    }

    protected override void Started()
    {
        base.Started();
        if (m_AssociationData == null)
        {
            var request = new AssociationMessage.GetAssociationReq_6004 { AssociationId = OwnAssociation.Id };
            // The association itself arrives through OnAssociationEvent; only failure is handled
            // here. The window then closes, unless it is already gone or another way has brought
            // the data.
            Pending.Send<AssociationMessage.GetAssociationResp_6004>(request).HoweverLate().Ended += end =>
            {
                if (end == PendingEnd.Answer || !this.IsAlive() || m_AssociationData != null)
                    return;
                PWTool.ShowMinTips("暫時找不到這個公會，請稍後再試", canRepeat: true);
                Close();
            };
        }
        Every(LookAround, GetAssocInfo);
    }

    void Open()
    {
        // The front is there for everybody; the other tabs need both isMyself and a player who is
        // at home here.
        foreach (var tab in SceneObject.Find($"{Root}/Lables")!.Transform.Children.ToArray())
            tab.SceneObject.IsActive = tab.Name == Front || isMyself && IsOwn;
        SetActive(SceneObject, $"{Root}/Wait", false);
        SetActive(SceneObject, $"{Root}/Pages", true);
        // Stays false while Lables.Open runs, so a callback made during it doesn't ask again for
        // the record that has just come.
        var isOpen = false;
        Lables.Open(page =>
        {
            // The menu belongs to one member's row and would otherwise stay open over another tab.
            members.CloseMenu();
            Show(page);
            // Others give, play, come and go meanwhile.
            if (isOpen)
                GetAssocInfo();
            if (page == "Task")
                AssociationManager.GetMissions();
        });
        isOpen = true;
    }

    void Take(AssociationMessage.MsgAssociation assoc, AssociationMessage.MsgAssociationMember? self)
    {
        // Must be read before the next line overwrites m_AssociationData.
        var isFirst = m_AssociationData == null;
        (m_AssociationData, m_SelfAssocMemberInfo) = (assoc, self);
        if (isFirst)
            Open();
        else
            Refresh();
    }

    void Refresh()
    {
        // Calls Show directly and not the tabs' callback: that one asks the server, whose answer
        // ends here again through Take, and the two would keep each other going.
        if (m_AssociationData != null && Lables.Chosen != "")
            Show(Lables.Chosen);
    }

    void Show(string page)
    {
        SetActive(SceneObject, "Panel/Points", page == Store);
        switch (page)
        {
            case Front:
                front.Show();
                room.Open();
                break;
            case "Member":
                members.Open(applicants.Open);
                break;
            case "Task":
                missions.Show();
                break;
            case Store:
                store.Open();
                break;
            case "Skill":
                buildings.Open();
                break;
        }
    }

    void OnAssociationEvent(DataEvent change, object? news)
    {
        switch (news)
        {
            // Answers about other associations pass by. Until a first record is here, the player's
            // own id decides.
            case AssociationMessage.GetAssociationResp_6004 { MsgAssociation: { } association } answer
                    when association.Id == (m_AssociationData?.Id ?? OwnAssociation.Id):
                Take(association, answer.MsgAssociationMember);
                break;
            // The list is checked by the manager's MembersOf, which tells whose members it holds.
            case AssociationMessage.GetAssociationMembersResp_6010 answer
                    when AssociationManager.MembersOf == (m_AssociationData?.Id ?? OwnAssociation.Id):
                m_AssocMembers.Clear();
                m_AssocMembers.AddRange(answer.MsgAssociationMember);
                Refresh();
                break;
            // The answer is taken for the association alone, so the player's place is carried
            // over; passing null would turn a member into a guest.
            case AssociationMessage.ChangeAssociationInfoResp_6003 { MsgAssociation: { } association }
                    when association.Id == m_AssociationData?.Id:
                PWTool.ShowMinTips("修改成功", canRepeat: true);
                Take(association, m_SelfAssocMemberInfo);
                break;
            case AssociationMessage.GetAssociationApplyListResp_6006 when Lables.Chosen == "Member":
                applicants.Refresh();
                break;
            case AssociationMessage.AssociationReceiveFreeGiftResp_6017 when Lables.Chosen == Store:
            case AssociationMessage.AssociationDonateResp_6013 when Lables.Chosen == "Skill":
            // Has to stand before the plain case for 5012 further down: on the "Task" tab a
            // mission update just redraws, on the others it asks for the association anew.
            case MissionMessage.GetAssociationMissionDataResp_5010 or MissionMessage.AssociationMissionUpdateResp_5012
                    when Lables.Chosen == "Task":
                Refresh();
                break;
            case MissionMessage.CommitAssociationMissionResp_5011:
                // Redraws the mission list at once, then asks for the association, whose record
                // the claim may have changed.
                Refresh();
                GetAssocInfo();
                break;
            // Somebody has played or given something.
            case MissionMessage.AssociationMissionUpdateResp_5012:
                GetAssocInfo();
                break;
        }
    }

    void OnPlayerEvent()
    {
        // Guests have no place to lose. While a request to leave is running, its own answer takes
        // care of the rest.
        if (m_SelfAssocMemberInfo == null || leaving is { IsOver: false })
            return;
        // m_AssociationData can't be null here, since Take sets it together with the player's
        // place.
        if (m_AssociationData!.Id == OwnAssociation.Id)
        {
            // These two tabs are redrawn when the player's record changes; the store, for one,
            // reads purchase counts and the free gift from it.
            if (Lables.Chosen is Store or "Skill")
                Refresh();
            return;
        }
        // The record names another association or none: the player has left or was put out. A
        // leaving that has ended without its answer still leads to the hall, while somebody put
        // out gets a notice.
        GoOut();
        // The answer to whoever has left may be lost.
        if (leaving != null)
            ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationHall);
        else
            PWTool.ShowMinTips("你已經不是這個公會的成員", canRepeat: true);
    }

    void OnQuitAssociationHandle()
    {
        if (m_AssociationData != null)
            SDKMessager.GameEvent("GUILD_EXIT", AssociationKit.Report("GUILD_JOIN_GUILD", m_AssociationData));
        // The old window goes first, so that the hall isn't opened on top of it and closed along
        // with it by CloseAbove.
        GoOut();
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationHall);
    }

    /// <summary>Whoever doesn't belong here any more has nothing to change, either.</summary>
    void GoOut()
    {
        // Windows opened on top of this one go first, then the window itself.
        ScreenManager.Instance.CloseAbove(this);
        Close();
    }
}
