using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>
/// The base of all pages about activities. A page draws itself in <see cref="Redraw"/>: when it is first seen, whenever
/// the state of its kind changes, and with each new list. It reads what <see cref="ActivityManager"/> keeps, and keeps nothing.
/// </summary>
public abstract class ActivityBase : IL_UIBase, IActivity
{
    const string Time = "Head/Time";

    bool isStarted, wasListed, isOver, isHidden;

    /// <summary>The red dots that are hidden because nothing can be taken any more.</summary>
    SceneObject[] hiddenDots = [];

    public override bool NeedEffectBG => false;

    public abstract ActivityType ActType { get; }
    public virtual string ActPageName =>
        ActivityKind.Of(ActType) is not { } kind ? ""
        : MiniPage ? kind.FestivalPage
        : kind.Page;
    public virtual bool MiniPage => false;
    public virtual bool ShowCurrency => false;

    /// <summary>Known from <see cref="Started"/> on.</summary>
    public int ActTypeId { get; set; }

    public virtual long ActStartTime { get; set; }
    public virtual long ActEndTime { get; set; }

    /// <summary>What the list says of this activity; null if it isn't listed, or no longer.</summary>
    protected ActivityMessage.ActData? Listed => ActivityManager.Find(ActType, ActTypeId);

    /// <summary>Whether it has vanished from the list because everything is taken, and not because its time is over.</summary>
    protected virtual bool IsAllTaken => false;

    /// <summary>Whether the server has told what the page shows. Until then only the picture behind its title is seen.</summary>
    protected virtual bool IsKnown => true;

    /// <summary>A permanent activity has a 0 for one of its times.</summary>
    public bool CheckActivityTime(long sTime, long eTime) => sTime == 0 || eTime == 0 || ActivityManager.CheckActivityTime(sTime, eTime);

    public bool CheckActivityTime(string sTime, string eTime) =>
        ServerTimeManager.GetServerTime() is var now && now > DateTime.Parse(sTime) && now < DateTime.Parse(eTime);

    protected override void Created()
    {
        base.Created();
        ActivityManager.Listen(this, OnActivityEvent);
    }

    protected override void Started()
    {
        isStarted = true;
        RedrawAll();
    }

    /// <summary>The activity may have changed while its page was out of view.</summary>
    protected override void Shown()
    {
        base.Shown();
        if (isStarted && Listed != null)
            ActivityManager.RequestState(ActType, ActTypeId);
    }

    /// <summary>Draws everything that may have changed. What hasn't come yet is left out.</summary>
    protected abstract void Redraw();

    /// <summary>
    /// Asks for a reward, and shows what it brings when the server has granted it.
    /// That is known only before: afterwards the player has it.
    /// </summary>
    /// <param name="reason">Under which the host hears of the gain; it needn't.</param>
    /// <inheritdoc cref="Claim{TReply}(IMessage, Func{TReply, bool}, Action, Button?[])"/>
    protected void Claim<TReply>(
        IMessage request, Func<TReply, bool> isGranted, IEnumerable<GameItemData?> rewards, Button? button, string reason = "")
        where TReply : IMessage, new()
    {
        var things = Purse.Expect(rewards);
        Claim(request, isGranted, () =>
        {
            PWTool.ShowAwards(things);
            if (reason != "")
                SDKMessager.ResourcesChange(isRec: true, isRefreshData: true, reason, things);
        }, button);
    }

    /// <summary>Asks for a reward, which is shown when the server has granted it.</summary>
    /// <param name="isGranted">Whether a reply belongs to this page and says that the reward is taken.</param>
    /// <param name="buttons">All that ask for it: they don't react before the answer.</param>
    protected void Claim<TReply>(IMessage request, Func<TReply, bool> isGranted, Action show, params Button?[] buttons)
        where TReply : IMessage, new() =>
        Claim(request, isGranted, _ => show(), buttons);

