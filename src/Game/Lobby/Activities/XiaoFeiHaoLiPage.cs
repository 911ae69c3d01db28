/*
 * Rewards the jewels spent, in steps along a track. Redraw fills the track from the table and the
 * server's state, then calls Choose, which shows the rewards and the button of one step; a press
 * on a gift calls Choose too. The chosen step outlives a redraw, and it also tells the base class
 * that the page has something to show.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>茶帳回禮: the jewels spent within two weeks bring something back, step by step.</summary>
public sealed class XiaoFeiHaoLiPage : ActivityBase
{
    const float TrackLength = 984;

    /// <summary>
    /// The id of the step in view, 0 until Choose has first succeeded.
    /// </summary>
    int chosen;

    public override ActivityType ActType => ActivityType.XiaoFeiHaoLi;

    ActivityMessage.GetCumulativeConsumptionRewardResp_10701? State => ActivityManager.m_MsgCumulativeReward;

    static CumulativeConsumptionRewardData[] Steps =>
        [.. DataManager.Instance.CumulativeRewardTable.Values.OrderBy(step => step.rechargeJewel)];

    /// <summary>When it is over the server tells nothing any more, and what is in view stays.</summary>
    protected override bool IsKnown => chosen != 0;

    protected override void Redraw()
    {
        // An EndTime of 0 counts as no news, so the page returns before touching anything and the
        // last view stays.
        if (State is not { EndTime: > 0 } state || Steps is not { Length: > 0 } steps)
            return;
        SceneObject.SetImage("Head", "AddUpPayBg_XinNian");
        ShowTime($"{(state.StartTime > 0 ? $"{Tool.GetDate(state.StartTime):MM/dd HH:mm}" : "")}"
            + $"—{Tool.GetDate(state.EndTime):MM/dd HH:mm}");
        // The steps are sorted, so the last one needs the most. The figure shown stops there,
        // however much more is spent.
        var most = steps[^1].rechargeJewel;
        SetPlainText("Start/Value", $"{Tool.NumberToUint2(Math.Clamp(state.TotalConsumption, 0, most))}/{Tool.NumberToUint2(most)}");
        // The gifts stand at even distances whatever they cost: six steps are 164 apart.
        var gap = TrackLength / steps.Length;
        GiftTrack.Show(SceneObject.Find("Track")!, state.TotalConsumption,
            [.. steps.Select((step, place) =>
                new GiftTrack.Gift(step.id, step.rechargeJewel, BoxOf(place), state.RewardIds.Contains(step.id)))],
            gap, gap, (gift, _) => Choose(gift.Id));
        var isFinished = steps.All(step => state.RewardIds.Contains(step.id));
        SetActive(SceneObject, "CompleteTips", isFinished);
        SetActive(SceneObject, "AwardRoot", !isFinished);
        // Comes last, because Choose marks the gift among the marks of the track just shown.
        Choose(chosen == 0 ? FirstOf(steps, state) : chosen);
    }

    /// <summary>The first step whose reward isn't taken yet, else the first of all.</summary>
    static int FirstOf(CumulativeConsumptionRewardData[] steps, ActivityMessage.GetCumulativeConsumptionRewardResp_10701 state) =>
        (Array.Find(steps, step => !state.RewardIds.Contains(step.id)) ?? steps[0]).id;

    /// <summary>The further away, the richer the box.</summary>
    static GameItemData BoxOf(int place)
    {
        // Places 0 to 2 give the plain giftbox with quality 3, place 3 gives giftbox-2 with
        // quality 4, and all from place 4 on give giftbox-3 with quality 5.
        var worth = Math.Clamp(place, 2, 4);
        return new() { m_Icon = worth == 2 ? "items/giftbox" : $"items/giftbox-{worth - 1}", m_Quality = worth + 1 };
    }

    void Choose(int id)
    {
        // An id that isn't in the table changes nothing, not even chosen.
        if (State is not { } state || DataManager.Instance.CumulativeRewardTable.GetValueOrDefault(id) is not { } step)
            return;
        chosen = id;
        foreach (var mark in SceneObject.Find("Track/Marks")!.Transform.Children)
            mark.SceneObject.SetActive("Select", mark.SceneObject.Name == $"{id}");
        RewardRow.Show(SceneObject.Find("AwardRoot/Awards")!, ItemKit.TranslateItemsData(step.rewardJson));
        // Taken is asked first, since a step that has been taken still has its sum reached.
        var offer = state.RewardIds.Contains(id) ? Offer.Taken
            : state.TotalConsumption >= step.rechargeJewel ? Offer.Take
            : Offer.NotYet("未達成", "條件未達成");
        ActRow.ShowButton(SceneObject.Find("AwardRoot/FuncBtn")!, offer, button =>
            Claim<ActivityMessage.ReceiveCumulativeConsumptionRewardResp_10702>(
                new ActivityMessage.ReceiveCumulativeConsumptionRewardReq_10702 { RewardId = id },
                reply => reply.RewardId == id, ItemKit.TranslateItemsData(step.rewardJson), button, "累計消費有禮"));
    }
}
