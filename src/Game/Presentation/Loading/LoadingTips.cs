namespace Game;

/// <summary>What players read while they wait.</summary>
public static class LoadingTips
{
    static readonly string[] tips =
    [
        "Tips：每日登錄先去簽到，金幣鑽石等各種獎勵天天領",
        "Tips：玩家自身等級的提升也會有獎勵，升級領海量金幣",
        "Tips：榮耀之路記錄了你的總獎盃數，獎盃越多獎勵越好",
        "Tips：贏得對局就能贏得獎盃，收集獎盃證明你的實力吧",
        "Tips：遊客賬號記得進行綁定哦，可以享受到更好的福利",
        "Tips：關注多人氣高，趕緊邀請朋友加入遊戲提升人氣吧",
        "Tips：出大牌才夠刺激？去挑戰激情1V1，同花順信手拈來哦",
        "Tips：打牌發表情更歡樂，不過別讓牌局變成表情包大戰哦",
        "Tips：點擊遊戲螢幕上的圖標浮窗，可以自由添加切換帳號",
        "Tips：對牌局結算有疑惑？可以到對戰記錄查看歷史牌局數據",
        "Tips：想知道對手最近打出的大牌？去看看他們的個人信息頁吧",
        "Tips：想要打造個性十足的華麗形象？去試試裝扮系統玩法吧",
    ];

    public static string Any() => tips[Random.Shared.Next(tips.Length)];
}
