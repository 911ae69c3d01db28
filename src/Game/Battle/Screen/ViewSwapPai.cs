using System.Collections;
using Game.Data;
using Game.UI;

namespace Game.Fight;

/// <summary>Asks for three cards of the hand, which go to the next player. The hand itself stays free to be touched.</summary>
public sealed class ViewSwapPai : PopWindowBase
{
    /// <summary>The last two seconds of the table's time: first the clock shows 0, then the cards are on their way.</summary>
    const int LastCall = 1, Way = 1;

    readonly TableEvents eventTable = new();
    Func<bool>? mCallBack;
    CardSet shown;

    public override bool NeedEffectBG => false;

    /// <summary>A mask would keep the player from the cards.</summary>
    protected override bool IsHandAction => true;

    string Title { set => SetText("Panel/Msg", value); }

    int Counter { set => SetText("Panel/Ensure/Value", TextLanguage.Choose($"确定（{value}）", $"確定（{value}）")); }

    static ViewHandMahJong Hand => FightUIControler.Instance.GetComponent<ViewHandMahJong>()!;

    /// <summary>Asks for cards as the server has done, on slow machines as soon as the wild rank has been seen.</summary>
    public static void Show(PlayerBroadMessage.SwapPaiNotifyResp_22 notice) => FightManager.Instance.StartILRoutine(Ask(notice));

    static IEnumerator Ask(PlayerBroadMessage.SwapPaiNotifyResp_22 notice)
    {
        // The table's time runs while the wild rank is drawn.
        var lastCall = ServerTimeManager.GetServerUnixTime() + (notice.TimeOutSecond - LastCall - Way) * 1000L;
        yield return Wait.Until(() => !FightUIControler.Instance.IsAlive() || !FightUIControler.Instance.IsDrawingWildRank);
        var left = Math.Max(0, (int)((lastCall - ServerTimeManager.GetServerUnixTime()) / 1000));
        ScreenManager.Instance.CreateMenu<ViewSwapPai>(UIPath.UI_SwapPai)?.SetEventData(left, "選三張牌，換給下家", GiveAway);
    }

    /// <param name="time">The seconds that the clock shows first. After the last call the window gives what is chosen, and closes.</param>
    /// <param name="callBack">Gives the chosen cards away; false if they aren't as many as they have to be.</param>
    public void SetEventData(int time, string title, Func<bool> callBack)
    {
        (mCallBack, Title) = (callBack, title);
        Countdown.Start(SceneObject, ServerTimeManager.GetServerUnixTime() + time * 1000L,
            left => Counter = (int)left, () => After(LastCall, OnTimeOver));
        ShowReceiver();
        PopWindow(0);
    }

    protected override void Created()
    {
        base.Created();
        AutoPopWindow = false;
        RegistButtonAction("Panel/Ensure", OnClickEnsure);
        eventTable.Add(GameEventType.RefreshHandMahjong, _ => Close());
        eventTable.Add(GameEventType.OnResult, _ => Close());
        if (FightManager.Instance.IsAlive())
            eventTable.Follow(this);
    }

    protected override void EachFrame()
    {
        if (FightUIControler.Instance.IsAlive() && shown != Hand.Selected)
            ShowChosen(Hand.Selected);
    }

    void OnTimeOver()
    {
        mCallBack?.Invoke();
        Close();
    }

    void OnClickEnsure()
    {
        if (mCallBack?.Invoke() == true)
            Close();
        else
            PWTool.ShowMinTips("請選三張牌", canRepeat: false);
    }

    /// <summary>There is room for three cards on the way, whatever number the server names.</summary>
    static bool GiveAway()
    {
        if (Hand.Selected.ToList() is not [var first, var second, var third])
            return false;
        FightManager.Operate(new PlayerOperateCommandMessage.SwapPaiReq_11 { Var1 = first.ID, Var2 = second.ID, Var3 = third.ID });
        return true;
    }

    void ShowChosen(CardSet cards)
    {
        shown = cards;
        var places = SceneObject.Find("Panel/Chosen")!.Transform.Children.ToArray();
        var chosen = cards.ToList();
        foreach (var (index, place) in places.Index())
        {
            SetActive(place.SceneObject, "Card", index < chosen.Count);
            if (index < chosen.Count)
                SetImage(place.SceneObject, "Card", CardFaces.InHand(chosen[index].ID, FightManager.Instance.paiJuInfo!.WildCards[0]));
        }
    }

    /// <summary>The next player sits on the right.</summary>
    void ShowReceiver()
    {
        var table = FightManager.Instance.localPlayerInfo!;
        var nextSeat = (table.MyMsgPlayerInfo.Weizhi + 1) % Deal.Seats;
        if (table.OtherMsgPlayerInfo.FirstOrDefault(player => player.Weizhi == nextSeat) is not { } next)
            return;
        PlayerKit.SetSeatHead(SceneObject.Find("Panel/Next")!, next.Ioc, next.MsgRoleInfo?.Id ?? 0, next.UseHeadBoxId);
        SetPlainText("Panel/NextName", next.PlayerName);
    }
}
