namespace Game.Data;

/// <summary>The odds of the second lucky pack by the gold of the player.</summary>
public sealed class ActXylbTwoData
{
    public int id;
    public int actTypeId;
    public int minMoney;
    public int maxMoney;
    public string rate = "";
}
