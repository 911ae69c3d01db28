namespace Game.Hall;

/// <summary>The player's letters as the server last told them, and whether one of them wants attention.</summary>
public sealed class EmailManager : ManagerBase<EmailManager>
{
    static readonly OrderedDictionary<long, MailMessage.MsgMailNew> myEmail = [];

    /// <summary>Tells after each change whether a letter is unread or holds something.</summary>
    public static event Action<bool>? OnMailStatusChange;

    public static bool HasMark => myEmail.Values.Any(Waits);

    /// <summary>Whether a letter is unread or holds something.</summary>
    static bool Waits(MailMessage.MsgMailNew mail) => !mail.Read || HasFujian(mail.Id);

    public static void Refresh() => NetControl.Request(new MailMessage.GetMsgMailsReq_4006());

    /// <summary>All letters, the oldest first.</summary>
    public static MailMessage.MsgMailNew[] GetMails() => [.. myEmail.Values];

    public static MailMessage.MsgMailNew? GetMail(long id) => myEmail.GetValueOrDefault(id);

    /// <summary>Marks a letter as read here; the server has to be told besides.</summary>
    public static void ReadEmail(long id)
    {
        GetMail(id)?.Read = true;
        OnMailStatusChange?.Invoke(HasMark);
        Mark.LookAgain();
    }

    /// <summary>Whether something in a letter waits to be taken.</summary>
    public static bool HasFujian(long id) => GetMail(id) is { Receive: false } mail && HasThings(mail);

    public static bool HasThings(MailMessage.MsgMailNew mail) => mail.MsgDropInfo.Count > 0 || mail.MailDetails?.Annexs is { Length: > 0 };

    /// <summary>The tab of a letter: 0 for those of the house, 1 for all others.</summary>
    public static int KindOf(MailMessage.MsgMailNew mail) => mail.MailDetails is null or { MailType: 0 } ? 0 : 1;

    /// <summary>Letters that are gone count as read.</summary>
    public static bool HasRead(long id) => GetMail(id)?.Read ?? true;

    public static void AddEmail(MailMessage.MsgMailNew mail) => myEmail[mail.Id] = mail;

    public static void Clean() => myEmail.Clear();

    protected internal override void Forget() => Clean();

    protected override void Started()
    {
        base.Started();
        Mark.Means("Letters", () => HasMark);
        Mark.Means("HouseLetters", () => myEmail.Values.Any(mail => KindOf(mail) == 0 && Waits(mail)));
        Mark.Means("OtherLetters", () => myEmail.Values.Any(mail => KindOf(mail) != 0 && Waits(mail)));

        Receive<MailMessage.GetMsgMailsResp_4006>(list =>
        {
            Clean();
            foreach (var mail in list.MsgMail.Reverse())
                AddEmail(mail);
            TellMails(DataEvent.OnGetMailList, list);
        });
        Receive<MailMessage.ReceiveMsgMailResp_4003>(taken =>
        {
            foreach (var id in taken.Id)
                GetMail(id)?.Receive = true;
            TellMails(DataEvent.OnRecMails, taken);
        });
        Receive<MailMessage.DeleteMsgMailResp_4004>(deleted =>
        {
            foreach (var id in deleted.Id)
                myEmail.Remove(id);
            TellMails(DataEvent.OnDelMails, deleted);
        });
        Receive<MailMessage.NewMailResp_4005>(news =>
        {
            Tell(DataEvent.OnNewMail, news);
            Refresh();
            OnMailStatusChange?.Invoke(HasMark);
        });
    }

    static void TellMails(DataEvent change, object answer)
    {
        Tell(change, answer);
        OnMailStatusChange?.Invoke(HasMark);
    }
}
