using System.Collections;
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>
/// Keeps the player's record as the server has it. After the login only changes come: the numbers of the fields, and
/// a record that holds nothing else.
/// </summary>
public sealed partial class PlayerManager : ManagerBase<PlayerManager>
{
    /// <summary>Fields that change only through answers of their own, if at all.</summary>
    static readonly int[] untouched =
    [
        PlayerMessage.MsgPlayer.ForbiddenSpeechEndTimeFieldNumber, PlayerMessage.MsgPlayer.MyInvitationCodeFieldNumber,
        PlayerMessage.MsgPlayer.UseHeadBoxIdFieldNumber, PlayerMessage.MsgPlayer.NewTitleIdFieldNumber,
        PlayerMessage.MsgPlayer.PermissionFieldNumber, PlayerMessage.MsgPlayer.OneTimesMaxRmbFieldNumber,
        PlayerMessage.MsgPlayer.ConsumeRmbFieldNumber, PlayerMessage.MsgPlayer.NewChatFlagFieldNumber,
        PlayerMessage.MsgPlayer.MsgShopBuyLimitFieldNumber, PlayerMessage.MsgPlayer.SubsidyFieldNumber,
    ];

    /// <summary>Tells each changed field of the record by its number, with the value that it had; lists have none.</summary>
    public static event Action<int, object?>? OnFieldChanged;

    /// <summary>The state of the two memberships; none before the first answers.</summary>
    public static PlayerMessage.GetVipInfoResp_1571? VipInfoRest { get; private set; }
    public static PlayerMessage.GetSpVipInfoResp_1572? SpVipInfoResp { get; private set; }

    /// <summary>When the modes can be played that aren't always open; none before the first answer.</summary>
    public static PlayerMessage.GetLimitGameResp_1514? GameHours { get; private set; }

    public static bool IsVipMember => VipInfoRest?.IsVip == 1 || SpVipInfoResp?.IsVip == 1;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>Whose record was asked for last: an answer may not name them.</summary>
    static string askedAbout = "";

