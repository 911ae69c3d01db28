using System.Diagnostics.CodeAnalysis;
using Game.Data;

namespace Game.Hall;

/// <summary>Packs that are on offer for a while, and the gifts that cards bring each day.</summary>
public sealed partial class ActivityManager
{
    const int MostExamined = 3;

    [AllowNull]
    public static ShopMessage.GetLimitedGiftsResp_3008 m_MsgLimitedTimeGifts { get => field ?? new(); private set; }

    /// <summary>The same packs by their ids.</summary>
    public static readonly Dictionary<int, ShopMessage.MsgLimitedGift> limitedTimeDiscountTable = [];

    public static ActivityMessage.GetDailyGiftDataResp_10803? m_MsgDailyGiftReward { get; private set; }

    /// <summary>Whether the window of limited packs has been shown in this run.</summary>
    public static bool HasShowLimitGiftView { get; set; }

    /// <summary>Whether a pack for certain hours is on sale now. Only the first three are looked at.</summary>
    public static bool IsLimitTimeValid => m_MsgLimitedTimeGifts.Gift
        .Select(gift => limitedTimeDiscountTable.GetValueOrDefault(gift.Id)?.Data).OfType<TablesMessage.LimitedTimeDiscountData>()
        .Where(pack => pack.LbType == PackType.ForLevels && HasTimes(pack)).Take(MostExamined)
        .Any(pack => ServerTimeManager.GetServerTime() is var now && now >= TimeOf(pack.StartTime) && now <= TimeOf(pack.EndTime));

    /// <summary>Whether the window of special packs has something left.</summary>
    public static bool IsSpecialGiftLeft => m_MsgLimitedTimeGifts.Gift.Any(gift => gift is { Data.LbType: PackType.OfDay, Done: false });

    /// <summary>Whether one of the player's cards brings something today that hasn't been taken.</summary>
    public static bool IsHasDailyGift =>
        m_MsgDailyGiftReward?.MsgDailyGift.Any(gift => !IsGetToday(gift, out var days) && days >= 1) == true;

    public static void GetLimitTimeData() => NetControl.Request(new ShopMessage.GetLimitedGiftsReq_3008 { Type = 1 });

    public static void GetDailyGiftRewardData() => NetControl.Request(new ActivityMessage.GetDailyGiftDataReq_10803());

    public static IReadOnlyDictionary<int, ShopMessage.MsgLimitedGift> GetLimitedTimeDiscountDatas() => limitedTimeDiscountTable;

    public static bool IsHasSpecialGift() => limitedTimeDiscountTable.Values.Any(gift => IsOnSale(gift, PackType.OfDay));

    public static bool IsHasLimiteGiftBag() => limitedTimeDiscountTable.Values.Any(gift => IsOnSale(gift, PackType.OfPedlar));

    public static bool IsBuyEnable(int id) => limitedTimeDiscountTable.TryGetValue(id, out var gift) && IsOnSale(gift, PackType.OfPedlar);

    /// <summary>Whether the free dish on the tray of packs waits.</summary>
    public static bool IsHasYJLBAward() =>
        m_MsgLimitedTimeGifts.Gift.FirstOrDefault(gift => gift.Data is { LbType: PackType.OnTray, Type: 1, DcRmb: 0 })
            is { } free && PackKit.IsLeft(free);

    public static bool IsShowThreeDay() => GetThreeDayInfo(1) is { } state && state.GotIds.Count < state.ConfigThreeDayData.Count;

    /// <summary>Whether a daily gift is used up: its time is over, or its last day has been taken.</summary>
    public static bool CheckGiftValid(long lastRecTime, long endTime) =>
        Tool.GetDate(endTime) is var end
        && (end - Tool.GetDate(lastRecTime) < TimeSpan.FromDays(1) || ServerTimeManager.GetServerTime() > end);

    /// <summary>Whether a card's gift of this date is taken, whatever the hour at which the card was bought.</summary>
    /// <param name="curDay">The days that are left. A card whose last gift is taken isn't kept, so another one pays again tomorrow.</param>
    public static bool IsGetToday(ActivityMessage.MsgDailyGift gift, out int curDay)
    {
        var now = ServerTimeManager.GetServerTime();
        var left = Tool.GetDate(gift.EndTime) - now;
        var isTaken = gift.LastReceiveTime != 0 && Tool.GetDate(gift.LastReceiveTime).Date == now.Date;
        curDay = isTaken ? Math.Max(1, left.Days) : (int)Math.Ceiling(left.TotalDays);
        return isTaken;
    }

    static void ForgetPacks()
    {
        limitedTimeDiscountTable.Clear();
        m_MsgLimitedTimeGifts = null;
        m_MsgDailyGiftReward = null;
        HasShowLimitGiftView = false;
    }

    void ReceivePacks()
    {
        Mark.Means("Pedlar", IsHasLimiteGiftBag);
        Receive<ShopMessage.GetLimitedGiftsResp_3008>(reply =>
        {
            limitedTimeDiscountTable.Clear();
            foreach (var gift in reply.Gift)
                limitedTimeDiscountTable[gift.Id] = gift;
            m_MsgLimitedTimeGifts = reply;
            Tell(DataEvent.OnGetLimitedDiscount, limitedTimeDiscountTable);
        }, GetLimitTimeData, reply => reply.Gift
            .Select(gift => gift.Data).OfType<TablesMessage.LimitedTimeDiscountData>().Select(PackKit.EndOf));
        Receive<ActivityMessage.GetDailyGiftDataResp_10803>(reply =>
        {
            foreach (var over in reply.MsgDailyGift.Where(gift => CheckGiftValid(gift.LastReceiveTime, gift.EndTime)).ToArray())
                reply.MsgDailyGift.Remove(over);
            m_MsgDailyGiftReward = reply;
            Tell(DataEvent.OnGetDailyGiftReward, reply);
        }, GetDailyGiftRewardData, reply => reply.MsgDailyGift.Select(gift => gift.EndTime));
        Receive<ActivityMessage.ReceiveDailyGiftRewardResp_10804>(TakeDailyGift);
    }

    static void TakeDailyGift(ActivityMessage.ReceiveDailyGiftRewardResp_10804 reply)
    {
        if (m_MsgDailyGiftReward?.MsgDailyGift is not { } gifts || reply.MsgDailyGift is not { } gift)
            return;
        var known = gifts.FirstOrDefault(other => other.Type == gift.Type);
        if (known == null)
        {
            gifts.Add(gift);
        }
        else if (CheckGiftValid(gift.LastReceiveTime, gift.EndTime))
        {
            gifts.Remove(known);
        }
        else
        {
            known.StartTime = gift.StartTime;
            known.EndTime = gift.EndTime;
            known.LastReceiveTime = gift.LastReceiveTime;
        }
        Tell(DataEvent.OnRecDailyGiftReward, reply);
    }

    static bool IsOnSale(ShopMessage.MsgLimitedGift gift, int kind) =>
        gift is { Done: false, Data: { } pack } && pack.LbType == kind && !PackKit.IsOver(pack);

    static bool HasTimes(TablesMessage.LimitedTimeDiscountData pack)
    {
        var hasTimes = TimeOf(pack.StartTime) != null && TimeOf(pack.EndTime) != null;
        if (!hasTimes)
            Log.Error($"礼包出错{pack.NameF}={pack.StartTime} {pack.EndTime}");
        return hasTimes;
    }

    static DateTime? TimeOf(string text) => DateTime.TryParse(text, out var time) ? time : null;
}
