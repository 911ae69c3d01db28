/*
 * Keeps the server's latest answers about welfare rewards and the popularity vote, and works out
 * from them what can be taken now. The Get methods only send requests. Answers arrive in the
 * handlers that ReceiveWelfare registers, which store the state first and then tell listeners.
 * Most answers replace a state whole, while claims in the login, spending and buying activities
 * only add an id to the stored list, so they need that state to be there. The moment in nextDish
 * is shared by the online-reward handlers and the countdown, and ForgetWelfare clears it along
 * with the states.
 */
using System.Diagnostics.CodeAnalysis;
using Game.Data;

namespace Game.Hall;

/// <summary>The rewards that are the same for everybody: for signing in, staying, certain hours, and jewels bought and spent.</summary>
public sealed partial class ActivityManager
{
    /// <summary>
    /// One number serves both the notice sent when an hour opens and the reminders registered for
    /// later hours, so the two must stay equal.
    /// </summary>
    const int NoticeOfHours = 1;

    /// <summary>When the next reward for staying is ready, in Unix milliseconds; 0 while none is waited for.</summary>
    static long nextDish;

    /// <summary>The welcome gifts; none before the first answer, and for whoever has them all.</summary>
    public static ActivityMessage.MsgNewPlayerSignIn? m_MsgNewPlayerSignIn { get; private set; }

    /// <summary>
    /// Reading gives an empty message while nothing is stored, so callers need no null check. That
    /// message is made anew at each read and isn't kept, so changes to it are lost.
    /// </summary>
    [AllowNull]
    public static ActivityMessage.MsgOnTimeReward m_MsgOnTimeReward { get => field ?? new(); private set; }
    [AllowNull]
    public static ActivityMessage.MsgOnlineReward m_MsgOnlineReward { get => field ?? new(); private set; }
    public static ActivityMessage.GetLoginRewardResp_10601? m_MsgLoginReward { get; private set; }

    /// <summary>Jewels spent.</summary>
    public static ActivityMessage.GetCumulativeConsumptionRewardResp_10701? m_MsgCumulativeReward { get; private set; }

    /// <summary>Jewels bought.</summary>
    public static ActivityMessage.GetLoopRechargeRewardResp_10801? m_MsgLoopRechargeReward { get; private set; }

    public static ActivityMessage.getShowInfoResp_10806? m_PopularityVoteData { get; private set; }

    /// <summary>Whether the reward of the present hours can be taken.</summary>
    public static bool IsOnTimeAwardValid => m_MsgOnTimeReward.MsgOnTimeRewardElement.Any(element => element.State == TeaHourState.Open);

    /// <summary>
    /// Both ends are exclusive in CheckActivityTime, and without an answer the activity counts as
    /// not running.
    /// </summary>
    public static bool IsLoginActivityValid => m_MsgLoginReward is { } state && CheckActivityTime(state.StartTime, state.EndTime);
    public static bool IsCumulativeActivityValid => m_MsgCumulativeReward is { } state && CheckActivityTime(state.StartTime, state.EndTime);
    public static bool IsLoopRechargeActivityValid =>
        m_MsgLoopRechargeReward is { } state && CheckActivityTime(state.StartTime, state.EndTime);

    /// <summary>
    /// RewardIds holds day numbers here, not row ids. With Day 3 and days 1 and 2 taken, the row of
    /// day 3 makes this true; once 3 is added it turns false.
    /// </summary>
    public static bool IsLoginValid => IsLoginActivityValid && m_MsgLoginReward is { } state
        && DataManager.Instance.LoginRewardTable.Values.Any(row => row.day <= state.Day && !state.RewardIds.Contains(row.day));

    public static bool IsCumulativeValid => m_MsgCumulativeReward is { } state
        && DataManager.Instance.CumulativeRewardTable.Values.Any(row =>
            row.rechargeJewel <= state.TotalConsumption && !state.RewardIds.Contains(row.id));

    /// <summary>
    /// A row counts once its threshold is reached and its id isn't among the taken ones. With 500
    /// jewels, rows at 100 and 500 and only the first taken, the second still waits.
    /// </summary>
    public static bool IsLoopRechargeValid => IsLoopRechargeActivityValid && m_MsgLoopRechargeReward is { } state
        && DataManager.Instance.LoopRechargeRewardTable.Values.Any(row =>
            row.consumeJewel <= state.RechargeJewel && !state.RewardIds.Contains(row.id));

    public static bool IsHasPopularityVote => m_PopularityVoteData is { } vote && CheckActivityTime(vote.StartTime, vote.EndTime);

