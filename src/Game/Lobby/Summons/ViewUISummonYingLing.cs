using Game.Data;

namespace Game.Hall;

/// <summary>The guest books: the player draws companions, and opens the case in which their visiting cards lie.</summary>
public sealed class ViewUISummonYingLing : IL_UIBase
{
    const float TimeOfLight = .7f, TimeToTurn = .25f, TapValue = .14f, SampleTime = .1f;
    const float UnitsPerSecond = 1000, LeastDrag = 2, LeastRollback = 5, Rollback = 10;

    ModelType curType = ModelType.COMMON;
    SummonManager summonManager = null!;
    Pending? draw;

    /// <summary>The machine of the last request; answers for others belong to other pages.</summary>
    int selectType;

    long recruitPrice;
    bool isReTryTen, isGetTenData, isAnimReady, isTouch, isClick;
    float firstPoint, countTime, v;

    /// <summary>The books, by the numbers of their machines.</summary>
    public enum ModelType
    {
        NONE = 0,
        COMMON = 2,
        LIMIT = 5,
    }

    public override bool NeedEffectBG => false;

    DrawButtons Draws => SceneObject.Find<DrawButtons>("Panel/Draws")!;
    ViewSummon? Hub => SceneObject.GetComponentAbove<ViewSummon>();
    static float PointerX => Scene.Current.Input.Position.X;

    protected override void Created()
    {
        base.Created();
        summonManager = AssetManage.Instance.LoadSceneObject(UIPath.Room_Summon, Transform.Find("Room"))!.GetComponent<SummonManager>()!;
        ((RectTransform)summonManager.Transform).Fill();
        SetTextLanguage(summonManager.SceneObject);

        RegistButtonAction(Draws.Free.Transform, () => OnClickStart(isFree: true, use10: false));
        RegistButtonAction(Draws.One.Transform, () => OnClickStart(isFree: false, use10: false));
        RegistButtonAction(Draws.Ten.Transform, () => OnClickStart(isFree: false, use10: true));
        RegistButtonAction("After/TenBtn", () => OnClickStart(isFree: false, use10: true, isAgain: true));
        RegistButtonAction("After/FlyBtn", Fly);
        RegistButtonAction("Panel/ProbabilityBtn", () =>
            ScreenManager.Instance.CreateMenu<ViewSummonBook>(UIPath.UI_SummonBook)?.niuDanId = (int)curType);

        var touch = SceneObject.Find<EventTrigger>("CheckArea")!;
        touch.Add(EventTriggerType.PointerDown, _ =>
        {
            isTouch = true;
            isClick = true;
            firstPoint = PointerX;
            countTime = 0;
            v = 0;
        });
        touch.Add(EventTriggerType.PointerUp, _ => isTouch = false);

        Receive<ActivityMessage.TwistedEggResp_10002>(OnTwistedEgg);
        Receive<ActivityMessage.TwistedEggTenEvenResp_10003>(OnTwisted10Egg);
        EggManager.Listen(this, OnEggEvent);
        ItemManager.Listen(this, OnEggEvent);
        ReSetFlyBtn(false);
        ShowTenBtn(false);
    }

    void OnEggEvent(DataEvent change, object? data) => Refresh();

    public void OnClickLable(ModelType type)
    {
        curType = type;
        summonManager.SetJuese((int)type);
        Refresh();
    }

    void Refresh()
    {
        var machine = (int)curType;
        Draws.Show(EggManager.PriceOf(machine, isTen: false), EggManager.PriceOf(machine, isTen: true),
            EggManager.IsFree(machine) ? EggManager.FreeDrawsLeft(machine) : 0, EggManager.FreeDrawsOf(machine));
        DrawButtons.ShowPrice(SceneObject.Find("After/TenBtn")!, EggManager.PriceOf(machine, isTen: true));
    }

    // ---- Draws

    /// <param name="isAgain">The cards of the draw before still lie there.</param>
    void OnClickStart(bool isFree, bool use10, bool isAgain = false)
    {
        var machine = (int)curType;
        // Before the server has told of the machine, a draw that is free would be paid for.
        if (draw is { IsOver: false } || EggManager.StateOf(machine) == null)
            return;
        var price = isFree ? [] : EggManager.PriceOf(machine, use10);
        if (Purse.MissingInWords(price) is { } missing)
        {
            PWTool.ShowTips(missing);
            return;
        }

        isReTryTen = isAgain;
        selectType = machine;
        recruitPrice = price.Where(part => part.Type != ItemType.DATA_JSON_TYPE_ITEM).Sum(part => part.Num);
        (isGetTenData, isAnimReady) = (false, false);
        if (isReTryTen)
            Fly();
        else
            RefleshUI(false);

        summonManager.SetDirector(use10, this);
        RoleManager.KnowAll();
        draw = EggManager.Draw(machine, use10, isFree);
        draw.Ended += OnDrawEnded;
    }

