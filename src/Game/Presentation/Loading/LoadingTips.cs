/*
 * Picks one random tip for a player who waits. Any first asks IsForNewcomer, then draws from the
 * card lessons or from the house tips, which the account tips join unless Config.RunWithoutSDK is
 * set. Nothing is remembered between calls, so the same tip can come twice running.
 */
using Game.Data;

namespace Game;

/// <summary>What players read while they wait: newcomers how cards are played, all others what there is in the house.</summary>
public static class LoadingTips
{
    /// <summary>
    /// The limit itself is outside: a SumJuNum of 19 still brings lessons, 20 no longer does.
    /// </summary>
    const int GamesOfNewcomer = 20;

    /// <summary>
    /// A property and not a field, so each read builds the array anew and asks TextLanguage again.
    /// </summary>
    static string[] Lessons =>
    [
        TextLanguage.Choose("2 最大，然后是 A、K、Q；3 最小。", "2 最大，然後是 A、K、Q；3 最小。"),
        TextLanguage.Choose("点数一样，看花色：黑桃、红心、梅花、方块。", "點數一樣，看花色：黑桃、紅心、梅花、方塊。"),
        TextLanguage.Choose("单张对单张，一对对一对，三条对三条。", "單張對單張，一對對一對，三條對三條。"),
        TextLanguage.Choose("五张牌由小到大：顺子、同花、葫芦、铁支、同花顺。", "五張牌由小到大：順子、同花、葫蘆、鐵支、同花順。"),
        TextLanguage.Choose("金色的牌是百搭，想当什么都行。单独打出，它就是它自己。", "金色的牌是百搭，想當甚麼都行。單獨打出，它就是它自己。"),
        TextLanguage.Choose("按住划过几张牌，一次就选好。", "按住劃過幾張牌，一次就選好。"),
        TextLanguage.Choose("有人只剩一张牌，就别出单张。", "有人只剩一張牌，就別出單張。"),
        TextLanguage.Choose("输家按剩下的牌付金币：八张起两倍，十张起三倍，一张没出四倍。", "輸家按剩下的牌付金幣：八張起兩倍，十張起三倍，一張沒出四倍。"),
    ];

    /// <summary>What there is in the house.</summary>
    static string[] Places =>
    [
        TextLanguage.Choose("每日登录先去签到，金币钻石等各种奖励天天领", "每日登錄先去簽到，金幣鑽石等各種獎勵天天領"),
        TextLanguage.Choose("玩家自身等级的提升也会有奖励，升级领海量金币", "玩家自身等級的提升也會有獎勵，升級領海量金幣"),
        TextLanguage.Choose("荣耀之路记录了你的总奖杯数，奖杯越多奖励越好", "榮耀之路記錄了你的總獎盃數，獎盃越多獎勵越好"),
        TextLanguage.Choose("赢得对局就能赢得奖杯，收集奖杯证明你的实力吧", "贏得對局就能贏得獎盃，收集獎盃證明你的實力吧"),
        TextLanguage.Choose("关注多人气高，赶紧邀请朋友加入游戏提升人气吧", "關注多人氣高，趕緊邀請朋友加入遊戲提升人氣吧"),
        TextLanguage.Choose("出大牌才够刺激？去挑战激情1V1，同花顺信手拈来哦", "出大牌才夠刺激？去挑戰激情1V1，同花順信手拈來哦"),
        TextLanguage.Choose("打牌发表情更欢乐，不过别让牌局变成表情包大战哦", "打牌發表情更歡樂，不過別讓牌局變成表情包大戰哦"),
        TextLanguage.Choose("对牌局结算有疑惑？可以到对战记录查看历史牌局数据", "對牌局結算有疑惑？可以到對戰記錄查看歷史牌局數據"),
        TextLanguage.Choose("想知道对手最近打出的大牌？去看看他们的个人信息页吧", "想知道對手最近打出的大牌？去看看他們的個人信息頁吧"),
        TextLanguage.Choose("想要打造个性十足的华丽形象？去试试装扮系统玩法吧", "想要打造個性十足的華麗形象？去試試裝扮系統玩法吧"),
    ];

    /// <summary>Only a host keeps accounts.</summary>
    static string[] Accounts =>
    [
        TextLanguage.Choose("游客账号记得进行绑定哦，可以享受到更好的福利", "遊客帳號記得進行綁定哦，可以享受到更好的福利"),
        TextLanguage.Choose("点击游戏屏幕上的图标浮窗，可以自由添加切换账号", "點擊遊戲螢幕上的圖標浮窗，可以自由添加切換帳號"),
    ];

    /// <summary>While nobody is logged in, the device tells: somebody may have played here before.</summary>
    static bool IsForNewcomer =>
        LocalPlayerData.player is { } player ? player.SumJuNum < GamesOfNewcomer : !Preferences.Player.Has(LocalPlayerData.LastPlayer);

    public static string Any()
    {
        // Held in a local so that length and element come from one array. Next leaves out its
        // upper bound: with ten places and two account tips the index runs from 0 to 11. An empty
        // list would throw here.
        var tips = IsForNewcomer ? Lessons : Config.RunWithoutSDK ? Places : [.. Places, .. Accounts];
        return $"小提示：{tips[Random.Shared.Next(tips.Length)]}";
    }
}
