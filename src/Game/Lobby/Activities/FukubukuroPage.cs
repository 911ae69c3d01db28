/*
 * Hangs one bag for each sign-in row of the instance and lets the player open those that the
 * server has released. Redraw reads the state, has HangBags supply enough bags, and pairs them
 * with the rows in table order. Fill then sets each bag to free, opened or locked and ties its
 * button to the claim. Cloned bags stay under the rope, so later redraws find and reuse them.
 */
using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>福袋: on each day of the week with a visit one more bag can be opened.</summary>
public sealed class FukubukuroPage : ActivityBase
{
    /// <summary>How high above the page's middle the strings begin.</summary>
    const float Rope = 82;

    public override ActivityType ActType => ActivityType.Fukubukuro;

    protected override bool IsKnown => ActivityManager.GetFukubukuroInfo(ActTypeId) != null;

    protected override void Redraw()
    {
        if (ActivityManager.GetFukubukuroInfo(ActTypeId) is not { } state)
            return;
        ShowDates("", state.StartTime, state.EndTime);
        var rows = DataManager.Instance.ActSignInGiftTable.Values.Where(row => row.actTypeId == ActTypeId).ToArray();
        SetActive(SceneObject, "Saying", state.CanGetIds.Count > 0);
        // Zip ends with the shorter side, so spare bags, already hidden by HangBags, are not
        // filled.
        foreach (var (bag, row) in HangBags(rows.Length).Zip(rows))
            Fill(bag, row, state);
    }

    /// <summary>A bag for each row. Where there are more than the template has, all are smaller, so that the rope holds them.</summary>
    IEnumerable<SceneObject> HangBags(int count)
    {
        var rope = SceneObject.Find("GiftBags")!;
        // The children are copied first, because the loop below adds new ones to the same parent.
        var bags = rope.Transform.Children.ToArray().Cast<RectTransform>().ToList();
        if (bags.Count < count)
        {
            // The distance between the first two bags sets the spacing, so the template needs at
            // least two.
            var step = bags[1].AnchoredPosition.X - bags[0].AnchoredPosition.X;
            var size = (float)bags.Count / count;
            while (bags.Count < count)
            {
                // Each new bag is a copy of the last one, moved one step further, so the row grows
                // to the right if the step is positive.
                bags.Add((RectTransform)bags[^1].SceneObject.Clone(rope.Transform).Transform);
                bags[^1].AnchoredPosition += new Vector2(step, 0);
            }
            // Bags shrink towards this point: the middle of the lengthened row, at the height of
            // the rope.
            var middle = new Vector2((bags[0].AnchoredPosition.X + bags[^1].AnchoredPosition.X) / 2, Rope);
            foreach (var bag in bags)
            {
                bag.LocalScale = new(size);
                // Scaling the offset together with the bag keeps the strings' upper ends at Rope.
                // With five bags from -200 to 200 and seven rows, the row first reaches 400; its
                // middle is 100 and the size 5/7, so it ends up between about -214 and 214. A bag
                // at height 0 moves to about 23.
                bag.AnchoredPosition = (bag.AnchoredPosition - middle) * size + new Vector2(0, Rope);
            }
        }

        foreach (var (place, bag) in bags.Index())
            bag.SceneObject.IsActive = place < count;
        return bags.Select(bag => bag.SceneObject);
    }

    void Fill(SceneObject bag, ActSignInGiftData row, ActivityMessage.redSignInGiftResp_10818 state)
    {
        // A row in neither list is locked.
        var (isFree, isOpened) = (state.CanGetIds.Contains(row.id), state.GotIds.Contains(row.id));
        bag.Name = $"{row.id}";
        foreach (var look in (string[])["Day", "available/Day"])
            bag.SetText(look, Tool.GetFont("第{0}天").Replace("{0}", $"{row.days}"));
        bag.SetActive("available", isFree);
        bag.SetActive("shade", isOpened);
        bag.SetActive("Lock", !isFree && !isOpened);
        // The reply must answer a take request and list this row as taken; the awards shown come
        // from the reply itself, not from the table.
        bag.OnPress("available/Open", () => Claim<ActivityMessage.redSignInGiftResp_10818>(
            new ActivityMessage.redSignInGiftReq_10818 { ReqType = RewardRequest.Take, ActTypeId = ActTypeId, Id = row.id },
            reply => reply.ActTypeId == ActTypeId && reply.ReqType == RewardRequest.Take && reply.GotIds.Contains(row.id),
            reply => PWTool.ShowAwards(reply.Items.Select(thing => ItemKit.TranslateItemData(thing.Type, thing.Id, thing.Num, 0, 0))),
            bag.Find<Button>("available/Open")));
        // A press on the bag is passed on to the Open button, so both go through the same claim.
        bag.SetButtonAction("available/Bag", () => bag.Find<Button>("available/Open")!.Click());
    }
}
