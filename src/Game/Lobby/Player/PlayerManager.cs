using System.Collections;
using Game.Data;
using Game.Fight;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>
/// Keeps the player's record as the server has it. After the login only changes come: the numbers of the fields, and
/// a record that holds nothing else.
/// </summary>
public sealed class PlayerManager : ManagerBase<PlayerManager>
{
    /// <summary>The end of what is held for good.</summary>
    public const long Never = -1;

    const string Partner = "Partner", Ready = "ReadyPlayer";

    /// <summary>Fields that change only through answers of their own, if at all.</summary>
    static readonly int[] untouched = [16, 19, 34, 35, 37, 38, 39, 41, 112, 113];

    /// <summary>Tells each changed field of the record by its number, with the value that it had; lists have none.</summary>
    public static event Action<int, object?>? OnFieldChanged;

    /// <summary>The state of the two memberships; none before the first answers.</summary>
    public static PlayerMessage.GetVipInfoResp_1571? VipInfoRest { get; private set; }
    public static PlayerMessage.GetSpVipInfoResp_1572? SpVipInfoResp { get; private set; }

    public static bool IsVipMember => VipInfoRest?.IsVip == 1 || SpVipInfoResp?.IsVip == 1;

    /// <summary>The other one of the player's team; "" for who plays alone.</summary>
    public static string PartnerId => $"{LocalPlayerData.Get(Partner)}";

    public static bool HasPartner => PartnerId != "";

    /// <summary>Whether the player has brought the team together.</summary>
    public static bool IsLeader => HasPartner && $"{LocalPlayerData.Get(LocalPlayerData.Leader)}" == LocalPlayerData.id;

    /// <summary>Whether the player was invited into the team: they go where its leader leads.</summary>
    public static bool IsGuest => HasPartner && !IsLeader;