    public static void OnGetOhterPlayerInfoReq_1010(string id)
    {
        askedAbout = id;
        NetControl.Request(new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = id });
    }

    /// <summary>Somebody's record, if this news is it, under the id by which it was asked for.</summary>
    public static PlayerMessage.MsgOhterPlayer? RecordOf(string id, object? news)
    {
        if (news is not PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer: { } record })
            return null;
        return record.Id == id ? record
            : HasId(record) || askedAbout != id ? null
            : new(record) { Id = id };
    }

    /// <summary>Whether a record says whose it is.</summary>
    public static bool HasId(PlayerMessage.MsgOhterPlayer record) => record.Id is not ("" or "0");

    public static void GetGameLimitState() => NetControl.Request(new PlayerMessage.GetLimitGameReq_1514());

    /// <summary>Asks how often the player has bought goods that are limited.</summary>
    public static void GetGoodsLimits() => NetControl.Request(new ShopMessage.GetGoodsDataReq_3010());

    /// <param name="type">A <see cref="RewardRequest"/>: the reward is that of the day.</param>
    public static void GetVipInfo(int type) => NetControl.Request(new PlayerMessage.GetVipInfoReq_1571 { ReqType = type });

    /// <inheritdoc cref="GetVipInfo"/>
    public static void GetSpVipInfo(int type) => NetControl.Request(new PlayerMessage.GetSpVipInfoReq_1572 { ReqType = type });

    /// <summary>Takes the gold that a card table has told.</summary>
    public static void SetMoney(long money) => Note(player => player.Money = money);

    /// <summary>Changes the record by what the server has said in another way, and tells of it.</summary>
    public static void Note(Action<PlayerMessage.MsgPlayer> change)
    {
        change(Player);
        Tell(DataEvent.OnPlayerDataUp, null);
    }

    /// <summary>Whether the time is over for which a frame was lent.</summary>
    public static bool IsOver(PlayerMessage.MsgHeadBox frame) =>
        frame.EndTime != Stay.ForGood && frame.EndTime <= ServerTimeManager.GetServerUnixTime();

    /// <summary>The worn frame as it is held, by the loan that lasts longest; null if the record doesn't hold it.</summary>
    public static PlayerMessage.MsgHeadBox? WornFrame => LocalPlayerData.player is { } player
        ? player.HeadBox.Where(frame => frame.HeadBoxId == player.UseHeadBoxId).MaxBy(frame => (ulong)frame.EndTime)
        : null;

    /// <summary>Takes the worn frame off, here and for all who see the player, when its time is over.</summary>
    public static void TakeOffLapsedFrame()
    {
        if (WornFrame is not { } worn || !IsOver(worn))
            return;
        Player.UseHeadBoxId = 0;
        Tell(DataEvent.OnUpHeadBox, null);
        NetControl.Request(new PlayerMessage.UpdatePlayerHeadBoxReq_1200());
    }

    /// <summary>Tells open screens that a membership has been paid for.</summary>
    public static void BuyVIPSuccess() => Tell(DataEvent.OnBuyVIPSuccess, VipInfoRest);

    /// <summary>When each effect ends, by its kind, in Unix milliseconds. A record tells only what was left when it was written.</summary>
    public static Dictionary<int, long> EffectEnds { get; } = [];

    protected internal override void Forget()
    {
        VipInfoRest = null;
        SpVipInfoResp = null;
        GameHours = null;
        EffectEnds.Clear();
    }

    static void NoteEffects(PlayerMessage.MsgPlayer told)
    {
        EffectEnds.Clear();
        foreach (var effect in told.MsgBuffInfo)
        {
            EffectEnds[effect.BuffType] = Math.Max(
                EffectEnds.GetValueOrDefault(effect.BuffType), ServerTimeManager.GetServerUnixTime() + effect.LastTime);
        }
    }

    protected override void Started()
    {
        base.Started();
        // What has changed while the line was down comes with the new record.
        // That isn't there before the next frame, and another player may have to be forgotten first.
        Receive<EngineMessage.LoginResp_103>(login => ILInvoke(() =>
        {
            // An answer may be for an account that nobody waits for any more.
            if (login.MsgPlayer is not { } told || told.Id != LocalPlayerData.id)
                return;
            NoteEffects(told);
            Tell(DataEvent.OnPlayerDataUp, null);
        }, 0));

        Receive<PlayerMessage.PlayerDataUpdateResp_1001>(UpdatePlayerData);
        Receive<PlayerMessage.UpdatePlayerNameResp_1006>(UpName);
        Receive<PlayerMessage.UpdatePlayerIocResp_1007>(answer => Take(DataEvent.OnUpHead, answer, () => Player.Ioc = answer.Ioc));
        Receive<PlayerMessage.UpdatePlayerTitleResp_1008>(answer => Take(DataEvent.OnUpTitle, answer, () => Player.Title = answer.Title));
        Receive<PlayerMessage.UpdatePlayerSignatureResp_1009>(answer =>
            Take(DataEvent.OnUpSignature, answer, () => Player.Signature = answer.Signature));
        Receive<PlayerMessage.UpdatePlayerHeadBoxResp_1200>(answer =>
            Take(DataEvent.OnUpHeadBox, answer, () => Player.UseHeadBoxId = answer.HeadBoxId));
        Receive<PlayerMessage.BuyRoleClothingResp_1112>(answer => Take(DataEvent.OnBuyClothSuccess, answer, () =>
        {
            if (!Player.ClothingId.Contains(answer.ClothingId))
                Player.ClothingId.Add(answer.ClothingId);
        }));

        Receive<PlayerMessage.UpdateGameStarRatingResp_1017>(GetGameStarRating);
        Receive<PlayerMessage.GetOhterPlayerInfoResp_1010>(answer => Take(DataEvent.OnGetOtherPlayerInfo, answer, () =>
        {
            // Others' beads are nobody's business, and come as 0.
            if (RecordOf(LocalPlayerData.id, answer) is { } own)
                Player.PetCoin = own.Subsidy;
        }));

        Receive<PlayerMessage.GetLimitGameResp_1514>(OnGameLimitState, GetGameLimitState, answer =>
            answer.GameData.Concat(answer.NextData)
                .SelectMany(mode => (long[])[mode.StartTime, mode.EndTime, mode.GameStar, mode.GameEnd]));
        ReceiveTeam();
        Receive<PlayerMessage.GetVipInfoResp_1571>(OnGetVipInfoResp, () => GetVipInfo(RewardRequest.Look));
        Receive<PlayerMessage.GetSpVipInfoResp_1572>(OnGetSpVipInfoResp, () => GetSpVipInfo(RewardRequest.Look));

        // What is limited among the goods for the house's currencies is so by the day.
        Receive<PlayerMessage.EveryOtherDayNotifyReq_1202>(_ => Player.MsgShopBuyLimit.Clear());
        Receive<ShopMessage.BuyShopCommodityResp_3003>(CountPurchase);
        Receive<ShopMessage.GetGoodsDataResp_3010>(UpdateStoreGoodsBuyLimit, GetGoodsLimits);

        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
        ILInvokeRepeating(TakeOffLapsedFrame, 1, 1);
    }

    /// <summary>Goods that have been bought may have reached their limit.</summary>
    static void OnDelivered(WareType kind, int id, ViewAddItem? window)
    {
        if (kind == WareType.Goods)
            GetGoodsLimits();
    }

    static void UpdatePlayerData(PlayerMessage.PlayerDataUpdateResp_1001 update)
    {
        // A record that holds nothing but zeros may be left out.
        var news = update.MsgPlayer ?? new();
        foreach (var number in update.Type)
        {
            if (IsUntouched(number) || PlayerMessage.MsgPlayer.Descriptor.FindFieldByNumber(number)?.Accessor is not { } field)
            {
                Helper.Info($"缺少字段: {number}");
                continue;
            }
            var (held, told) = (field.GetValue(Player), field.GetValue(news));
            if (held is IList list)
                Replace(list, (IList)told);
            else
                field.SetValue(Player, told);
            if (number == PlayerMessage.MsgPlayer.MsgBuffInfoFieldNumber)
                NoteEffects(Player);
            if (number == PlayerMessage.MsgPlayer.NewRoomInviteIdFieldNumber)
                CheckTeam();
            Report(number);
            OnFieldChanged?.Invoke(number, held is IList ? null : held);
        }
        Tell(DataEvent.OnPlayerDataUp, update);
    }

    /// <summary>
    /// Away from the lobby the trophies, too: the result of a game begins with those from before,
    /// and takes over the new ones itself.
    /// </summary>
    static bool IsUntouched(int field) =>
        untouched.Contains(field)
        || field == PlayerMessage.MsgPlayer.TotalTrophyNumFieldNumber && SceneManage.Instance.nextScene != SceneManage.Hall;

    static void Replace(IList list, IList elements)
    {
        list.Clear();
        foreach (var element in elements)
            list.Add(element);
    }

    /// <summary>The statistics follow a player's level, gold and jewels.</summary>
    static void Report(int field)
    {
        switch (field)
        {
            case PlayerMessage.MsgPlayer.LvFieldNumber:
                SDKMessager.GameEvent(SDKEventType.LEVEL_CHANGE, new JObject { ["LEVEL_CHANGE_LEVEL"] = Player.Lv });
                SDKMessager.SetProperty(SDKEventType.LEVEL, new JValue(Player.Lv));
                RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_PLAYER_LEVEL, 0);
                break;
            case PlayerMessage.MsgPlayer.MoneyFieldNumber:
                SDKMessager.GameEvent(SDKEventType.升降金幣);
                SDKMessager.SetProperty(SDKEventType.GOLD, new JValue(Player.Money));
                RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_PLAYER_MONEY, 0);
                break;
            case PlayerMessage.MsgPlayer.JewelFieldNumber:
                SDKMessager.GameEvent(SDKEventType.升降鉆石);
                SDKMessager.SetProperty(SDKEventType.DIAMOND, new JValue(Player.Jewel));
                break;
        }
    }

    static void Take(DataEvent change, object answer, Action keep)
    {
        keep();
        Tell(change, answer);
    }

    static void UpName(PlayerMessage.UpdatePlayerNameResp_1006 answer)
    {
        (Player.Name, Player.UpdateName) = (answer.Name, true);
        SDKMessager.SetProperty(SDKEventType.NAME, new JValue(answer.Name));
        Tell(DataEvent.OnUpName, answer);
    }

    static void GetGameStarRating(PlayerMessage.UpdateGameStarRatingResp_1017 answer)
    {
        if (answer.GameStarRating != "0")
            Tell(DataEvent.UpdateGameStarRating, answer);
    }

    static void OnGetVipInfoResp(PlayerMessage.GetVipInfoResp_1571 answer)
    {
        var before = VipInfoRest?.IsVip;
        Take(DataEvent.OnVipInfoResp, answer, () => VipInfoRest = answer);
        TellIfBought(before, answer.IsVip);
    }

    static void OnGetSpVipInfoResp(PlayerMessage.GetSpVipInfoResp_1572 answer)
    {
        var before = SpVipInfoResp?.IsVip;
        SpVipInfoResp = answer;
        if (answer.ReqType is RewardRequest.Look or RewardRequest.Take)
            Tell(answer.ReqType == RewardRequest.Look ? DataEvent.OnSpVipInfo : DataEvent.OnBuySpVipSuccess, answer);
        TellIfBought(before, answer.IsVip);
    }

    /// <param name="before">The state so far; none before the first answer, which only tells what has long been so.</param>
    static void TellIfBought(int? before, int now)
    {
        if ((before, now) is (0, 1))
            BuyVIPSuccess();
    }

    static void OnGameLimitState(PlayerMessage.GetLimitGameResp_1514 answer)
    {
        GameHours = answer;
        var limits = new Dictionary<int, Dictionary<string, long>>();
        foreach (var mode in answer.GameData)
        {
            limits[mode.PlayType] = new()
            {
                ["EndPoints"] = mode.EndPoints,
                ["MoneyMin"] = mode.MoneyMin,
                ["LevelMin"] = mode.LevelMin,
                ["StartDayTime"] = mode.StartTime,
                ["EndDayTime"] = mode.EndTime,
                ["StartHourTime"] = mode.GameStar,
                ["EndHourTime"] = mode.GameEnd,
            };
        }
        CommonManager.Instance.SetLimitGameDatas(limits);
    }

    /// <summary>Counts what has been bought today; the record comes with the login only.</summary>
    static void CountPurchase(ShopMessage.BuyShopCommodityResp_3003 answer)
    {
        var count = Player.MsgShopBuyLimit.FirstOrDefault(count => count.GoodId == answer.ShopCommodityId);
        if (count == null)
            Player.MsgShopBuyLimit.Add(count = new() { GoodId = answer.ShopCommodityId });
        count.BuyNum++;
        Tell(DataEvent.OnPlayerDataUp, null);
    }

    static void UpdateStoreGoodsBuyLimit(ShopMessage.GetGoodsDataResp_3010 answer)
    {
        Replace(Player.MsgGoodsBuyLimit, answer.MsgGoodsBuyLimit);
        Tell(DataEvent.OnPlayerDataUp, null);
    }
}
