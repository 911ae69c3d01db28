using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The hall in which associations hang out their signs: who has none looks for one here, or founds one.</summary>
public sealed class ViewAssociationHall : PopWindowBase
{
    const int _maxDisplayCount = 30;
    const string Root = "Panel/BGPanel", Sketch = $"{Root}/AssocSketch", Sheet = $"{Root}/Sheet", Search = $"{Sheet}/SearchAssoc";

    List<AssociationMessage.MsgAssociation> m_AssDataList = [];

    /// <summary>What the last search has found; null without one.</summary>
    List<AssociationMessage.MsgAssociation>? m_SearchAssDataList;

    /// <summary>The name to look for as soon as the list has come once more: a friend may have founded the association just now.</summary>
    string wanted = "";

    /// <summary>The associations in which the player has asked for a place.</summary>
    ICollection<long> applied = [];

    Pending? loading;
    int _pageIndex = 1;
    long _selectAssocId;

    /// <summary>Only the answer to the hall's own question opens a guest's view.</summary>
    bool isVisiting;

    InputField m_SearchAssoc => SceneObject.Find<InputField>(Search)!;

    protected override void Created()
    {
        base.Created();
        Receive<AssociationMessage.GetAssociationListResp_6005>(OnGetAssociationListHandle);
        Receive<AssociationMessage.GetAssociationResp_6004>(answer =>
        {
            if (isVisiting && answer.MsgAssociation?.Id == _selectAssocId)
                ShowAssocDetail(answer.MsgAssociation, null);
            isVisiting = false;
        });
        Receive<AssociationMessage.CreateAssociationResp_6001>(OnCreateAssociationHandle);
        PlayerManager.Listen(this, (_, _) =>
        {
            if (ScreenManager.Instance.FindMenu<ViewAssociationCreate>() is not { IsFounding: true })
                GiveWay();
        });
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction($"{Root}/CreateAssoc", () => ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationCreate));
        RegistButtonAction($"{Sheet}/BeginSearch", () => OnSearchAssociation(isCancle: false));
        RegistButtonAction($"{Search}/StopSearch", () => OnSearchAssociation(isCancle: true));
        RegistButtonAction($"{Sketch}/Icon", OnClickDetail);
        RegistButtonAction($"{Root}/Visit", OnClickDetail);
        m_SearchAssoc.OnSubmit.Add(_ => OnSearchAssociation(isCancle: false));
        SetActive(SceneObject, Sketch, false);
        SetActive(SceneObject, $"{Root}/Visit", false);
        GetAssocListData();
    }

    /// <summary>A new member has nothing left to look for here, nor in what has been opened from here.</summary>
    void GiveWay()
    {
        if (!OwnAssociation.IsMember)
            return;
        ScreenManager.Instance.CloseAbove(this);
        Close();
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationDetail);
    }

    // ---- The list

    void GetAssocListData(Button? button = null)
    {
        loading = Pending.Send<AssociationMessage.GetAssociationListResp_6005>(
            new AssociationMessage.GetAssociationListReq_6005 { Page = _pageIndex, PageSize = _maxDisplayCount }, button);
        loading.Ended += end =>
        {
            if (end != PendingEnd.Answer && this.IsAlive())
                RefreshUI();
        };
    }

    void OnGetAssociationListHandle(AssociationMessage.GetAssociationListResp_6005 answer)
    {
        applied = answer.ApplyAssociationId;
        if (_pageIndex == 1)
            m_AssDataList = [];
        m_AssDataList.AddRange(answer.MsgAssociation.Where(association => !m_AssDataList.Exists(other => other.Id == association.Id)));
        if (answer.MsgAssociation.Count == 0 || _pageIndex >= answer.PageMaxCount)
        {
            RefreshUI();
            return;
        }
        _pageIndex++;
        GetAssocListData();
    }

    void RefreshUI()
    {
        SetActive(SceneObject, $"{Sheet}/JiaZaiImage", false);
        if (wanted != "")
            FindWanted();
        var listed = (m_SearchAssDataList ?? m_AssDataList).FindAll(association => !IsFull(association));
        if (listed.Count > 0)
            Select(listed.Find(association => association.Id == _selectAssocId) ?? listed[0]);
        SceneObject.Find<UIScrollControl>($"{Sheet}/AssocHall")!.Open(listed.Count, (index, cell) => Fill(listed[index], cell));
    }

    void Fill(AssociationMessage.MsgAssociation association, SceneObject cell)
    {
        var isChosen = association.Id == _selectAssocId;
        cell.SetActive("Chosen", isChosen);
        cell.SetImage("Emblem", AssociationKit.EmblemOf(association.IconId));
        cell.SetPlainText("AssocName", association.Name);
        cell.SetText("Kind/XingZhi", DataManager.Instance.AssociationLabelTable.GetValueOrDefault(association.LabelId)?.name ?? "");
        cell.SetPlainText("Kind/Number", $"{association.Id}");
        cell.SetPlainText("Lv", $"{association.Level}");
        cell.SetPlainText("Count", $"{association.MemberCount}/{AssociationKit.LevelOf(association).memberLimit}");
        cell.SetPlainText("Leader/Text", association.LeaderPlayerName);
        cell.SetText("Trophy", AssociationKit.RequirementOf(association));

        cell.SetActive("Apply/Action", !isChosen && !applied.Contains(association.Id));
        cell.SetActive("Apply/Main", isChosen && !applied.Contains(association.Id));
        cell.SetActive("Apply/InAction", applied.Contains(association.Id));

        foreach (var button in new[] { "Apply/Action", "Apply/Main" })
            RegistButtonAction(cell, button, () => Apply(association, cell.Find<Button>(button)!));
        RegistButtonAction(cell, "Leader", () => PlayerKit.ShowPersionMessage(association.LeaderPlayerId));
        RegistButtonAction(cell, "", () =>
        {
            Select(association);
            SceneObject.Find<UIScrollControl>($"{Sheet}/AssocHall")!.RefreshLayoutUI();
        });
    }

    /// <summary>Hangs the sign of an association on the left.</summary>
    void Select(AssociationMessage.MsgAssociation association)
    {
        _selectAssocId = association.Id;
        SetActive(SceneObject, Sketch, true);
        SetActive(SceneObject, $"{Root}/Visit", true);
        SetImage(SceneObject, $"{Sketch}/Icon", AssociationKit.EmblemOf(association.IconId));
        SetPlainText($"{Sketch}/Name", association.Name);
        SceneObject.Find<ScrollRect>($"{Sketch}/Sign/Words")!.NormalizedPosition = System.Numerics.Vector2.UnitY;
        if (association.Content == "")
            SetText($"{Sketch}/Sign/Words/Viewport/Content/Text", "本公會會長太懶了！沒有及時更新簽名~");
        else
            SetPlainText($"{Sketch}/Sign/Words/Viewport/Content/Text", Tool.GetFont(association.Content));
    }

    void OnSearchAssociation(bool isCancle)
    {
        if (isCancle)
        {
            (wanted, m_SearchAssDataList) = ("", null);
            SetActive(SceneObject, $"{Search}/StopSearch", false);
            RefreshUI();
        }
        else if (m_SearchAssoc.Content == "")
        {
            PWTool.ShowMinTips("搜索關鍵字為空", canRepeat: true);
        }
        else
        {
            wanted = m_SearchAssoc.Content;
            // A list that is still coming is new enough.
            if (loading is not { IsOver: false })
            {
                _pageIndex = 1;
                GetAssocListData(SceneObject.Find<Button>($"{Sheet}/BeginSearch"));
            }
        }
    }

    void FindWanted()
    {
        var found = m_AssDataList.FindAll(association => association.Name.Contains(wanted));
        if (found.Exists(association => !IsFull(association)))
            m_SearchAssDataList = found;
        else
            PWTool.ShowMinTips(found.Count > 0 ? "公會玩家已經達到上限" : "公會不存在", canRepeat: true);
        wanted = "";
        SetActive(SceneObject, $"{Search}/StopSearch", m_SearchAssDataList != null);
    }

    // ---- What the player does

    void Apply(AssociationMessage.MsgAssociation association, Button button)
    {
        var player = LocalPlayerData.player!;
        var interval = TimeSpan.FromMinutes(DataManager.Instance.AssociationSetting.joinIntervalTime);
        if (ServerTimeManager.Since(player.LastQuitAssociationTime) < interval)
        {
            var refusal = TextLanguage.Choose(
                $"退出公会后，{interval.TotalHours:0.#}小时之后才能加入其它公会",
                $"退出公會後，{interval.TotalHours:0.#}小時之後才能加入其它公會");
            PWTool.ShowMinTips(refusal, canRepeat: true);
        }
        else if (IsFull(association))
        {
            PWTool.ShowMinTips("公會玩家已經達到上限", canRepeat: true);
        }
        else if (player.Lv < association.ApplyLevelLimit)
        {
            PWTool.ShowMinTips("等級不符合公會要求", canRepeat: true);
        }
        else if (player.TotalTrophyNum < association.ApplyTrophyNumLimit)
        {
            PWTool.ShowMinTips("獎盃數不符合公會要求", canRepeat: true);
        }
        else if (!applied.Contains(association.Id))
        {
            var request = new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = association.Id };
            Pending.Send<AssociationMessage.ApplyAssociationResp_6002>(request, button).Ended += end =>
            {
                if (end != PendingEnd.Answer)
                    return;
                applied.Add(association.Id);
                SDKMessager.GameEvent("GUILD_APPLY", AssociationKit.Report("GUILD_APPLY_GUILD", association));
                if (this.IsAlive())
                    SceneObject.Find<UIScrollControl>($"{Sheet}/AssocHall")!.RefreshLayoutUI();
            };
        }
    }

    void OnClickDetail()
    {
        isVisiting = true;
        var visit = Pending.Send<AssociationMessage.GetAssociationResp_6004>(
            new AssociationMessage.GetAssociationReq_6004 { AssociationId = _selectAssocId },
            SceneObject.Find<Button>($"{Sketch}/Icon"), SceneObject.Find<Button>($"{Root}/Visit"));
        visit.Ended += end => isVisiting = end == PendingEnd.Answer;
    }

    void OnCreateAssociationHandle(AssociationMessage.CreateAssociationResp_6001 answer)
    {
        if (answer.MsgAssociation is not { } association)
            return;
        // The dialog may have stopped waiting for the answer.
        ScreenManager.Instance.CloseAbove(this);
        Close();
        ShowAssocDetail(association, answer.MsgAssociationMember);
        SDKMessager.GameEvent("GUILD_CREATE",
            new JObject { ["GUILD_CREATE_GUILD_ID"] = association.Id, ["GUILD_CREATE_GUILD_NAME"] = association.Name });
        PWTool.ShowMinTips("創建公會成功", canRepeat: true);
    }

    static void ShowAssocDetail(AssociationMessage.MsgAssociation data, AssociationMessage.MsgAssociationMember? self) =>
        ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)?.SetAssocData(data, self, isMy: true);

    static bool IsFull(AssociationMessage.MsgAssociation association) =>
        association.MemberCount >= AssociationKit.LevelOf(association).memberLimit;
}