    /// <summary>Without an answer the case stays shut, and the player gets the page back.</summary>
    void OnDrawEnded(PendingEnd end)
    {
        if (end == PendingEnd.Answer || IsDestroyed)
            return;
        GiveUp();
        EggManager.Refresh();
    }

    void GiveUp()
    {
        (draw, isReTryTen) = (null, false);
        summonManager.GiveUp();
    }

    void OnTwistedEgg(ActivityMessage.TwistedEggResp_10002 answer)
    {
        if (answer.MsgTwistedEgg.Id == selectType)
            Take([answer.MsgDropInfo], isTen: false);
    }

    void OnTwisted10Egg(ActivityMessage.TwistedEggTenEvenResp_10003 answer)
    {
        if (answer.MsgTwistedEgg.Id == selectType)
            Take(answer.MsgDropInfo, isTen: true);
    }

    void Take(IReadOnlyList<CommonMessage.MsgDropInfo> drops, bool isTen)
    {
        var items = drops.Select(drop => ItemKit.TranslateItemData(drop.Type, drop.Id, drop.Num, 1, drop.Day)).OfType<GameItemData>()
            .OrderByDescending(item => item.m_Type == ItemType.DATA_JSON_TYPE_ROLE).ThenByDescending(item => item.m_Quality).ToList();
        DrawStatistics.Report(isTen, isRoles: true, drops, recruitPrice);
        if (draw == null)
        {
            // The player has the page back already: what has come late is shown without the case.
            PWTool.ShowAwards(items);
            return;
        }

        if (items.Count == 0)
        {
            // This client has neither a name nor a picture for what has come.
            GiveUp();
            return;
        }

        draw = null;
        summonManager.SetCards(items);
        isGetTenData = true;
        if (isReTryTen && isAnimReady)
            PlayReTryTen();
    }

    /// <summary>
    /// The next ten need no swipe: when the cards before them are away and the answer is there,
    /// their light shows for a moment, and they open.
    /// </summary>
    void PlayReTryTen()
    {
        isReTryTen = false;
        SetActive(SceneObject, "CheckArea", true);
        After(TimeOfLight, () => summonManager.Evaluate(TapValue));
    }

    // ---- What the director calls

    /// <summary>Gives the page back to the player, or takes it away for a draw.</summary>
    public void RefleshUI(bool isShowUI)
    {
        isAnimReady = isShowUI;
        if (isReTryTen)
        {
            if (isGetTenData)
                PlayReTryTen();
            return;
        }
        Hub?.Show(isShowUI);
        var panel = SceneObject.Find<CanvasGroup>("Panel")!;
        panel.FadeTo(isShowUI ? 1 : 0, ViewSummon.FadeTime);
        panel.BlocksRaycasts = isShowUI;
        SetActive(SceneObject, "CheckArea", !isShowUI);
        if (!isShowUI)
            return;
        ReSetFlyBtn(false);
        ShowTenBtn(false);
        Refresh();
    }

    /// <summary>The buttons come when the card has turned; nothing takes the eye off it before.</summary>
    public void ReSetFlyBtn(bool isShow)
    {
        SetActive(SceneObject, "After/FlyBtn", isShow);
        var buttons = SceneObject.Find<CanvasGroup>("After")!;
        buttons.Alpha = 0;
        buttons.FadeTo(1, ViewSummon.FadeTime).After(TimeToTurn);
    }

    public void ShowTenBtn(bool isShow) => SetActive(SceneObject, "After/TenBtn", isShow);

    /// <summary>The case is open; the finger has done its part.</summary>
    public void ReSetTouch()
    {
        isTouch = false;
        isClick = false;
        v = 0;
    }

    void Fly()
    {
        summonManager.GoToFly();
        ReSetFlyBtn(false);
        ShowTenBtn(false);
    }

    // ---- The finger on the lid

    protected override void EachFrame()
    {
        var passed = Scene.Current.Time.Delta;
        if (isTouch)
        {
            countTime += passed;
            if (countTime < SampleTime)
                return;
            (countTime, v) = (0, PointerX - firstPoint);
            if (MathF.Abs(v) > LeastDrag)
                summonManager.Evaluate(MathF.Abs(v) / UnitsPerSecond);
        }
        else if (MathF.Abs(v) > LeastRollback)
        {
            (v, isClick) = (float.Lerp(v, 0, MathF.Min(1, passed * Rollback)), false);
            summonManager.Evaluate(MathF.Abs(v) <= LeastRollback ? 0 : MathF.Abs(v) / UnitsPerSecond);
        }
        else if (isClick)
        {
            isClick = false;
            Globle.AudioManager.PlaySound("Menu");
            summonManager.Evaluate(TapValue);
        }
    }
}
