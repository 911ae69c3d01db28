namespace Game.Data;

/// <summary>When the rooms of the associations are open.</summary>
public sealed class RoomRuleAssociationData
{
    public string time = "";
}
