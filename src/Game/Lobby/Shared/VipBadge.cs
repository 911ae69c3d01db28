using Game.Data;

namespace Game.Hall;

/// <summary>The seal of the members: it has its colours for them only, and offers all others to become one.</summary>
public static class VipBadge
{
    /// <param name="icon">The seal's picture below the screen.</param>
    public static void Show(SceneObject screen, string icon) =>
        screen.Find<Image>(icon)?.Material =
            AssetManage.Instance.GetMaterrial(PlayerManager.IsVipMember ? "SkeletonImageDefault_vip" : "DefaultGray");

    public static void Offer()
    {
        if (PlayerManager.IsVipMember)
            return;
        PWTool.ShowTips("暫無VIP特權，是否立即前往購買VIP特權禮包？", Alignment.MiddleCenter, canClickBack: false, hideClose: false,
            new BtnInfo { tagStr = "立即前往", func = () => ViewGameActivitys.OpenAlone(ActivityType.VipJieMian) });
    }
}
