namespace Game.Data;

/// <summary>The kinds of activities. Several may run at once of one kind, told apart by their instance.</summary>
public enum ActivityType
{
    None = 0,
    YiYuanLiBao = 1,
    LeiJiXiaoFei = 2,
    ChengZhangJiJin = 3,
    LeiJiChongZhi = 4,
    YiJianLiBao = 5,
    QiRiRenWu = 6,
    ZhangJieHuoDong = 8,
    XiaoFeiHaoLi = 9,
    RedPocket = 11,
    Fukubukuro = 12,
    ThreeDayCard = 13,
    GiveActItem = 14,
    BindingCellPhone = 16,
    AnnounceStation = 17,
    TwoGift = 19,
    TimeLimitGift = 20,
    MonthCard = 21,
    SpecialGift = 22,
    VipJieMian = 23,
    YingBinLi = 25,
    ActionFuliMulti = 26,
    FinchReam = 27,
    XianDingFuLi = 33,
    ActionFuliOnLine = 34,
}
