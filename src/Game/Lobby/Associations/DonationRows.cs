/*
 * Lists the ways to donate, with price and gains, and sends the donation that the player picks.
 * Show draws the day's count and one row for each entry of the table; a row's button leads to
 * Give, which sends the request and announces the gains after the answer. The count comes from
 * AssociationManager, so Show has to run again before the rows reflect a new donation. All rows
 * share restsUntil, which spaces the donations out.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The ways to give something to the association, some times a day.</summary>
/// <param name="page">Has "DonateNum" and the list "Scroll View".</param>
sealed class DonationRows(SceneObject page)
{
    /// <summary>Seconds from the notice of one gain to that of the next.</summary>
    const float Step = .15f;

    /// <summary>Seconds from one gift to the next, of whatever kind.</summary>
    const float Rest = 3;

    /// <summary>
    /// In seconds of the scene's clock; starts at 0, so the first donation needn't wait.
    /// </summary>
    double restsUntil;

    static int Given => AssociationManager.GiftsToday;

    static int Most => DataManager.Instance.AssociationSetting.dailyContributionCount;

    public void Show()
    {
        page.SetPlainText("DonateNum/Num", $"{Given}/{Most}");
        // Gifts of gold come first.
        Rows.Fill(page.Find("Scroll View")!, DataManager.Instance.associationDonateTable.OrderByDescending(gift => gift.money > 0), Fill);
    }

    void Fill(AssociationDonateData gift, SceneObject row)
    {
        // A gift costs either gold or jewels, and money above 0 decides which. isOver is fixed for
        // the row until the next Show.
        var (isGold, isOver) = (gift.money > 0, Given >= Most);
        row.Name = $"{gift.id}";
        row.SetImage("Niche", isGold ? "association/niche-gold" : "association/niche-gem");
        row.SetImage("Niche/Icon", $"Icon_Donate{gift.id}");
        row.SetText("Name", gift.nameF);
        // Rewards that aren't GameItemData are left out, here and in the notices after the
        // donation.
        Rows.Fill(row.Find("Award")!, ItemKit.TranslateItemsData(gift.rewardJson).OfType<GameItemData>(), (gain, line) =>
        {
            line.SetImage("Icon", gain.m_Icon);
            line.SetText("Name", gain.m_Name);
            line.SetPlainText("Num", $"+{gain.m_Count}");
        });

        row.Find<Price>("FuncBtn/Tips")!.Show(isGold ? Reward.Gold(gift.money) : Reward.Jewels(gift.jewel));
        row.SetOpen("FuncBtn", !isOver);
        row.OnPress("FuncBtn", () =>
        {
            if (isOver)
                PWTool.ShowMinTips("今天的捐獻次數已用完。", canRepeat: true);
            else
                Give(gift, row.Find<Button>("FuncBtn")!);
        });
    }

    void Give(AssociationDonateData gift, Button button)
    {
        var now = Scene.Current.Time.Now;
        // The bound itself is free: after a donation at 10.0 one at 12.9 is refused, one at 13.0
        // goes through.
        if (now < restsUntil)
        {
            PWTool.ShowMinTips("操作過快，請稍後", canRepeat: true);
            return;
        }
        // Counted from the sending and not from the answer, so a request that fails costs the wait
        // as well.
        restsUntil = now + Rest;
        var request = new AssociationMessage.AssociationDonateReq_6013 { Type = gift.id };
        Pending.Send<AssociationMessage.AssociationDonateResp_6013>(request, button).Ended += end =>
        {
            if (end != PendingEnd.Answer)
                return;
            foreach (var (place, gain) in ItemKit.TranslateItemsData(gift.rewardJson).OfType<GameItemData>().Index())
            {
                // Spreads the notices out: with three gains they come after 0, 0.15 and 0.3
                // seconds.
                HotMain.instance.After(place * Step, () =>
                    PWTool.ShowMinTips($"{gain.m_Name} +{gain.m_Count}", canRepeat: true));
            }
        };
    }
}
