using System.Collections;
using Game.Data;

namespace Game.Hall;

/// <summary>The capsule machines, which hold skill cards and the tea that these grow on.</summary>
public sealed class ViewNiuDan : IL_UIBase
{
    const float TimeOfOne = 1.5f, TimeOfTen = 1.9f, TimeOfMore = .9f;

    readonly Dictionary<int, SceneObject> machines = [];
    Pending? draw;

    /// <summary>The machine of the last request; answers for others belong to other pages.</summary>
    int selectType;

    /// <summary>What the capsules hold that are still rolling.</summary>
    IReadOnlyList<GameItemData?>? rolling;

    bool isHurried;

    public override bool NeedEffectBG => false;

    protected override void Created()
    {
        base.Created();
        foreach (var node in SceneObject.Find("Machine")!.Transform.Children)
        {
            // Another house may have fewer machines.
            node.SceneObject.IsActive = DataManager.Instance.EggTable.ContainsKey(int.Parse(node.Name));
            if (node.SceneObject.IsActive)
                machines.Add(int.Parse(node.Name), node.SceneObject);
        }

        foreach (var (id, machine) in machines)
        {
            RegistButtonAction(machine, "Start", () => OnClickStart(id));
            RegistButtonAction(machine, "yaogan", () =>
            {
                SDKMessager.GameEvent($"{id}{SDKEventType.扭蛋}");
                OnClickStart(id);
            });
            RegistButtonAction(machine, "FreeBtn", () => OnClickStart(id));
            RegistButtonAction(machine, "HandBook", () =>
                ScreenManager.Instance.CreateMenu<ViewSummonBook>(UIPath.UI_SummonBook)?.niuDanId = id);
            machine.Find<Toggle>("Below/10")!.OnValueChanged.Add(_ =>
            {
                SDKMessager.GameEvent($"{id}{SDKEventType.扭蛋10連抽}");
                Globle.AudioManager.PlaySound("Menu");
                Refresh();
            });
        }

        Receive<ActivityMessage.TwistedEggResp_10002>(answer => Take(answer.MsgTwistedEgg.Id, [answer.MsgDropInfo]));
        Receive<ActivityMessage.TwistedEggTenEvenResp_10003>(answer => Take(answer.MsgTwistedEgg.Id, answer.MsgDropInfo));
        EggManager.Listen(this, OnChange);
        ItemManager.Listen(this, OnChange);
        AtEnd(ShowMissed);
        ILInvokeRepeating(RefreshTime, 0, 1);
        Refresh();
    }

    void OnChange(DataEvent change, object? data) => Refresh();

    /// <summary>A free draw is always a single one.</summary>
    bool IsTen(int id) => !EggManager.IsFree(id) && machines[id].Find<Toggle>("Below/10")!.IsOn;

    void Refresh()
    {
        foreach (var (id, machine) in machines)
        {
            var (isFree, isTen) = (EggManager.IsFree(id), IsTen(id));
            SetActive(machine, "", EggManager.IsMachineActive(id));
            SetActive(machine, "FreeBtn", isFree);
            SetActive(machine, "yaogan", !isFree);
            machine.Find<Button>("Start")!.Spends = !isFree;
            SetText(machine, "yaogan/Row/Text", isTen ? "扭十次" : "扭一次");
            DrawButtons.ShowPrice(machine.Find("yaogan")!, EggManager.PriceOf(id, isTen));
            SetActive(machine, "UnNeed", isFree);
            SetPlainText(machine, "UnNeed", $"{TextLanguage.Choose("今日还有", "今日還有")}{EggManager.FreeDrawsLeft(id)}次");
            SetActive(machine, "Below", !isFree);
            ShowEnd(machine, DataManager.Instance.EggTable[id]);
        }
        RefreshTime();
    }

