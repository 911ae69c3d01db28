using Game.Data;

namespace Game.Hall;

/// <summary>
/// The pets' summons: scrolls promise who may come, and a flute, jewels or gold call one or ten.
/// It stands by itself or as a page of the terrace.
/// </summary>
public sealed class ViewPetSummonPanel : IL_UIBase, IWindow
{
    Pending? request;

    /// <summary>A call has got no answer: perhaps no free one is left, and a press could cost gold that no button names.</summary>
    bool isUnsure;

    /// <summary>The open summons; a page that is only hidden is still open.</summary>
    public static ViewPetSummonPanel? instance { get; private set; }

    /// <summary>Whether pets are on their way that have been called here: they come out of eggs.</summary>
    public bool IsSuming { get; private set; }

    /// <summary>Whether the last draw was free or paid with gold.</summary>
    public bool IsGold { get; private set; }

    /// <summary>How many pets the last draw has called, 1 or 10.</summary>
    public int Count { get; private set; }

    public override bool NeedEffectBG => false;

    static PetSettingData Settings => DataManager.Instance.PetSettingTable[0];

    ViewSummon? Hub => SceneObject.GetComponentAbove<ViewSummon>();
    DrawButtons Draws => SceneObject.Find<DrawButtons>("Panel/Button/Draws")!;
    Toggle TenToggle => SceneObject.Find<Toggle>("Panel/Button/Gold/Toggle")!;

    /// <summary>What calling so many takes now; nothing while it is free. Jewels make up for missing gold.</summary>
    public static IReadOnlyList<Reward> PriceOf(int count, bool isGold)
    {
        var price = PetPrice.OfCall(Settings, CallFor(count, isGold), item => ItemManager.GetItemNumber(item));
        return !isGold ? [price] : PetManager.HasPerFree ? [] : Purse.InGold(price.Num);
    }

    /// <summary>Calls pets.</summary>
    /// <param name="isfree">For gold, or free while a call of the day is left.</param>
    public void OnSummon(int count, bool isfree)
    {
        if (request is { IsOver: false })
            return;
        if (isUnsure || PetManager.m_PetGetInfo == null)
        {
            Send(PetCall.Look);
        }
        else if (Purse.MissingInWords(PriceOf(count, isfree)) is { } missing)
        {
            PWTool.ShowMinTips(isfree ? "金幣與鑽石不足" : missing, canRepeat: true);
        }
        else
        {
            // A free call always brings a single pet.
            (IsGold, Count) = (isfree, isfree && PetManager.HasPerFree ? 1 : count);
            Send(CallFor(Count, isfree),
                isCostJewel: isfree && PriceOf(count, isfree).Any(part => part.Type == ItemType.DATA_JSON_TYPE_JEWEL));
        }
    }

    public void OnBackKey()
    {
        if (Hub is { } hub)
            hub.OnBackKey();
        else
            GoOut(null);
    }

    protected override void Created()
    {
        base.Created();
        RegistButtonAction("Panel/Button/Gold/FuncBtn", () => OnSummon(TenToggle.IsOn ? 10 : 1, isfree: true));
        RegistButtonAction("Panel/Button/Draws/FreeBtn", () => OnSummon(1, isfree: true));
        RegistButtonAction("Panel/Button/Draws/OneBtn", () => OnSummon(1, isfree: false));
        RegistButtonAction("Panel/Button/Draws/TenBtn", () => OnSummon(10, isfree: false));
        TenToggle.OnValueChanged.Add(_ => RefreshSpendUI());
        PetManager.Listen(this, OnChange);
        ItemManager.Listen(this, OnChange);
        PlayerManager.Listen(this, OnChange);
        if (PetManager.m_PetGetInfo == null)
            Send(PetCall.Look);
    }

    protected override void Started()
    {
        base.Started();
        instance = this;
        AtEnd(() => instance = instance == this ? null : instance);
        SetActive(SceneObject, "Panel/Close", Hub == null);
        SetActive(SceneObject, "Panel/Top", Hub == null);
        ShowPool();
        RefreshSpendUI();
    }

