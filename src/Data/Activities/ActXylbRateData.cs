namespace Game.Data;

/// <summary>The odds of the lucky pack by the gold of the player.</summary>
public sealed class ActXylbRateData
{
    public int id;
    public int minMoney;
    public int maxMoney;
    public string rate = "";
}
