namespace Game.Hall;

/// <summary>What the server says of the game modes that are open only at times.</summary>
public sealed class CommonManager
{
    public static CommonManager Instance { get; } = new();

    /// <summary>By play type and name: EndPoints, MoneyMin, LevelMin, StartDayTime, EndDayTime, StartHourTime, EndHourTime.</summary>
    public Dictionary<int, Dictionary<string, long>>? LimitGameDatas { get; private set; }

    public void SetLimitGameDatas(Dictionary<int, Dictionary<string, long>> datas) => LimitGameDatas = datas;

    /// <summary>A value of a play type; 0 for what the server hasn't named.</summary>
    public long GetValue(int playType, string key) => LimitGameDatas?.GetValueOrDefault(playType)?.GetValueOrDefault(key) ?? 0;
}
