using Game.Data;
using Game.Fight;

namespace Game.Hall;

/// <summary>The modes with opening hours, for players with enough gold and of a certain level. The server sets all three.</summary>
public static class OpeningHours
{
    /// <summary>Says what keeps the player from such a mode; "" if nothing does.</summary>
    public static string VerifyHourTime(PlayType mode, PlayerMessage.MsgPlayer player, long now, bool isVip)
    {
        long Limit(string key) => CommonManager.Instance.GetValue((int)mode, key);
        var reasons = "";
        if (player.Money < Limit("MoneyMin"))
            reasons += $"{TextLanguage.Choose("金币低于", "金幣低於")}{Tool.NumberToUint(Limit("MoneyMin"))}，";
        if (!isVip && player.Lv < Limit("LevelMin"))
            reasons += $"{TextLanguage.Choose("等级低于", "等級低於")}{Limit("LevelMin")}，";
        var (begin, end) = (Limit("StartHourTime"), Limit("EndHourTime"));
        if (now < begin || now >= end)
            reasons += HoursInWords(begin, end);
        return reasons == "" ? "" : reasons + Tool.GetFont("暫無法進行遊戲！");
    }

    /// <summary>Says when a closed mode is open, in Unix milliseconds.</summary>
    public static string ClosedUntil(long begin, long end) => HoursInWords(begin, end) + Tool.GetFont("暫無法進行遊戲！");

    static string HoursInWords(long begin, long end) =>
        $"{TextLanguage.Choose("未到开放时间", "未到開放時間")}({Hour(begin)}-{Hour(end)})，";

    static string Hour(long time) => Tool.GetDate(time).ToString("HH:mm:ss");
}
