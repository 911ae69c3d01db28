using Google.Protobuf.Collections;

namespace Game.Hall;

/// <summary>One of the two memberships as the server has told it last. Its answers for them differ in name only.</summary>
/// <param name="GoodsId">By these goods one becomes a member.</param>
/// <param name="Day">The day of the membership, from 1 on.</param>
public sealed record Membership(
    int GoodsId, bool IsMember, bool IsTaken, long Day, long Price,
    RepeatedField<PlayerMessage.ConfigVipTqData> Privileges,
    RepeatedField<SubGoodsMessage.ItemMsgData> AtOnce, RepeatedField<SubGoodsMessage.ItemMsgData> EachDay)
{
    public const int Days = 30;

    public static Membership? Common => PlayerManager.VipInfoRest is { } info
        ? new(info.VipLbId, info.IsVip == 1, info.IsGot == 1, info.CurDay, info.Money, info.ConfigVipTqDatas, info.BuyAward, info.DayAward)
        : null;

    /// <summary>Also null for those whom it isn't offered.</summary>
    public static Membership? Super => PlayerManager.SpVipInfoResp is { IsShow: 1 } info
        ? new(info.VipLbId, info.IsVip == 1, info.IsGot == 1, info.CurDay, info.Money, info.ConfigVipTqDatas, info.BuyAward, info.DayAward)
        : null;

    /// <summary>The membership that is sold as these goods, if they are one.</summary>
    public static Membership? SoldAs(int goods) => new[] { Common, Super }.FirstOrDefault(membership => membership?.GoodsId == goods);
}
