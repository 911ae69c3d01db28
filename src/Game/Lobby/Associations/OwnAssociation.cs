using Game.Data;

namespace Game.Hall;

/// <summary>The player's own place in an association, as the record tells it. All questions about rights are answered here.</summary>
public static class OwnAssociation
{
    public static PlayerMessage.MsgAssociation? Membership =>
        LocalPlayerData.player?.MsgAssociation is { AssociationId: not 0 } own ? own : null;

    public static bool IsMember => Membership != null;

    /// <summary>0 without one.</summary>
    public static long Id => Membership?.AssociationId ?? 0;

    /// <summary>A day has one free gift, from midnight to midnight, where there are any.</summary>
    public static bool HasFreeGift =>
        Membership is { } own && Tool.GetDate(own.LastReceiveFreeDailyGiftTime).Date < ServerTimeManager.GetServerTime().Date
        && Reward.ReadAll(DataManager.Instance.AssociationSetting.freeDailyGift).Count > 0;

    /// <summary>
    /// Whether the player's post has a right that tables may leave out:
    /// where no post has it, it goes with that over applicants.
    /// </summary>
    public static bool MayOrLetsIn(Func<AssociationPositionData, bool> right) =>
        May(post => DataManager.Instance.AssociationPositionTable.Values.Any(right) ? right(post) : post.operateApply);

    /// <summary>Whether the player's post has a right.</summary>
    public static bool May(Predicate<AssociationPositionData> right) =>
        Membership is { } own && DataManager.Instance.AssociationPositionTable.TryGetValue(own.PositionId, out var post) && right(post);
}
