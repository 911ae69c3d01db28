namespace Game.Data;

/// <summary>A pack for each sex that is sold for a time.</summary>
public sealed class ActXsmsData
{
    public int id;
    public int actTypeId;
    public int lbId;
    public int girlLbId;
}
