/*
 * Adds the festival's titles, points picture and gift track to the day tasks of its base class.
 * After a claim, the next redraw leaves a day on which nothing more can be taken.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>花燈茶約: the tasks of a festival. Their lanterns light its road.</summary>
public sealed class FestivalDayTaskPage : DayTaskPage
{
    const float First = 75, Interval = 130;

    /// <summary>The titles stay when the festival is over.</summary>
    IReadOnlyList<string> titles = [];

    bool hasClaimed;

    public override bool MiniPage => true;

    protected override IReadOnlyList<string> Titles => titles;

    protected override string TimeLabel => Tool.GetFont("活動剩餘時間：");

    protected override void Redraw()
    {
        // This must come before the base draws, since it labels the tabs from Titles.
        titles = Listed?.Ext3 ?? titles;
        base.Redraw();
        if (hasClaimed)
            LeaveEmptyDay();
        // Cleared on each redraw, so that later ones leave the player on the day they chose.
        hasClaimed = false;
    }

    protected override void ShowPoints(int points)
    {
        // The number shown stops at the highest gift's target: with targets up to 100, 130 points
        // show as 100. The track still gets the full points.
        SetText("Points/Value", $"{Math.Min(points, Gifts.Select(gift => gift.active).DefaultIfEmpty(0).Max())}");
        if (Listed is { } act && ItemKit.TranslateItemData(Reward.Item(act.Ext1)) is { } sign)
            SceneObject.SetImage("Points/Icon", sign.m_Icon);
        ShowGifts(points, First, Interval);
    }

    protected override void Take(ActQrrwTaskData task, Button button)
    {
        hasClaimed = true;
        base.Take(task, button);
    }
}