    /// <param name="show">Gets the reply, where that tells what was given.</param>
    /// <inheritdoc cref="Claim{TReply}(IMessage, Func{TReply, bool}, Action, Button?[])"/>
    protected void Claim<TReply>(IMessage request, Func<TReply, bool> isGranted, Action<TReply> show, params Button?[] buttons)
        where TReply : IMessage, new()
    {
        var answer = new TReply();
        Pending.Send<TReply>(request, reply => isGranted(answer = reply), buttons).HoweverLate().Ended += end =>
        {
            if (end == PendingEnd.Answer)
                show(answer);
            else if (end != PendingEnd.Reconnect)
                AskAgain();
        };
    }

    /// <summary>Asks for what the page shows, after a refusal: it may have been taken elsewhere.</summary>
    protected virtual void AskAgain() => ActivityManager.RequestActTimeData();

    /// <summary>Says below the title when the activity runs; nothing for an empty text.</summary>
    protected void ShowTime(string text)
    {
        if (SceneObject.Transform.Find(Time)?.SceneObject is not { } sign)
            return;
        sign.GetComponent<Countdown>()?.Destroy();
        sign.IsActive = text != "";
        SetText($"{Time}/Text", text);
    }

    /// <summary>
    /// Says from which day to which it runs, and when that is over.
    /// It may still be listed then for what is left to take.
    /// </summary>
    protected void ShowDates(string words, long start, long end)
    {
        var dates = start > 0 && end > 0 ? $"{Tool.GetDate(start):MM月dd日}-{Tool.GetDate(end):MM月dd日}" : "";
        ShowTime(dates != "" ? words + dates : "");
        if (dates != "" && SceneObject.Transform.Find(Time)?.SceneObject is { } sign)
            Countdown.Start(sign, end, null, () => SetText($"{Time}/Text", dates + Tool.GetFont("<color=red>（活動已結束）</color>")));
    }

    /// <summary>Counts the time down that the activity still runs.</summary>
    protected void ShowTimeLeft()
    {
        ShowTime("");
        if (ActStartTime == 0 || ActEndTime == 0 || SceneObject.Transform.Find(Time)?.SceneObject is not { } sign)
            return;
        sign.IsActive = true;
        Countdown.Start(sign, ActEndTime,
            left => SetText($"{Time}/Text", $"{TextLanguage.Choose("【倒计时】", "【倒計時】")}{Tool.TimeToString_Day(left)}"),
            ShowEnd);
    }

    void OnActivityEvent(DataEvent change, object? data)
    {
        if (isStarted && (change == DataEvent.OnActTimeRefresh || ActivityKind.Of(ActType)?.Hears(change) == true))
            RedrawAll();
    }

    protected void RedrawAll()
    {
        foreach (var dot in hiddenDots.Where(dot => dot.IsAlive()))
            dot.IsActive = true;

        // The next run may have begun.
        if (isOver)
            ShowTime("");
        Redraw();
        if (isHidden == IsKnown)
            ShowBody(IsKnown);

        wasListed |= Listed != null;
        isOver = wasListed && Listed == null;
        if (isOver)
            ShowEnd();
        hiddenDots = isOver
            ? [.. SceneObject.GetComponentsBelow<Image>()
                .Select(image => image.SceneObject).Where(image => image.Name is "RedPoint" or "mark")]
            : [];
        foreach (var dot in hiddenDots)
            dot.IsActive = false;

        // A page that is a window of its own must still let the player out.
        if (this is not IWindow)
            SceneObject.GetOrAddComponent<CanvasGroup>().Interactable = !isOver && !isHidden;
    }

    void ShowBody(bool show)
    {
        isHidden = !show;
        foreach (var part in SceneObject.Transform.Children.ToArray().Where(part => part.SceneObject.Name is not ("Head" or "Picture")))
            part.SceneObject.GetOrAddComponent<CanvasGroup>().Alpha = show ? 1 : 0;
    }

    void ShowEnd() => ShowTime(IsAllTaken ? "已領取" : $"<color=red>{Tool.GetFont("活動已經結束")}</color>");
}