    /// <summary>Whether the one who leads the player's team has chosen the war of the associations.</summary>
    public static bool IsLedToWar => IsGuest && FastGame.teamPlayType == PlayType.UnionWar;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    public static void OnGetOhterPlayerInfoReq_1010(string id) => NetControl.Request(new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = id });

    public static void OnInviteInfoReq_1590() => NetControl.Request(new PlayerMessage.InviteInfoReq_1590 { InvitedId = Player.NewRoomInviteId });

    /// <summary>Ends the team of two.</summary>
    public static void Part()
    {
        if (IsLeader)
            OnKickOutInvitedReq_1592();
        else
            OnQuitInviteReq_1591();
    }

    public static void OnQuitInviteReq_1591() => NetControl.Request(new PlayerMessage.QuitInviteReq_1591 { InvitedId = Player.NewRoomInviteId });

    public static void OnKickOutInvitedReq_1592() => NetControl.Request(new PlayerMessage.KickOutInvitedReq_1592 { InvitedId = Player.NewRoomInviteId });

    /// <summary>Tells the partner what is played now, if the player leads a team. With a new mode both may have to say anew that they are ready.</summary>
    public static void OnChangeInvitePlayTypeReq_1594(PlayType playType)
    {
        if (!IsLeader || playType == FastGame.teamPlayType)
            return;
        FastGame.teamPlayType = playType;
        NetControl.Request(new PlayerMessage.ChangeInvitePlayTypeReq_1594 { InvitedId = Player.NewRoomInviteId, PlayType = (int)playType });
    }

    public static void OnInviteForbidReq_1597(bool inviteForbid) => NetControl.Request(new PlayerMessage.inviteForbidReq_1597 { InviteForbid = inviteForbid });

    public static void OnReadyPlayReq_1598(bool req) =>
        NetControl.Request(new PlayerMessage.ReadyPlayReq_1598 { InvitedId = Player.NewRoomInviteId, ReqType = req ? 0 : 1 });

    /// <summary>Both say anew that they want to play: after each game, and after the other one was away. A server may keep the old word.</summary>
    public static void TakeBackReady()
    {
        if (HasPartner)
            OnReadyPlayReq_1598(false);
    }

    public static void GetGameLimitState() => NetControl.Request(new PlayerMessage.GetLimitGameReq_1514());

    /// <summary>Asks how often the player has bought what is limited.</summary>
    public static void GetGoodsLimits() => NetControl.Request(new ShopMessage.GetGoodsDataReq_3010());

    /// <param name="type">0 asks for the state, 1 takes the award of the day.</param>
    public static void GetVipInfo(int type) => NetControl.Request(new PlayerMessage.GetVipInfoReq_1571 { ReqType = type });

    /// <inheritdoc cref="GetVipInfo"/>
    public static void GetSpVipInfo(int type) => NetControl.Request(new PlayerMessage.GetSpVipInfoReq_1572 { ReqType = type });

    /// <summary>Takes the gold that a card table has told.</summary>
    public static void SetMoney(long money)
    {
        Player.Money = money;
        Tell(DataEvent.OnPlayerDataUp, null);
    }

    /// <summary>Whether the time is over for which a frame was lent.</summary>
    public static bool IsOver(PlayerMessage.MsgHeadBox frame) => frame.EndTime != Never && frame.EndTime <= ServerTimeManager.GetServerUnixTime();

    /// <summary>Takes the worn frame off, here and for all who see the player, when its time is over.</summary>
    public static void TakeOffLapsedFrame()
    {
        if (LocalPlayerData.player is not { } player || player.HeadBox.FirstOrDefault(frame => frame.HeadBoxId == player.UseHeadBoxId) is not { } worn || !IsOver(worn))
            return;
        player.UseHeadBoxId = 0;
        Tell(DataEvent.OnUpHeadBox, null);
        NetControl.Request(new PlayerMessage.UpdatePlayerHeadBoxReq_1200());
    }

    /// <summary>Tells open screens that a membership has been paid for.</summary>
    public static void BuyVIPSuccess() => Tell(DataEvent.OnBuyVIPSuccess, VipInfoRest);

    /// <summary>When each effect ends, by its kind, in Unix milliseconds. A record tells only what was left when it was written.</summary>
    public static Dictionary<int, long> EffectEnds { get; } = [];

    protected internal override void Forget()
    {
        (VipInfoRest, SpVipInfoResp) = (null, null);
        EffectEnds.Clear();
    }

    static void NoteEffects(PlayerMessage.MsgPlayer told)
    {
        EffectEnds.Clear();
        foreach (var effect in told.MsgBuffInfo)
            EffectEnds[effect.BuffType] = ServerTimeManager.GetServerUnixTime() + effect.LastTime;
    }

    protected override void Started()
    {
        base.Started();
        Receive<EngineMessage.LoginResp_103>(login =>
        {
            NoteEffects(login.MsgPlayer);
            // What has changed while the line was down comes with the new record, which isn't there before the next frame.
            ILInvoke(() => Tell(DataEvent.OnPlayerDataUp, null), 0);
        });
        Receive<PlayerMessage.PlayerDataUpdateResp_1001>(UpdatePlayerData);
        Receive<PlayerMessage.UpdatePlayerNameResp_1006>(UpName);
        Receive<PlayerMessage.UpdatePlayerIocResp_1007>(answer => Take(DataEvent.OnUpHead, answer, () => Player.Ioc = answer.Ioc));
        Receive<PlayerMessage.UpdatePlayerTitleResp_1008>(answer => Take(DataEvent.OnUpTitle, answer, () => Player.Title = answer.Title));
        Receive<PlayerMessage.UpdatePlayerSignatureResp_1009>(answer => Take(DataEvent.OnUpSignature, answer, () => Player.Signature = answer.Signature));
        Receive<PlayerMessage.UpdatePlayerHeadBoxResp_1200>(answer => Take(DataEvent.OnUpHeadBox, answer, () => Player.UseHeadBoxId = answer.HeadBoxId));
        Receive<PlayerMessage.BuyRoleClothingResp_1112>(answer => Take(DataEvent.OnBuyClothSuccess, answer, () =>
        {
            if (!Player.ClothingId.Contains(answer.ClothingId))
                Player.ClothingId.Add(answer.ClothingId);
        }));
        Receive<PlayerMessage.UpdateGameStarRatingResp_1017>(GetGameStarRating);
        Receive<PlayerMessage.GetOhterPlayerInfoResp_1010>(answer => Take(DataEvent.OnGetOtherPlayerInfo, answer, () =>
        {
            // Others' beads are nobody's business, and come as 0.
            if (answer.MsgOhterPlayer?.Id == LocalPlayerData.id)
                Player.PetCoin = answer.MsgOhterPlayer.Subsidy;
        }));
        Receive<PlayerMessage.GetLimitGameResp_1514>(OnGameLimitState, GetGameLimitState, answer =>
            answer.GameData.Concat(answer.NextData).SelectMany(mode => (long[])[mode.StartTime, mode.EndTime, mode.GameStar, mode.GameEnd]));
        Receive<PlayerMessage.ReplyInviteMatchingResp_1015>(OnReplyInviteMatchingResp_1015);
        Receive<PlayerMessage.InviteInfoResp_1590>(OnInviteInfoResp_1590);
        Receive<PlayerMessage.QuitInviteResp_1591>(answer => EndTeam(answer, answer.PlayerId, $"玩家<color=#ff0000ff>{Tool.InRichText(answer.PlayerName)}</color>{Tool.GetFont("已經離開了隊伍")}"));
        Receive<PlayerMessage.KickOutInvitedResp_1592>(answer => EndTeam(answer, answer.PlayerId, $"您已被<color=#ff0000ff>{Tool.InRichText(answer.PlayerName)}</color>{Tool.GetFont("隊長剔除隊伍")}"));
        Receive<PlayerMessage.notifyPlayerStartResp_1595>(OnNotifyPlayerStartResp_1595);
        Receive<PlayerMessage.inviteForbidResp_1597>(answer => Tell(DataEvent.OnInviteForbid, answer));
        Receive<PlayerMessage.ReadyPlayResp_1598>(answer => Take(DataEvent.OnPrepared, answer, () => LocalPlayerData.Set(Ready, answer.ReqType == 0)));
        Receive<PlayerMessage.PlayOnlineResp_1599>(answer => Tell(DataEvent.OnTeamOnline, answer));
        Receive<PlayerMessage.GetVipInfoResp_1571>(OnGetVipInfoResp, () => GetVipInfo(0));
        Receive<PlayerMessage.GetSpVipInfoResp_1572>(OnGetSpVipInfoResp, () => GetSpVipInfo(0));
        // What is limited among the goods for the house's currencies is so by the day.
        Receive<PlayerMessage.EveryOtherDayNotifyReq_1202>(_ => Player.MsgShopBuyLimit.Clear());
        Receive<ShopMessage.BuyShopCommodityResp_3003>(CountPurchase);
        Receive<ShopMessage.GetGoodsDataResp_3010>(UpdateStoreGoodsBuyLimit, GetGoodsLimits);
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
        ILInvokeRepeating(TakeOffLapsedFrame, 1, 1);
    }

    /// <summary>What has been bought may be used up.</summary>
    static void OnDelivered(WareType kind, int id, ViewAddItem? window)
    {
        if (kind == WareType.Goods)
            GetGoodsLimits();
    }

    static void UpdatePlayerData(PlayerMessage.PlayerDataUpdateResp_1001 update)
    {
        foreach (var number in update.Type)
        {
            if (IsUntouched(number) || PlayerMessage.MsgPlayer.Descriptor.FindFieldByNumber(number)?.Accessor is not { } field)
            {
                Helper.Info($"缺少字段: {number}");
                continue;
            }
            var (held, told) = (field.GetValue(Player), field.GetValue(update.MsgPlayer));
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

    /// <summary>Away from the lobby the trophies, too: the result of a game begins with those from before, and takes over the new ones itself.</summary>
    static bool IsUntouched(int field) =>
        untouched.Contains(field) || field == PlayerMessage.MsgPlayer.TotalTrophyNumFieldNumber && SceneManage.Instance.nextScene != SceneManage.Hall;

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
        if (answer.ReqType is 0 or 1)
            Tell(answer.ReqType == 0 ? DataEvent.OnSpVipInfo : DataEvent.OnBuySpVipSuccess, answer);
        TellIfBought(before, answer.IsVip);
    }

    /// <param name="before">The state so far; none before the first answer, which only tells what has long been so.</param>
    static void TellIfBought(int? before, int now)
    {
        if ((before, now) is (0, 1))
            BuyVIPSuccess();
    }

    /// <summary>Somebody has answered an invitation: a team is formed, or not.</summary>
    static void OnReplyInviteMatchingResp_1015(PlayerMessage.ReplyInviteMatchingResp_1015 answer)
    {
        const int Accepted = 1;
        if (answer.ReplyResult == Accepted)
        {
            FastGame.playType = FastGame.teamPlayType = (PlayType)answer.PlayType;
            FormTeam(answer.PlayerId, answer.BeInvitedPlayerId);
        }
        else if (answer.BeInvitedPlayerId != LocalPlayerData.id)
        {
            PWTool.ShowMinTips($"玩家  <color=#ff0000ff>{Tool.InRichText(answer.BeInvitedPlayerName)}</color>  {Tool.GetFont("拒絕了你的組隊邀請")}", canRepeat: true);
        }
    }

    static void OnInviteInfoResp_1590(PlayerMessage.InviteInfoResp_1590 team)
    {
        const int Exists = 1;
        if (team.State != Exists)
            return;
        FastGame.playType = FastGame.teamPlayType = (PlayType)team.PlayType;
        FormTeam(team.PlayerId, team.BeInvitedPlayerId);
        Tell(DataEvent.OnInviteInfo, team);
    }

    static void FormTeam(string leader, string guest)
    {
        var partner = guest != LocalPlayerData.id ? guest : leader;
        LocalPlayerData.Set(LocalPlayerData.Leader, leader);
        if (partner == "")
            return;
        LocalPlayerData.Set(Partner, partner);
        OnGetOhterPlayerInfoReq_1010(partner);
    }

    /// <summary>Ends a team that the player's record no longer names: nobody may have told that it has ended.</summary>
    public static void CheckTeam()
    {
        if (HasPartner && Player.NewRoomInviteId == 0)
            EndTeam(Player, LocalPlayerData.id, "");
    }

    /// <param name="playerId">Who has ended it; the other one is told.</param>
    static void EndTeam(object answer, string playerId, string news)
    {
        LocalPlayerData.Remove(Partner);
        LocalPlayerData.Remove(LocalPlayerData.Leader);
        if (playerId != LocalPlayerData.id)
            PWTool.ShowTips(news);
        Take(DataEvent.OnKickOutInvited, answer, () => LocalPlayerData.Set(Ready, false));
    }

    static void OnNotifyPlayerStartResp_1595(PlayerMessage.notifyPlayerStartResp_1595 notice)
    {
        FastGame.playType = (PlayType)notice.PlayType;
        if (!FightNotify.isInGame)
            ScreenManager.Instance.CreateMenu(UIPath.UI_FastGame);
    }

    static void OnGameLimitState(PlayerMessage.GetLimitGameResp_1514 answer)
    {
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