    /// <summary>The seconds until the next reward for staying.</summary>
    public static long GetOnLineTime() => Math.Max(0, nextDish - ServerTimeManager.GetServerUnixTime() + 999) / 1000;

    public static void GetNewPlayerSignInData() => NetControl.Request(new ActivityMessage.GetNewPlayerSignInReq_10401());
    public static void GetOnTimeRewardData() => NetControl.Request(new ActivityMessage.GetOnTimeRewardReq_10201());
    public static void GetLoginRewardData() => NetControl.Request(new ActivityMessage.GetLoginRewardReq_10601());
    public static void GetCumulativeRewardData() => NetControl.Request(new ActivityMessage.GetCumulativeConsumptionRewardReq_10701());
    public static void GetLoopRechargeRewardData() => NetControl.Request(new ActivityMessage.GetLoopRechargeRewardReq_10801());
    public static void GetPopularityVoteData() => RequestVoteData(VoteRequest.Look, "");

    /// <summary>Votes for somebody.</summary>
    public static void PopularityVotePlayerTicket(string player) => RequestVoteData(VoteRequest.Vote, player);

    /// <summary>
    /// Outside the lobby this sends nothing, and the stored state stays as it was.
    /// </summary>
    public static void GetOnLineRewardData()
    {
        if (IsInLobby)
            NetControl.Request(new ActivityMessage.GetOnlineRewardReq_10301());
    }

    /// <summary>
    /// Looking and voting share one request; only a vote carries the player's id.
    /// </summary>
    static void RequestVoteData(int type, string playerId) =>
        NetControl.Request(new ActivityMessage.getShowInfoReq_10806 { ReqType = type, VoiteId = type == VoteRequest.Vote ? playerId : "" });

    static void ForgetWelfare()
    {
        m_MsgNewPlayerSignIn = null;
        m_MsgOnTimeReward = null;
        m_MsgOnlineReward = null;
        m_MsgLoginReward = null;
        m_MsgCumulativeReward = null;
        m_MsgLoopRechargeReward = null;
        m_PopularityVoteData = null;
        // Otherwise the countdown would go on towards a moment from the forgotten state.
        nextDish = 0;
    }

    void ReceiveWelfare()
    {
        Receive<ActivityMessage.GetNewPlayerSignInResp_10401>(
            reply => Take(DataEvent.OnGetNewPlayerSignIn, reply, () => m_MsgNewPlayerSignIn = reply.MsgNewPlayerSignIn),
            GetNewPlayerSignInData);
        Receive<ActivityMessage.NewPlayerSignInResp_10402>(
            reply => Take(DataEvent.OnNewPlayerSignIn, reply, () => m_MsgNewPlayerSignIn = reply.MsgNewPlayerSignIn));

        Receive<ActivityMessage.GetOnTimeRewardResp_10201>(reply => Take(DataEvent.OnGetOnTimeReward, reply, () =>
        {
            // Read before the new state replaces the old one, so that the notice goes out only
            // when hours turn from closed to open. A second answer within the same open hours
            // stays silent.
            var wasValid = IsOnTimeAwardValid;
            m_MsgOnTimeReward = reply.MsgOnTimeReward;
            if (IsOnTimeAwardValid && !wasValid)
                SDKMessager.SendNotifiEvent(NoticeOfHours);
        }), GetOnTimeRewardData, _ => HoursOfTea());
        Receive<ActivityMessage.ReceiveOnTimeRewardResp_10202>(
            reply => Take(DataEvent.OnRecOnTimeReward, reply, () => m_MsgOnTimeReward = reply.MsgOnTimeReward));

        // The moment comes from nextDish because the reply holds only a remaining time; TakeOnline
        // must have run before it is read.
        Receive<ActivityMessage.GetOnlineRewardResp_10301>(
            reply => TakeOnline(DataEvent.OnGetOnLineReward, reply, reply.MsgOnlineReward),
            GetOnLineRewardData, _ => [nextDish]);
        Receive<ActivityMessage.ReceiveOnlineRewardResp_10302>(
            reply => TakeOnline(DataEvent.OnRecOnLineReward, reply, reply.MsgOnlineReward),
            GetOnLineRewardData, _ => [nextDish]);

        Receive<ActivityMessage.GetLoginRewardResp_10601>(
            reply => Take(DataEvent.OnGetLoginReward, reply, () => m_MsgLoginReward = reply),
            GetLoginRewardData, reply => Moments.Ahead(reply.StartTime, reply.EndTime));
        Receive<ActivityMessage.GetCumulativeConsumptionRewardResp_10701>(
            reply => Take(DataEvent.OnGetCumulativeReward, reply, () => m_MsgCumulativeReward = reply),
            GetCumulativeRewardData, reply => Moments.Ahead(reply.StartTime, reply.EndTime));
        Receive<ActivityMessage.GetLoopRechargeRewardResp_10801>(
            reply => Take(DataEvent.OnGetLoopRechargeReward, reply, () => m_MsgLoopRechargeReward = reply),
            GetLoopRechargeRewardData, reply => Moments.Ahead(reply.StartTime, reply.EndTime));

        // The answer to a claim names only the reward, so its id is added to the stored list in
        // place, where IsLoginValid looks.
        Receive<ActivityMessage.ReceiveLoginRewardResp_10602>(
            reply => AddTaken(DataEvent.OnRecLoginReward, m_MsgLoginReward?.RewardIds, reply.RewardId));
        Receive<ActivityMessage.ReceiveCumulativeConsumptionRewardResp_10702>(
            reply => AddTaken(DataEvent.OnRecCumulativeReward, m_MsgCumulativeReward?.RewardIds, reply.RewardId));
        Receive<ActivityMessage.ReceiveLoopRechargeRewardResp_10802>(reply =>
        {
            // This has to come before the check below, which must see the new id. With steps 1 to
            // 3 and 1 and 2 taken, an answer for 3 completes the set and the state is asked for
            // again.
            AddTaken(DataEvent.OnRecLoopRechargeReward, m_MsgLoopRechargeReward?.RewardIds, reply.RewardId);
            // Behind the last step the count may begin anew.
            if (m_MsgLoopRechargeReward is { } state && DataManager.Instance.LoopRechargeRewardTable.Keys.All(state.RewardIds.Contains))
                GetLoopRechargeRewardData();
        });

        Receive<ActivityMessage.getShowInfoResp_10806>(
            reply => Take(DataEvent.OnPopularityVoteData, reply, () => m_PopularityVoteData = reply),
            GetPopularityVoteData, reply => Moments.Ahead(reply.StartTime, reply.EndTime));

        SDKMessager.Remind(NoticeOfHours, SecondsToHours);
    }

