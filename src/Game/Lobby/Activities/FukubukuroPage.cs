using Game.Data;

namespace Game.Hall;

/// <summary>福袋: on each day of the week with a visit one more bag can be opened.</summary>
public sealed class FukubukuroPage : ActivityBase
{
    public override ActivityType ActType => ActivityType.Fukubukuro;

    protected override void Redraw()
    {
        if (ActivityManager.GetFukubukuroInfo(ActTypeId) is not { } state)
            return;
        ShowTime(state is { StartTime: > 0, EndTime: > 0 } ? $"{Tool.GetDate(state.StartTime):MM月dd日}-{Tool.GetDate(state.EndTime):MM月dd日}" : "");
        var rows = DataManager.Instance.ActSignInGiftTable.Values.Where(row => row.actTypeId == ActTypeId).ToArray();
        var bags = SceneObject.Find("GiftBags")!.Transform.Children.ToArray();
        SetActive(SceneObject, "Saying", state.CanGetIds.Count > 0);
        for (var place = 0; place < bags.Length; place++)
        {
            var bag = bags[place].SceneObject;
            bag.IsActive = place < rows.Length;
            if (place < rows.Length)
                Fill(bag, rows[place], state);
        }
    }

    void Fill(SceneObject bag, ActSignInGiftData row, ActivityMessage.redSignInGiftResp_10818 state)
    {
        var (isFree, isOpened) = (state.CanGetIds.Contains(row.id), state.GotIds.Contains(row.id));
        bag.Name = $"{row.id}";
        bag.SetActive("available", isFree);
        bag.SetActive("shade", isOpened);
        bag.SetActive("Lock", !isFree && !isOpened);
        bag.SetButtonAction("available/Open", () => Claim<ActivityMessage.redSignInGiftResp_10818>(
            new ActivityMessage.redSignInGiftReq_10818 { ReqType = 1, ActTypeId = ActTypeId, Id = row.id },
            reply => reply.ActTypeId == ActTypeId && reply.GotIds.Contains(row.id), () => PWTool.ShowAwards(row.items), bag.Find<Button>("available/Open")));
    }
}
