using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The player's letters: on the left who has written, on the right what.</summary>
public sealed class ViewEmailSystem : PopWindowBase
{
    const string Tabs = "Panel/Scroll View/Viewport/Lable", List = "Panel/Pages/ItemList", Detail = "Panel/Pages/Detail";
    const float HeightAboveThings = 370, WholeHeight = 450;

    readonly Dictionary<long, SceneObject> mEmailTranList = [];
    List<MailMessage.MsgMailNew> _curTypeMsgMails = [];
    int _curType = -1;
    long _curMailId;
    MailMessage.MsgMailNew? lastOpened;

    Transform Cells => SceneObject.Find($"{List}/Viewport/Content")!.Transform;

    protected override void Created()
    {
        base.Created();
        SetActive(SceneObject, $"{List}/Viewport/Content/Item", false);
        EmailManager.Listen(this, OnMailEvent);
        RegistButtonAction("Panel/Btns/DelBtn", DeleteAll);
        RegistButtonAction("Panel/Btns/GetBtn", OnClickAllGet);
        RegistButtonAction($"{Detail}/FuncBtn", () => Take(_curMailId));
        RegistButtonAction($"{Detail}/DelBtn", () => Delete(_curMailId));
        foreach (var tab in SceneObject.Find(Tabs)!.Transform.Children.ToArray())
            RegistButtonAction(tab, () => ChooseTab(int.Parse(tab.Name, CultureInfo.InvariantCulture)));
        ChooseTab(0);
    }

    /// <summary>Takes what lies in all letters of the tab.</summary>
    public void OnClickAllGet()
    {
        var ids = _curTypeMsgMails.Where(mail => !mail.Receive).Select(mail => mail.Id).ToArray();
        if (ids.Length == 0)
            PWTool.ShowTips(Tool.GetFont("没有可领取附件的邮件哦~"));
        else
            Take(ids);
    }

    void Take(params long[] ids) => Pending.Send<MailMessage.ReceiveMsgMailResp_4003>(
        new MailMessage.ReceiveMsgMailReq_4003 { Id = { ids } }, SceneObject.Find<Button>($"{Detail}/FuncBtn"), SceneObject.Find<Button>("Panel/Btns/GetBtn"));

    void Delete(params long[] ids) => Pending.Send<MailMessage.DeleteMsgMailResp_4004>(
        new MailMessage.DeleteMsgMailReq_4004 { Id = { ids } }, SceneObject.Find<Button>($"{Detail}/DelBtn"), SceneObject.Find<Button>("Panel/Btns/DelBtn"));

    void DeleteAll()
    {
        var ids = _curTypeMsgMails.Where(mail => EmailManager.HasRead(mail.Id) && !EmailManager.HasFujian(mail.Id)).Select(mail => mail.Id).ToArray();
        if (_curTypeMsgMails.Count == 0)
            PWTool.ShowTips(Tool.GetFont("没有可删除的邮件哦~"));
        else if (ids.Length == 0)
            PWTool.ShowTips("您有附件未領取或郵件未讀，請操作之後再進行刪除");
        else
            PWTool.ShowTips("提示", Data.TextLanguage.Choose(
                "点击确认将删除所有已阅读的邮件，删除后您将无法再次阅读邮件内容，确定要删除吗？",
                "點擊確認將刪除所有已閲讀的郵件，刪除後您將無法再次閲讀郵件内容，確定要刪除嗎？"), Alignment.MiddleCenter, () => Delete(ids), null);
    }

    // ---- The list: unread letters first, the newest of each kind above

    void ChooseTab(int type)
    {
        if (type == _curType)
            return;
        (_curType, _curMailId) = (type, 0);
        foreach (var tab in SceneObject.Find(Tabs)!.Transform.Children)
            SetActive(tab.SceneObject, "OnClick", tab.Name == $"{type}");
        BuildList();
    }

    void BuildList()
    {
        foreach (var cell in mEmailTranList.Values)
            cell.Destroy();
        mEmailTranList.Clear();
        _curTypeMsgMails = [.. EmailManager.GetMails().Where(mail => (mail.MailDetails?.MailType ?? 0) == _curType)];
        foreach (var mail in _curTypeMsgMails)
            AddCell(mail);
        if (!mEmailTranList.ContainsKey(_curMailId))
            _curMailId = 0;
        RefreshList();
        OpenFirst();
    }

    void AddCell(MailMessage.MsgMailNew mail)
    {
        var cell = Cells.GetChild(0).SceneObject.Clone(Cells);
        (cell.Name, cell.IsActive) = (mail.Id.ToString(CultureInfo.InvariantCulture), true);
        SetPlainText(cell, "Title", LetterText.TitleOf(mail));
        SetPlainText(cell, "Send/Value", LetterText.SenderOf(mail));
        SetPlainText(cell, "Time/num", Tool.GetDate(mail.SendTime).ToString("yyyy.MM.dd", CultureInfo.InvariantCulture));
        RegistButtonAction(cell, "", () => Open(mail));
        mEmailTranList[mail.Id] = cell;
    }

