using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The player's letters: on the left who has written, on the right what.</summary>
public sealed class ViewEmailSystem : PopWindowBase
{
    const string List = "Panel/Pages/ItemList", Detail = "Panel/Pages/Detail";
    const float HeightAboveThings = 370, WholeHeight = 450;

    /// <summary>The letters of the tab: those first that were unread when it opened, the newest of each kind above.</summary>
    List<MailMessage.MsgMailNew> _curTypeMsgMails = [];
    long _curMailId;
    MailMessage.MsgMailNew? lastOpened;

    Tabs Kinds => SceneObject.Find<Tabs>("Panel/Lable")!;

    protected override void Created()
    {
        base.Created();
        EmailManager.Listen(this, OnMailEvent);
        RegistButtonAction("Panel/Btns/DelBtn", DeleteAll);
        RegistButtonAction("Panel/Btns/GetBtn", OnClickAllGet);
        RegistButtonAction($"{Detail}/FuncBtn", () => Take(_curMailId));
        RegistButtonAction($"{Detail}/DelBtn", () => Delete(_curMailId));
        Kinds.Open(_ => BuildList());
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
        new MailMessage.ReceiveMsgMailReq_4003 { Id = { ids } },
        SceneObject.Find<Button>($"{Detail}/FuncBtn"), SceneObject.Find<Button>("Panel/Btns/GetBtn"));

    void Delete(params long[] ids) => Pending.Send<MailMessage.DeleteMsgMailResp_4004>(
        new MailMessage.DeleteMsgMailReq_4004 { Id = { ids } },
        SceneObject.Find<Button>($"{Detail}/DelBtn"), SceneObject.Find<Button>("Panel/Btns/DelBtn"));

    void DeleteAll()
    {
        var ids = _curTypeMsgMails
            .Where(mail => EmailManager.HasRead(mail.Id) && !EmailManager.HasFujian(mail.Id))
            .Select(mail => mail.Id).ToArray();
        if (_curTypeMsgMails.Count == 0)
        {
            PWTool.ShowTips(Tool.GetFont("没有可删除的邮件哦~"));
        }
        else if (ids.Length == 0)
        {
            PWTool.ShowTips("您有附件未領取或郵件未讀，請操作之後再進行刪除");
        }
        else
        {
            PWTool.ShowTips("提示", Data.TextLanguage.Choose(
                "点击确认将删除所有已阅读的邮件，删除后您将无法再次阅读邮件内容，确定要删除吗？",
                "點擊確認將刪除所有已閱讀的郵件，刪除後您將無法再次閱讀郵件內容，確定要刪除嗎？"),
                Alignment.MiddleCenter, () => Delete(ids), null);
        }
    }

    // ---- The list

    void BuildList()
    {
        _curTypeMsgMails = [.. EmailManager.GetMails()
            .Where(mail => $"{EmailManager.KindOf(mail)}" == Kinds.Chosen)
            .Reverse().OrderBy(mail => EmailManager.HasRead(mail.Id))];
        RefreshList();
        if (_curTypeMsgMails.Count > 0 && !_curTypeMsgMails.Exists(mail => mail.Id == _curMailId))
            Open(_curTypeMsgMails[0]);
    }

    /// <summary>Leaves each letter where it is: a read one doesn't run away from the pointer.</summary>
    void RefreshList()
    {
        Rows.Fill(SceneObject.Find(List)!, _curTypeMsgMails, Show);
        var hasMails = _curTypeMsgMails.Count > 0;
        SetActive(SceneObject, Detail, hasMails);
        SetActive(SceneObject, "Panel/Btns/DelBtn", hasMails);
        SetActive(SceneObject, "Panel/Btns/GetBtn", _curTypeMsgMails.Exists(mail => EmailManager.HasFujian(mail.Id)));
    }

    void Show(MailMessage.MsgMailNew mail, SceneObject cell)
    {
        cell.Name = $"{mail.Id}";
        cell.SetPlainText("Title", LetterText.TitleOf(mail));
        cell.SetPlainText("Send/Value", LetterText.SenderOf(mail));
        cell.SetPlainText("Time/num", Tool.GetDate(mail.SendTime).ToString("yyyy.MM.dd"));
        cell.SetActive("Status/Check", EmailManager.HasRead(mail.Id));
        cell.SetActive("Status/UnCheck", !EmailManager.HasRead(mail.Id));
        cell.SetActive("Acc", EmailManager.HasFujian(mail.Id));
        cell.SetActive("Select", mail.Id == _curMailId);
        RegistButtonAction(cell, "", () => Open(mail));
    }

    // ---- The open letter

    void Open(MailMessage.MsgMailNew mail)
    {
        MarkRead(mail.Id);
        (_curMailId, lastOpened) = (mail.Id, mail);
        SDKMessager.GameEvent(SDKEventType.MAIL_WATCH,
            new JObject { ["MAIL_WATCH_ID"] = mail.Id, ["MAIL_WATCH_TITLE"] = mail.MailDetails?.TitleF ?? "" });
        ShowDetail(mail);
        RefreshList();
    }

    static void MarkRead(params long[] ids)
    {
        Array.ForEach(ids, EmailManager.ReadEmail);
        NetControl.Request(new MailMessage.ReadMsgMailReq_4002 { Id = { ids } });
    }

    void ShowDetail(MailMessage.MsgMailNew mail)
    {
        var hasThings = EmailManager.HasThings(mail);
        var body = SceneObject.Find<Text>($"{Detail}/Content/Viewport/Content/text")!;
        (body.IsRich, body.Content) = (false, LetterText.BodyOf(mail));
        SetPlainText($"{Detail}/Content/Viewport/Content/Sign", LetterText.SenderOf(mail));
        SetPlainText($"{Detail}/Stamp/Date", Tool.GetDate(mail.SendTime).ToString("MM.dd"));
        SceneObject.Find<RectTransform>($"{Detail}/Content")!.ResizeHeight(hasThings ? HeightAboveThings : WholeHeight);
        SetActive(SceneObject, $"{Detail}/Acc", hasThings);
        if (hasThings)
            RewardRow.Show(SceneObject.Find($"{Detail}/Acc/Scroll/Viewport/Content")!, LetterThings.In(mail));
        var waits = EmailManager.HasFujian(mail.Id);
        SetActive(SceneObject, $"{Detail}/FuncBtn", waits);
        SetActive(SceneObject, $"{Detail}/DelBtn", !waits);
        SetActive(SceneObject, $"{Detail}/Get", !waits && hasThings);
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
        MarkRead([.. mails.Select(mail => mail.Id)]);
        ShowAwards(LetterThings.AddUp(mails));
        RefreshList();
        // What lies in the open letter may have changed with the answer.
        if (EmailManager.GetMail(_curMailId) is { } open)
            ShowDetail(open);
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
