namespace Game.Data;

/// <summary>What training costs, by quality.</summary>
public sealed class EmployeeQualityData
{
    public int quality;
    public long trainMoney;

    public static List<EmployeeQualityData> Load() =>
    [
        new() { quality = 1, trainMoney = 500 },
        new() { quality = 2, trainMoney = 1000 },
        new() { quality = 3, trainMoney = 5000 },
        new() { quality = 4, trainMoney = 5000 },
    ];
}
