namespace Game.Data;

/// <summary>A position in an association and what it may do; 1 leads.</summary>
public sealed class AssociationPositionData
{
    [Key] public int id;
    [Text] public string nameF = "";
    /// <summary>0 has no limit.</summary>
    public int memberLimit;
    /// <summary>-1: there is none below.</summary>
    [Row(typeof(AssociationPositionData))] public int downId;
    /// <summary>-1: there is none above.</summary>
    [Row(typeof(AssociationPositionData))] public int upId;
    public bool operateApply;
    public bool operatePosition;
    public bool operateChangeInfo;
    public bool operateChangeApplyLimit;
    public bool operateChangeTaxRate;
    public bool operateAssociationUpgrade;
    public bool operateAssociationUpgradeBuilding;
}
