/*
 * Shows level rewards as a staircase that a bought pack opens, and claims them. A row of the table
 * can be taken when the pack is bought, the player's level reaches the row's value and the
 * server's state doesn't list its id as taken. Redraw works this out afresh for the big button,
 * the red point and each stair, so nothing is kept between two calls. It ends with RaiseStairs,
 * which sets the heights of the filled stairs and runs again whenever the player scrolls.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>成長茶碗: who has bought the bowl gets something for each five levels.</summary>
public sealed class GrowthFundPage : ActivityBase
{
    const int Level = 1;
    const float Lowest = 258, Rise = 25, Step = 131;
    const float SmallestCup = 54, CupGrowth = .22f;

    /// <summary>
    /// Indexed by the place of a row; from the ninth row on the last cup repeats.
    /// </summary>
    static readonly string[] cups = ["teacup", "teacup", "teacup-2", "teacup-3", "teacup-3", "teacup-4", "teacup-4", "teacup-5"];

    public override ActivityType ActType => ActivityType.ChengZhangJiJin;

    public override long ActStartTime => 0;
    public override long ActEndTime => 0;

    ScrollRect Stairs => SceneObject.Find<ScrollRect>("TaskRoot")!;

    /// <summary>
    /// Built and sorted anew at each read. The order matters: Redraw's search for the next reward
    /// and the rise of the stairs both take the lowest value to come first.
    /// </summary>
    ActCzjjData[] Table => [.. DataManager.Instance.m_CzjjTable.Values
        .Where(row => row.actTypeId == ActTypeId).OrderBy(row => row.conValue)];

    static int PlayerLevel => LocalPlayerData.player?.Lv ?? 0;

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, (_, _) => Redraw());
        Stairs.OnValueChanged.Add(_ => RaiseStairs());
    }

    protected override bool IsKnown => ActivityManager.GetCZJJInfo(ActTypeId) != null;

    protected override void Redraw()
    {
        if (Listed is not { } act || ActivityManager.GetCZJJInfo(ActTypeId) is not { } state)
            return;
        var isBought = ActivityKit.IsBought(act.LbId);
        var goods = DataManager.Instance.GoodsTable.GetValueOrDefault(act.LbId);
        // The lowest row that is reached and not taken, or null before the purchase. The button,
        // its request and the red point all hang on it.
        var next = isBought ? Array.Find(Table, row => IsReached(row) && !state.GotIds.Contains(row.id)) : null;
        SetPlainText("PlayerLv", $"{PlayerLevel}");
        SetActive(SceneObject, "GiftBag/ClickButton", !isBought && goods != null);
        SetActive(SceneObject, "GiftBag/YiJianLingQuButton", isBought);
        if (goods != null)
            PackButton.Show(SceneObject.Find("GiftBag/ClickButton")!, goods.dcRmb, refusal: null, () => Cashier.Order(goods.id));
        // This also holds for an empty table, so the button then reads as taken.
        var isAllTaken = Array.TrueForAll(Table, row => state.GotIds.Contains(row.id));
        var offer = next != null ? Offer.Take with { Label = "一鍵領取" }
            : isAllTaken ? Offer.Taken
            : Offer.NotYet("一鍵領取", "條件未達成");
        // One press asks for one row, the one in next. The claim counts as answered when the reply
        // is for this instance and lists that id. The action relies on next being set, which is so
        // just when the offer is Take.
        ActRow.ShowButton(SceneObject.Find("GiftBag/YiJianLingQuButton")!, offer, button =>
            Claim<ActivityMessage.czjjInfoResp_10809>(
                new ActivityMessage.czjjInfoReq_10809 { ReqType = RewardRequest.Take, ActTypeId = ActTypeId, TId = next!.id },
                reply => reply.ActTypeId == ActTypeId && reply.GotIds.Contains(next.id), ItemKit.TranslateItemsData(next.items), button));
        SetActive(SceneObject, "GiftBag/RedPoint", next != null);

        // Counts the stairs while they are filled, to pick the cup of each.
        var place = 0;
        Rows.Fill(Stairs.SceneObject, Table, (row, stair) =>
        {
            var isTaken = state.GotIds.Contains(row.id);
            var canTake = isBought && IsReached(row) && !isTaken;
            stair.Name = $"{row.id}";
            Fill(stair.Find("Far")!, row, cups[Math.Min(place, cups.Length - 1)],
                isTaken ? $"<color=green>{Tool.GetFont("已領取")}</color>" : "暫不可領");
            Fill(stair.Find("Ready")!, row, cups[Math.Min(place, cups.Length - 1)], $"<color=red>{Tool.GetFont("可領取")}</color>");
            stair.SetActive("Far", !canTake);
            stair.SetActive("Ready", canTake);
            place++;
        });
        // Has to follow the fill, since it measures the stairs that are active now.
        RaiseStairs();
    }

    /// <summary>
    /// A row with another conType is never reached, whatever its value, so it stays on its "Far"
    /// look.
    /// </summary>
    static bool IsReached(ActCzjjData row) => row.conType == Level && PlayerLevel >= row.conValue;

    static void Fill(SceneObject stair, ActCzjjData row, string cup, string state)
    {
        stair.SetActive("Title", row.conType == Level);
        stair.SetText("Value",
            $"<color={(IsReached(row) ? "yellow" : "red")}>{row.conValue}</color>"
            + $"{(row.conType == Level ? $" {Tool.GetFont("級")}" : "")}");
        stair.SetImage("Cup", $"items/{cup}");
        // Rewards that aren't GameItemData are left out here, though the claim passes the full
        // list on.
        Rows.Fill(stair.Find("Awards")!, ItemKit.TranslateItemsData(row.items).OfType<GameItemData>(), (reward, line) =>
        {
            line.SetImage("Icon", reward.m_Icon);
            line.SetPlainText("Number", Tool.NumberToUint2(reward.m_Count));
            line.SetButtonAction("", () => ViewItemData.ShowPropDetail(reward, isShowUse: false));
        });
        stair.SetText("State", state);
    }

    /// <summary>Each stair is a little higher than the one on its left, and so is its cup; whoever goes on finds them low again.</summary>
    void RaiseStairs()
    {
        // The content moves to the left as the player goes on, so its negated X is the distance
        // scrolled.
        var scrolled = -Stairs.Content!.AnchoredPosition.X;
        var place = 0;
        // The first child is passed over, and hidden ones don't count, so place runs without gaps
        // over the stairs in view.
        foreach (var stair in Stairs.Content.Children.ToArray().Skip(1).Where(stair => stair.SceneObject.IsActive))
        {
            var body = (RectTransform)stair.Find("Far")!;
            // Unscrolled, the third stair is 258 + 25 * 2 = 308 high, and its cup measures 54 + 50
            // * 0.22 = 65. Scrolled by 131 it falls to 283, while the first would come to 233 and
            // is held at 258.
            var height = Math.Max(Lowest, Lowest + Rise * (place++ * Step - scrolled) / Step);
            // Both looks get the size, so a stair keeps its height when it changes from one to the
            // other.
            foreach (var look in (RectTransform[])[body, (RectTransform)stair.Find("Ready")!])
            {
                look.ResizeHeight(height);
                look.SceneObject.SetImageSize("Cup", new(SmallestCup + (height - Lowest) * CupGrowth));
            }
        }
    }
}
