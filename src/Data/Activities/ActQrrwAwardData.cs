namespace Game.Data;

/// <summary>A chest for the points of the tasks of a festival, of the seven days or of a chapter.</summary>
public sealed class ActQrrwAwardData
{
    [Key] public int id;
    public int actType;
    public int actTypeId;
    /// <summary>The chapter.</summary>
    public int condition;
    [Rewards] public string items = "";
    public int active;
}
