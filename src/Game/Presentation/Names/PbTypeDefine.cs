namespace Game;

/// <summary>The messages that tell how an activity is set up, by id.</summary>
public static class PbTypeDefine
{
    public const int ActTime = 10000;
    public const int YylbData = 10807;
    public const int LjxfData = 10808;
    public const int CzjjData = 10809;
    public const int LjczData = 10810;
    public const int QiRiTaskData = 10811;
    public const int ZhangJieTaskData = 10814;
    public const int LuckyGiftData = 10816;
    public const int FukubukuroData = 10818;
    public const int ThreeDayData = 10819;
    public const int BindPhoneData = 10821;
}
