namespace Game.Data;

/// <summary>The settings that many features share; the table has one row.</summary>
public sealed class PlayerCommongData
{
    public long initMoney;
    public long initJewel;
    public long initIntegral;
    [Row(typeof(MailData))] public int newMailId;
    public int concernSize;
    public int blacklistSize;
    public int xiaoLaBa;
    /// <summary>The rename card.</summary>
    [Row(typeof(ItemData))] public int gaiMingKa;
    /// <summary>The card that makes up for a missed sign-in.</summary>
    [Row(typeof(ItemData))] public int buQianKa;
    public int ziMoFu;
    public int chiPengFu;
    public int baoJiFu;
    public long resetSkillJewel;
    public long moneyRankingLimit;
    public long oneMoneyRankingLimit;
    public int newPlayerSignInTime;
    /// <summary>Who has less gold than this gets relief instead of a match.</summary>
    public long brokeMoney;
    /// <summary>Gold of one relief payment.</summary>
    public long reliefMoney;
    public int reliefCount;
    /// <summary>The universal fragments, one for each role quality: "[1,2,3]".</summary>
    [Row(typeof(ItemData))] public string wanNengSuiPian = "";
    public int twistedEggRoleNotice;
    public int twistedEggSkillNotice;
    public int complaintForbiddenSpeechCount;
    public int forbiddenSpeechTime;
    public int forbiddenAddSpeechTime;
    [Rewards] public string invitationCodeReward = "";
    public string goodsNotice = "";
    public string platformURL = "";
    public string questionNaireReward = "";
    public int goldCupMissionRefreshDay;
    /// <summary>Places in the emoji bar.</summary>
    public int emojiMaxNum;
    /// <summary>Quick phrases that may be chosen at a time.</summary>
    public int hotLanguageMaxNum;
    public long limitedGiftsBuyHours;
    public long limitedGiftsRefreshTimeHours;
    [Sprite] public string ShareImage = "";
    public int resetMaxTrophyNum;
    public int MonthlyCard;
    public int YearCard;
    public int chatLevelLimit;
    public long brokeJewel;
    public long extraReliefCount;
    public long donateMoneyLimit;
    public int rankLoginTime;
    public int subsidyShopRefreshCount;
    public long subsidyShopRefreshTime;
    public long subsidyShopRefreshJewel;
    public int useRoleClothingItemId;
    /// <summary>What changing face, body or voice costs those who are no VIP members.</summary>
    [Row(typeof(ItemData))] public int modifyRoleModelDataItemId;
    public int changeCreateRoleItemId;
    public string associationGoodsNotice = "";
    public int associationJoinNotice;
    public int associationOutNotice;
    public int associationPositionNotice;
    public int weekMinJuNum;
    public int abnormalMinJuNum;
    public int abnormalWinRate;
    public int sendClothMailId;
    public int chatHisLimit;
    public int weekSFMinJuNum;
    public string weekRankRefreshTime = "";
    public string denateAwardTime = "";
    public string qsjkId = "";
    public string taskInitNum = "";
    public int taskProTime;
    public string taskMaxNum = "";
    public string spFightItem = "";
    public int trophyDayOfMonth;
    public long roleExTime;
    public string orderGiftsBD = "";
    public string CommunityURl = "";
    [Row(typeof(GoodsData))] public int VipLbId;
    [Rewards] public string vipDayAward = "";
    public int VIPDays;
    public string addItem = "";
    public int winItem;
    [Row(typeof(GoodsData))] public int SpVipLbId;
    [Rewards] public string SpvipDayAward = "";
    public int SpVIPDays;
    public int SpVipShowCon;
    public string paiNumAddItem = "";
    public int chunTianFu;
    /// <summary>Gold that a jewel is worth where a gold price may be made up with jewels.</summary>
    public int exchangeRate;
    public int extremelyPaiJuCount;
    public int newPlayerDay;
}