    void RefreshList()
    {
        var place = 0;
        foreach (var mail in _curTypeMsgMails.AsEnumerable().Reverse().OrderBy(mail => EmailManager.HasRead(mail.Id)))
        {
            var cell = mEmailTranList[mail.Id];
            cell.Transform.SiblingIndex = ++place;
            SetActive(cell, "Status/Check", EmailManager.HasRead(mail.Id));
            SetActive(cell, "Status/UnCheck", !EmailManager.HasRead(mail.Id));
            SetActive(cell, "Acc", EmailManager.HasFujian(mail.Id));
            SetActive(cell, "Select", mail.Id == _curMailId);
        }
        var hasMails = _curTypeMsgMails.Count > 0;
        SetActive(SceneObject, $"{List}/EmptyTips", !hasMails);
        SetActive(SceneObject, Detail, hasMails);
        SetActive(SceneObject, "Panel/Btns/DelBtn", hasMails);
        SetActive(SceneObject, "Panel/Btns/GetBtn", _curTypeMsgMails.Exists(mail => EmailManager.HasFujian(mail.Id)));
        foreach (var tab in SceneObject.Find(Tabs)!.Transform.Children)
            SetActive(tab.SceneObject, "mark", EmailManager.GetMails().Any(mail => $"{mail.MailDetails?.MailType ?? 0}" == tab.Name && (!EmailManager.HasRead(mail.Id) || EmailManager.HasFujian(mail.Id))));
    }

    void OpenFirst()
    {
        if (_curMailId == 0 && _curTypeMsgMails.Count > 0)
            Open(_curTypeMsgMails.Find(mail => mEmailTranList[mail.Id].Transform.SiblingIndex == 1)!);
    }

    // ---- The open letter

    void Open(MailMessage.MsgMailNew mail)
    {
        MarkRead(mail.Id);
        (_curMailId, lastOpened) = (mail.Id, mail);
        SDKMessager.GameEvent(SDKEventType.MAIL_WATCH, new JObject { ["MAIL_WATCH_ID"] = mail.Id, ["MAIL_WATCH_TITLE"] = mail.MailDetails?.TitleF ?? "" });
        ShowDetail(mail);
        RefreshList();
    }

    static void MarkRead(long id)
    {
        EmailManager.ReadEmail(id);
        NetControl.Request(new MailMessage.ReadMsgMailReq_4002 { Id = { id } });
    }

    void ShowDetail(MailMessage.MsgMailNew mail)
    {
        var hasThings = EmailManager.HasThings(mail);
        var body = SceneObject.Find<Text>($"{Detail}/Content/Viewport/Content/text")!;
        (body.IsRich, body.Content) = (false, LetterText.BodyOf(mail));
        SetPlainText($"{Detail}/Content/Viewport/Content/Sign", LetterText.SenderOf(mail));
        SetPlainText($"{Detail}/Stamp/Date", Tool.GetDate(mail.SendTime).ToString("MM.dd", CultureInfo.InvariantCulture));
        SceneObject.Find<RectTransform>($"{Detail}/Content")!.ResizeHeight(hasThings ? HeightAboveThings : WholeHeight);
        SetActive(SceneObject, $"{Detail}/Acc", hasThings);
        if (hasThings)
            RewardRow.Show(SceneObject.Find($"{Detail}/Acc/Scroll/Viewport/Content")!, LetterThings.In(mail).Select(ItemKit.TranslateItemData));
        RefreshButton();
    }

    void RefreshButton()
    {
        if (EmailManager.GetMail(_curMailId) is not { } mail)
            return;
        var waits = EmailManager.HasFujian(mail.Id);
        SetActive(SceneObject, $"{Detail}/FuncBtn", waits);
        SetActive(SceneObject, $"{Detail}/DelBtn", !waits);
        SetActive(SceneObject, $"{Detail}/Get", !waits && EmailManager.HasThings(mail));
    }

    // ---- News

    void OnMailEvent(DataEvent change, object? answer)
    {
        switch (answer)
        {
            case MailMessage.GetMsgMailsResp_4006:
                BuildList();
                break;
            case MailMessage.ReceiveMsgMailResp_4003 taken:
                OnTaken([.. taken.Id.Select(EmailManager.GetMail).OfType<MailMessage.MsgMailNew>()]);
                break;
            case MailMessage.DeleteMsgMailResp_4004:
                PWTool.ShowMinTips("郵件刪除成功", canRepeat: true);
                BuildList();
                break;
        }
    }

    void OnTaken(List<MailMessage.MsgMailNew> mails)
    {
        foreach (var mail in mails)
            MarkRead(mail.Id);
        ShowAwards(LetterThings.AddUp(mails.SelectMany(LetterThings.In)));
        RefreshList();
        RefreshButton();
    }

    void ShowAwards(List<GameItemData> things)
    {
        if (things.Count == 0)
            return;
        SDKMessager.GameEvent(SDKEventType.MAIL_REWARD_GET, new JObject
        {
            ["MAIL_REWARD_GET_MAIL_ID"] = lastOpened?.Id ?? 0,
            ["MAIL_REWARD_GET_MAIL_TITLE"] = lastOpened?.MailDetails?.TitleF ?? "",
            ["MAIL_REWARD_GET_RESOURCE_LIST"] = new JArray(things.Select(thing => thing.m_Name)),
            ["MAIL_REWARD_GET_RESOURCE_AMOUNT_LIST"] = new JArray(things.Select(thing => thing.m_Count)),
        });
        PWTool.ShowAwards(things);
        SDKMessager.ResourcesChange(true, false, "郵件", things);
    }
}