    /// <summary>The seconds until each of the house's hours begins, today or tomorrow.</summary>
    static IEnumerable<int> SecondsToHours()
    {
        var now = ServerTimeManager.GetServerTime().TimeOfDay;
        foreach (var row in DataManager.Instance.OnTimeRewardTable.Values)
        {
            // A start that has passed gives a negative wait and moves to tomorrow: at 20:00, a
            // start at 11:00 gives -32400 + 86400 = 54000 seconds. Fractions are cut off, so a
            // start less than a second away also counts as tomorrow's.
            var wait = (int)(TimeOfDay.Read(row.startTime) - now).TotalSeconds;
            yield return wait > 0 ? wait : wait + (int)TimeSpan.SecondsPerDay;
        }
    }

    static void Take(DataEvent change, object reply, Action keep)
    {
        // Stored before telling, so that listeners who read the properties find the new state.
        keep();
        Tell(change, reply);
    }

    static void TakeOnline(DataEvent change, object reply, ActivityMessage.MsgOnlineReward? state)
    {
        // Without a state in the answer, the old one and its countdown stay, and nobody is told.
        if (state == null)
            return;
        // Turns the remaining milliseconds into a fixed moment, so the countdown needs no further
        // answers. A Time of 90000 shows as 90 seconds; GetOnLineTime rounds up, so 1 ms left
        // still shows 1.
        nextDish = state.State == DishState.Waiting ? ServerTimeManager.GetServerUnixTime() + state.Time : 0;
        Take(change, reply, () => m_MsgOnlineReward = state);
    }

    /// <summary>An answer that comes before the state has nothing to be added to.</summary>
    static void AddTaken(DataEvent change, ICollection<int>? taken, int rewardId)
    {
        if (taken == null)
            return;
        // A repeated answer adds no duplicate, but listeners are still told.
        if (!taken.Contains(rewardId))
            taken.Add(rewardId);
        Tell(change, rewardId);
    }

    /// <summary>When each of the house's hours begins next, and when it is over: its last minute counts in.</summary>
    static IEnumerable<long> HoursOfTea() => DataManager.Instance.OnTimeRewardTable.Values.SelectMany(row =>
        (long[])[Moments.Next(TimeOfDay.Read(row.startTime)), Moments.Next(TimeOfDay.Read(row.endTime) + TimeSpan.FromMinutes(1))]);
}