    /// <summary>Hangs up a scroll for each pet, the rarest at the end, which is seen first.</summary>
    void ShowPool()
    {
        var pattern = SceneObject.Find("Panel/ScrollView/Viewport/Content/Item")!;
        var pool = Reward.ReadAll(DataManager.Instance.PetRecruitTable.Values.FirstOrDefault()?.dropPools ?? "");
        foreach (var pet in DataManager.Instance.PetTable.Values.OrderBy(pet => pet.quality))
        {
            var scroll = pattern.Clone(pattern.Transform.Parent!);
            var tone = Math.Clamp(pet.quality + 1, 3, 5);
            SetImage(scroll, "", $"summon_bg{tone}");
            SetImage(scroll, "Mask/Effect", $"summon_effect{tone}");
            SetImage(scroll, "Mask/Icon", $"{pet.icon}_big");
            SetText(scroll, "Name", pet.name);
            PetGifts.Show(scroll.Find("Attribute")!, pet);
            SetPlainText(scroll, "Quality", PetManager.GetQualityDesc(pet.quality));
            var all = pool.Sum(entry => entry.Weight);
            SetPlainText(scroll, "Chance",
                all > 0 ? $"{pool.Where(entry => entry.Id == pet.id).Sum(entry => entry.Weight) * 100m / all:0.##}%" : "");
            scroll.IsActive = true;
        }
    }

    void OnChange(DataEvent change, object? data)
    {
        isUnsure &= change != DataEvent.OnPetSummon;
        // Others ask for the free calls, too; their answers don't end a call.
        IsSuming &= data is not PetMessage.PetGetResp_8109 { ReqType: not (int)PetCall.Look };
        RefreshSpendUI();
    }

    void RefreshSpendUI()
    {
        Draws.Show(PriceOf(1, isGold: false), PriceOf(10, isGold: false), PetManager.FreeCallsLeft, PetManager.FreeCalls);
        SetPlainText(Draws.SceneObject, "FreeBtn/Row/Tips", PetManager.FreeCallsInWords);
        var count = TenToggle.IsOn ? 10 : 1;
        SetActive(SceneObject, "Panel/Button/Gold", !PetManager.HasPerFree && Purse.CanPay(Settings.petRecruitCostMoney));
        SetText("Panel/Button/Gold/FuncBtn/Row/Text", count == 1 ? "召喚一次" : "召喚十次");
        DrawButtons.ShowPrice(SceneObject.Find("Panel/Button/Gold/FuncBtn")!, PriceOf(count, isGold: true));
        SetPlainText("Panel/Stamps",
            $"{DataManager.Instance.ItemTable.GetValueOrDefault(Settings.petRecruitItemId)?.name} "
            + $"{ItemManager.GetItemNumber(Settings.petRecruitItemId)}");
    }

    static PetCall CallFor(int count, bool isGold) => (count, isGold) switch
    {
        (1, false) => PetCall.One,
        (_, false) => PetCall.Ten,
        (1, true) => PetCall.OneForGold,
        _ => PetCall.TenForGold,
    };

    /// <summary>Pets that come after the request has ended without an answer are shown in the plain list.</summary>
    void Send(PetCall call, bool isCostJewel = false)
    {
        var isDrawing = IsSuming = call != PetCall.Look;
        request = Pending.Send<PetMessage.PetGetResp_8109>(new PetMessage.PetGetReq_8109 { ReqType = (int)call, IsCostJewel = isCostJewel },
            answer => answer.ReqType == (int)call);
        request.Ended += end =>
        {
            if (end == PendingEnd.Answer)
                return;
            if (end == PendingEnd.Error && call == PetCall.OneForGold)
                PetManager.EndFreeCalls();
            IsSuming = false;
            isUnsure |= isDrawing;
            // After a lost line everything is asked for anyway, as soon as the player is back.
            if (isUnsure && LocalPlayerData.isLogin && !IsDestroyed)
                Send(PetCall.Look);
        };
    }
}