    /// <summary>Says until when a machine stands here that is there only for a while.</summary>
    static void ShowEnd(SceneObject machine, TwistedEggData row)
    {
        machine.SetActive("LimitTime", EggManager.IsLimitTime(row));
        if (EggManager.IsLimitTime(row))
        {
            machine.SetPlainText("LimitTime/Text",
                $"{TextLanguage.Choose("开放至", "開放至")} {DateTime.Parse(row.endTime):MM月dd日 HH:mm}");
        }
    }

    /// <summary>Says when the next free draw comes.</summary>
    void RefreshTime()
    {
        foreach (var (id, machine) in machines)
        {
            var wait = TimeToFreeDraw(id);
            SetActive(machine, "Below/Free", wait > 0);
            SetPlainText(machine, "Below/Free", $"{TextLanguage.Choose("免费", "免費")} {Tool.TimeToString(wait)}");
        }
    }

    /// <summary>The seconds to the next free draw; 0 where none is to come, or one is there.</summary>
    static int TimeToFreeDraw(int id)
    {
        if (EggManager.StateOf(id) is not { } state || EggManager.IsQuiet(state) || EggManager.FreeDrawsOf(id) == 0)
            return 0;
        return EggManager.Left(EggManager.FreeDrawsLeft(id) > 0 ? state.FreeTimeInterval : state.FreeCountCountdown);
    }

    /// <param name="isMore">Ten more, as the window with the last ones has offered, though the next draw may be free by now.</param>
    void OnClickStart(int id, bool isMore = false)
    {
        // Before the server has told of the machine, a draw that is free would be paid for.
        if (rolling != null || draw is { IsOver: false } || EggManager.StateOf(id) == null)
            return;
        var (isFree, isTen) = isMore ? (false, true) : (EggManager.IsFree(id), IsTen(id));
        if (!isFree && Purse.MissingInWords(EggManager.PriceOf(id, isTen)) is { } missing)
        {
            PWTool.ShowTips(missing);
            return;
        }
        selectType = id;
        RoleManager.KnowAll();
        draw = EggManager.Draw(id, isTen, isFree);
        draw.Ended += end =>
        {
            if (end == PendingEnd.Answer)
                return;
            draw = null;
            EggManager.Refresh();
        };
    }

    void Take(int id, IReadOnlyList<CommonMessage.MsgDropInfo> drops)
    {
        if (id != selectType)
            return;
        DrawStatistics.Report(drops.Count > 1, isRoles: false, drops, price: 0);
        var items = drops.Select(drop => ItemKit.TranslateItemData(drop.Type, drop.Id, drop.Num, 1, drop.Day)).ToList();
        if (draw == null)
            PWTool.ShowAwards(items);
        else
            StartILRoutine(Play(machines[id], items));
        draw = null;
    }

    /// <summary>Whoever leaves the machines too early still learns what has come.</summary>
    void ShowMissed()
    {
        if (rolling != null && SceneManage.Instance.nextScene == SceneManage.Hall)
            PWTool.ShowAwards(rolling);
    }

    /// <summary>The knob turns, a capsule rolls into the tray and cracks. Whoever draws again at once gets a shorter show.</summary>
    IEnumerator Play(SceneObject machine, IReadOnlyList<GameItemData?> items)
    {
        rolling = items;
        Globle.AudioManager.PlaySound("NiuDan_1");
        if (items.Count > 1)
            Globle.AudioManager.PlaySound("NiuDan_10");
        machine.GetComponent<Animator>()?.Play("start");
        yield return Wait.Seconds(items.Count == 1 ? TimeOfOne : isHurried ? TimeOfMore : TimeOfTen);
        (rolling, isHurried) = (null, false);
        if (items.Count == 1)
        {
            PWTool.ShowAwards(items);
        }
        else
        {
            PWTool.ShowAwards(items, () =>
            {
                isHurried = true;
                OnClickStart(selectType, isMore: true);
            })?.Price = EggManager.PriceOf(selectType, isTen: true);
        }
    }
}
