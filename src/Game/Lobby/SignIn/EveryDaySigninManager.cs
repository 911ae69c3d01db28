/*
 * Keeps the latest sign-in card from the server and works out what can be signed, opened or taken.
 * Each answer passes through Keep, which replaces the card, recomputes HasNew and only then tells
 * the listeners, so they find the new state. HasNew is a stored result that the MonthCard mark
 * reads, so code that changes the card must call CheckNew afterwards.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Keeps the player's dim sum card, on which every day of the month is stamped.</summary>
public sealed class EveryDaySigninManager : ManagerBase<EveryDaySigninManager>
{
    /// <summary>The last record; none before the first answer.</summary>
    public static ActivityMessage.MsgEverydaySignIn? mSingin { get; private set; }

    /// <summary>Whether something can be signed or taken now.</summary>
    public static bool HasNew { get; private set; }

    /// <summary>The day of the last request.</summary>
    public static int curSignInDay { get; set; }

    /// <summary>The days of the present month; none before the first answer.</summary>
    public static IReadOnlyList<EverydaySignInData> Days =>
        ThisMonth(DataManager.Instance.EveryDaySigninTable) is { } month ? [.. month.Values] : [];

    public static EverydaySignInAllTsutomuData? Prize => ThisMonth(DataManager.Instance.EveryDaySigninAllTsutomuTable);

    /// <summary>
    /// In a month of 30 days, 29 signed are too few. The test for Days.Count &gt; 0 matters when
    /// the table lacks the month: otherwise no days signed out of no days would earn the prize.
    /// </summary>
    public static bool CanTakePrize => mSingin is { AllTsutomu: false } card && Days.Count > 0 && card.SignInDays.Count == Days.Count;

    public static void Refresh() => NetControl.Request(new ActivityMessage.GetEverydaySignInReq_10501());

    /// <summary>
    /// Counts the signed days, in a row or not: with 10 signed, the chest of day 10 opens, and it
    /// stays open until that day stands in SignInRewards.
    /// </summary>
    public static bool CanOpen(EverydaySignInRewardData chest) =>
        mSingin is { } card && card.SignInDays.Count >= chest.day && !card.SignInRewards.Contains(chest.day);

    /// <summary>
    /// Three things count as new: today isn't signed, a chest can be opened, or the prize of the
    /// month waits. A month that isn't in the table has nothing new, not even chests.
    /// </summary>
    public static void CheckNew() => HasNew = mSingin is { } card && Days.Count > 0
        && (!card.SignInDays.Contains(card.Day) || DataManager.Instance.EveryDaySiginAwardTable.Values.Any(CanOpen) || CanTakePrize);

    protected internal override void Forget()
    {
        mSingin = null;
        // Must follow the clearing: without a card HasNew becomes false, and the mark of the
        // former player goes out.
        CheckNew();
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("MonthCard", () => HasNew);

        Receive<ActivityMessage.GetEverydaySignInResp_10501>(
            answer => Keep(answer.MsgEverydaySignIn, DataEvent.OnGetEveryDaySinginData), Refresh);
        Receive<ActivityMessage.EverydaySignInResp_10502>(answer =>
        {
            Keep(answer.MsgEverydaySignIn, DataEvent.OnEveryDaySingin);
            // curSignInDay has to be set before the request is sent. Day 5 signed on day 8 is
            // reported as signed later, since 5 < 8; day 8 itself is not.
            SDKMessager.GameEvent(SDKEventType.SIGN_IN, new()
            {
                ["SIGN_IN_DAY"] = answer.MsgEverydaySignIn.Day, ["SIGN_IN_TOTAL"] = answer.MsgEverydaySignIn.SignInDays.Count,
                ["SIGN_IN_TYPE"] = "每日簽到", ["SIGN_IN_DATE_BACK"] = curSignInDay < answer.MsgEverydaySignIn.Day ? "True" : "False",
            });
        });

        Receive<ActivityMessage.DrawEverydaySignInResp_10503>(answer =>
        {
            Keep(answer.MsgEverydaySignIn, DataEvent.OnEveryDaySinginAward);
            SDKMessager.GameEvent(SDKEventType.累計天數獎勵領取);
        });
        Receive<ActivityMessage.DrawEverydaySignInAllTsutomuResp_10504>(
            answer => Keep(answer.MsgEverydaySignIn, DataEvent.OnEveryDaySinginAllAward));
    }

    /// <summary>
    /// YearOf gets the card's year and the highest in the table; DefaultIfEmpty keeps Max from
    /// throwing on an empty table. A year or month that isn't there gives null, which Days turns
    /// into an empty list.
    /// </summary>
    static T? ThisMonth<T>(Table<Table<T>> years) where T : class => mSingin is { } card
        ? years.GetValueOrDefault(EverydaySignInData.YearOf(card.Years, years.Keys.DefaultIfEmpty().Max()))
            ?.GetValueOrDefault(card.Month)
        : null;

    static void Keep(ActivityMessage.MsgEverydaySignIn card, DataEvent change)
    {
        mSingin = card;
        CheckNew();
        Tell(change, card);
    }
}
