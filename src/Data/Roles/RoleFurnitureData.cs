namespace Game.Data;

/// <summary>A piece of furniture of the card table.</summary>
public sealed class RoleFurnitureData
{
    [Key] public int id;
    /// <summary>Only rows with 1 are loaded.</summary>
    public int isValid;
    public int showWay;
    public long money;
    public long jewel;
    public string jewelReturn = "";
    public int gotItemId;
    public int itemId;
    public long itemNum;
    [Text] public string name = "";
    [Text] public string desc = "";
    /// <summary>1 table, 2 chair, 3 card faces, 5 background.</summary>
    public int type;
    [Sprite] public string icon = "";
    [Model] public string model = "";
    public int qulity;
    public int isDefault;
    public int noticeId;
    public int mailId;
    public int skillId;
    public long glamour;
}
