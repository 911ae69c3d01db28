using Game.Data;

namespace Game.Hall;

/// <summary>福袋: on each day of the week with a visit one more bag can be opened.</summary>
public sealed class FukubukuroPage : ActivityBase
{
    const int Open = 1;

    public override ActivityType ActType => ActivityType.Fukubukuro;

    protected override void Redraw()
    {
        if (ActivityManager.GetFukubukuroInfo(ActTypeId) is not { } state)
            return;
        ShowDates("", state.StartTime, state.EndTime);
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
            new ActivityMessage.redSignInGiftReq_10818 { ReqType = Open, ActTypeId = ActTypeId, Id = row.id }, reply => reply.ActTypeId == ActTypeId && reply.ReqType == Open,
            reply => PWTool.ShowAwards(reply.Items.Select(thing => ItemKit.TranslateItemData(thing.Type, thing.Id, thing.Num, 0, 0))), bag.Find<Button>("available/Open")));
    }
}
