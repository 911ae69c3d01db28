/*
 * Shows one pack of the day at a time, the first that isn't done or else the last of them, and
 * sells it through PackKit. CreateSpecialGift opens the page only while the gift is on and its
 * gate is due today; otherwise the start chain goes on at once. Created asks for the data, Redraw
 * draws what PackKit holds, and Destroyed stores the tick that the gate looks at next time.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>限時茶點: each day a free pack, and behind it one for money.</summary>
public sealed class ViewSpecialGift : ActivityBase
{
    static string Gate => $"SpecialGift_{LocalPlayerData.id}";

    Toggle windowToggle = null!;

    public override ActivityType ActType => ActivityType.SpecialGift;

    protected override bool IsAllTaken => true;

    /// <param name="callBack">Goes on with the start chain, once the window is left.</param>
    public static void CreateSpecialGift(Action? callBack)
    {
        if (ActivityManager.IsHasSpecialGift() && NotToday.IsDue(Gate))
            ViewGameActivitys.OpenPage((int)ActivityType.SpecialGift, callBack);
        else
            callBack?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        windowToggle = SceneObject.Find<Toggle>("Panel/Toggle")!;
        ActivityManager.GetLimitTimeData();
    }

    protected override void Redraw()
    {
        var packs = PackKit.Of(PackType.OfDay).ToArray();
        var next = packs.FirstOrDefault(pack => !pack.Done);
        var panel = SceneObject.Find("Panel")!;
        // Without packs, or with one that has no data, the page stays as it is. Here pack is only
        // the data; shown also carries the id that buying needs.
        if ((next ?? packs.LastOrDefault()) is not { Data: { } pack } shown)
            return;
        panel.SetImage("BackGround/Room/Scene", $"giftBg_{pack.GiftBg}", neutral: "scene-window-clear");
        panel.SetText("Name/Text", PackKit.NameOf(shown));
        var discount = PackKit.DiscountOf(pack.DcRmb, pack.Rmb);
        panel.SetActive("Discount", discount != "");
        panel.SetPlainText("Discount/value", discount);
        panel.SetActive("Old", pack.Rmb > 0);
        panel.SetPlainText("Old", Price.InMoney(pack.Rmb));
        var things = Tool.GetAward(pack.Items).OfType<GameItemData>().ToArray();
        RewardRow.Show(panel.Find("Things")!, things);
        Rows.Fill(panel.Find("BackGround/Room/Goods")!, things, (thing, picture) =>
            picture.SetImage("", thing.m_Icon, neutral: ImageName.parcel));
        var time = panel.Find("Time")!;
        time.IsActive = true;
        // A null next means that all packs are done, so the last one is shown as bought.
        ShowButton(next == null ? NotForSale.Bought : null);
        Countdown.Start(time, PackKit.EndOf(pack), left => panel.SetText("Time/value", PackKit.DaysLeft(left)), () =>
        {
            time.IsActive = false;
            // A bought pack keeps its refusal when the time runs out; only one still open turns to
            // over.
            if (next != null)
                ShowButton(NotForSale.Over);
        });

        void ShowButton(NotForSale? refusal) => PackButton.Show(panel.Find("BuyBtn")!, pack.DcRmb, refusal, () => PackKit.Buy(shown.Id));
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        NotToday.Keep(Gate, windowToggle.IsOn);
    }
}
