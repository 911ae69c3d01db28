/*
 * Lists the spending steps of one instance and lets the player claim those that the sum has
 * reached. Redraw sorts the steps and gives each row its offer from CostSum and GotIds. Press then
 * either claims the step or opens the store's diamond page.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>累計添茶: everything that is paid within a month counts together, and each step brings its reward.</summary>
public sealed class CumulativeChargePage : ActivityBase
{
    public override ActivityType ActType => ActivityType.LeiJiXiaoFei;

    protected override bool IsKnown => ActivityManager.GetLJXFInfo(ActTypeId) != null;

    protected override void Redraw()
    {
        if (ActivityManager.GetLJXFInfo(ActTypeId) is not { } state)
            return;
        (ActStartTime, ActEndTime) = (state.StartTime, state.EndTime);
        ShowTimeLeft();
        // False sorts before true, so steps ready to take come first, then those still out of
        // reach, then the taken ones, each group by id. If step 1 is taken, 2 reached and 3 not,
        // the order is 2, 3, 1.
        var steps = DataManager.Instance.m_LjxfTable.Values.Where(row => row.actTypeId == ActTypeId)
            .OrderBy(IsTaken).ThenBy(row => !IsTaken(row) && state.CostSum < row.sumCostValue).ThenBy(row => row.id).ToArray();
        Rows.Fill(SceneObject.Find("Gifts")!, steps, (step, row) =>
        {
            var offer = IsTaken(step) ? Offer.Taken
                : state.CostSum >= step.sumCostValue ? Offer.Take
                : Offer.Go;
            row.Name = $"{step.id}";
            ActRow.Show(row, $"{TextLanguage.Choose("累计储值", "累計儲值")}{Price.InMoney(step.sumCostValue)}",
                state.CostSum / 100, step.sumCostValue / 100, step.items, offer, button => Press(step, button));
        });

        bool IsTaken(ActLjxfData row) => state.GotIds.Contains(row.id);
    }

    void Press(ActLjxfData step, Button button)
    {
        // The sum is looked up again at the press, as it may have changed since the row was drawn.
        // Without a state the comparison is false, and the store opens.
        if (ActivityManager.GetLJXFInfo(ActTypeId)?.CostSum >= step.sumCostValue)
        {
            Claim<ActivityMessage.ljxfInfoResp_10808>(
                new ActivityMessage.ljxfInfoReq_10808 { ReqType = RewardRequest.Take, ActTypeId = ActTypeId, TId = step.id },
                reply => reply.ActTypeId == ActTypeId && reply.GotIds.Contains(step.id), ItemKit.TranslateItemsData(step.items), button);
        }
        else
        {
            ViewStoreSystem.OpenPage((int)MarketLableType.Diamond);
        }
    }
}
