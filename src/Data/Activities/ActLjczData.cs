namespace Game.Data;

/// <summary>A day of the seven-day payment page.</summary>
public sealed class ActLjczData
{
    [Key] public int id;
    public int actTypeId;
    public int days;
    public int sumCzValue;
    [Rewards] public string items = "";
    /// <summary>What the rewards would cost in jewels.</summary>
    public int cost;
}
