namespace Game.Data;

/// <summary>An event after which the player may be asked for a rating.</summary>
public sealed class ReviewData
{
    [Key] public int Id;
    public int Valid;
    public int TriggerType;
    /// <summary>Thresholds as JSON: "gold", "jewel", "quality", "level".</summary>
    [Json] public string TriggerValue = "";
    public int IsNewPlayer;
}
