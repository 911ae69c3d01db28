using Game.Data;

namespace Game.Hall;

/// <summary>花燈節: a window in small, with a tab for each activity of the festival.</summary>
public sealed class ViewFestivalActivitys : ActivityBase
{
    ActivityPages pages = null!;

    public override ActivityType ActType => ActivityType.XianDingFuLi;

    public void LableClick(ActivityType type, int actTypeId) => pages.Choose(type, actTypeId);

    protected override void Created()
    {
        base.Created();
        pages = new(SceneObject.Find("Lable")!, SceneObject.Find("Pages")!.Transform, festival: true);
        ActivityManager.Listen(this, (change, data) =>
        {
            pages.Refresh();
            if (change == DataEvent.OnJumpToGiveItem && data is int instance)
                LableClick(ActivityType.GiveActItem, instance);
        });
    }

    protected override void Redraw()
    {
        // The road gives the festival its picture.
        if (ActivityManager.Find(ActivityType.GiveActItem) is { } road)
            SceneObject.SetImage("Head", $"FestivalBg_{road.ActTypeId}", neutral: "FestivalBg_1");
        pages.Refresh();
    }
}
