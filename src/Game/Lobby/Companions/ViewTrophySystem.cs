/*
 * Lists the companions of RoleKit.Everybody in a scrolling view under the honour roads. The
 * listeners set up in Created lead nearly everything to RefreshRoleInfo, which refills m_RoleList
 * and either opens the view, the first time, or redraws it in place. A repeating clock touches
 * just the cells with a running trial. Pressing a cell opens ViewRolePanel for that companion.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The collection: everybody who can sit with the player, with the roads of honour above them.</summary>
public sealed class ViewTrophySystem : PopWindowBase
{
    const float ClockTime = .5f;

    /// <summary>
    /// The cells read this very list when they are drawn, so it is cleared and refilled, never
    /// replaced.
    /// </summary>
    readonly List<RoleData> m_RoleList = [];
    UIScrollControl m_UIScrollControl = null!;
    HonourRoads roads = null!;
    RoleCell cells = null!;
    /// <summary>
    /// Tells the first fill from later ones: Open may scroll the list, and only RefreshLayoutUI
    /// runs afterwards.
    /// </summary>
    bool isInit;

    protected override void Created()
    {
        base.Created();
        m_UIScrollControl = SceneObject.Find<UIScrollControl>("Panel/RoleScrollView")!;
        roads = new(SceneObject.Find("Panel/HonorPanel")!);
        cells = new(SceneObject.Find<OwnFigure>("OwnFigure")!, OnClickRoleDetail);
        Subscribe();
        ILInvokeRepeating(RefreshTime, .2f, ClockTime);
        RegistButtonAction("Panel/HonorPanel/HonorCount", () => ScreenManager.Instance.CreateMenu(UIPath.UI_RoleHalo));
        RegistButtonAction("Panel/PartnerBtn", () => ScreenManager.Instance.CreateMenu(UIPath.UI_RoleGroup));
    }

    protected override void Started()
    {
        base.Started();
        RefreshRoleInfo();
    }

    void Subscribe()
    {
        PlayerManager.Listen(this, OnPlayerEvent);
        ItemManager.Listen(this, OnItemUpdateEvent);
        RoleManager.Listen(this, OnRoleEvent);
        RoleTrials.OnRolePast += OnRolePast;
        AtEnd(() => RoleTrials.OnRolePast -= OnRolePast);
    }

    void OnPlayerEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnBuyVIPSuccess)
            RefreshRoleInfo();
    }

    void OnItemUpdateEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnUpdateItem)
            RefreshRoleInfo();
    }

    void OnRoleEvent(DataEvent change, object? data)
    {
        switch (change)
        {
            case DataEvent.OnRoleBuy or DataEvent.OnRoleComposition:
                // The two events carry different answers, so both types are tried. Without a
                // companion in the answer no welcome window opens, but the list is still redrawn.
                var role = (data as PlayerMessage.BuyRoleResp_1100)?.MsgRole ?? (data as PlayerMessage.CompositeRoleResp_1101)?.MsgRole;
                if (role != null)
                    ScreenManager.Instance.CreateMenu<ViewAddRole>(UIPath.UI_AddRole)?.AddRole(role.Id);
                RefreshRoleInfo();
                break;
            case DataEvent.OnGetRolelist or DataEvent.OnRoleUse or DataEvent.OnAddRole or DataEvent.OnRoleStarUp:
                RefreshRoleInfo();
                break;
            // Unlocking an honour changes only the roads, so the list is left alone.
            case DataEvent.OnUnlockRoleHonor:
                roads.Refresh();
                break;
        }
    }

    void OnRolePast(int roleId) => RefreshRoleInfo();

    /// <summary>Draws the list anew, which stays where the player has moved it.</summary>
    void RefreshRoleInfo()
    {
        m_RoleList.Clear();
        m_RoleList.AddRange(RoleKit.Everybody);
        if (isInit)
            m_UIScrollControl.RefreshLayoutUI();
        else
            OpenList();
        isInit = true;
        roads.Refresh();
    }

    /// <summary>The dot that leads here is for somebody who can rise, and they may stand far behind. The tour finds its own way.</summary>
    void OpenList()
    {
        m_UIScrollControl.Open(m_RoleList.Count, (index, cell) => cells.Show(cell, m_RoleList[index]));
        // Scrolls only if somebody can rise, the guide isn't open and that cell is out of view;
        // otherwise the list stays at its start.
        var first = m_RoleList.FindIndex(RoleCell.CanRise);
        if (first >= 0 && !ViewPlayerGuide.IsOpen && !m_UIScrollControl.IsInView(first))
            m_UIScrollControl.MoveToIndex(first);
    }

    /// <summary>Lets the clocks of the trials run.</summary>
    void RefreshTime()
    {
        foreach (var (index, role) in m_RoleList.Index())
        {
            // Zero still counts as a trial here; a negative time means none, and such cells are
            // skipped to spare the redraw twice a second.
            if (RoleTrials.GetTime(role.id) >= 0)
                m_UIScrollControl.RefreshIndex(index);
        }
    }

    static void OnClickRoleDetail(RoleData role) =>
        ScreenManager.Instance.CreateMenu<ViewRolePanel>(UIPath.UI_RolePanel)?.SetRoleData(role.id, role.name);
}
