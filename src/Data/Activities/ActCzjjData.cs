namespace Game.Data;

/// <summary>A step of the growth fund.</summary>
public sealed class ActCzjjData
{
    [Key] public int id;
    public int actTypeId;
    /// <summary>1 asks for a player level.</summary>
    public int conType;
    public int conValue;
    [Rewards] public string items = "";
}
