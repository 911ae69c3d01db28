namespace Game.Data;

/// <summary>A garment, or a part of the face.</summary>
public sealed class RoleClothingData
{
    [Key] public int id;
    /// <summary>Only rows with 1 are loaded.</summary>
    public int isValid;
    /// <summary>0 never listed, 1 for sale, 2 listed for those who have it.</summary>
    public int showWay;
    public long money;
    /// <summary>Above 79,999 it isn't for sale yet.</summary>
    public long jewel;
    public string jewelReturn = "";
    public int gotItemId;
    /// <summary>Pays instead of jewels.</summary>
    [Row(typeof(ItemData))] public int itemId;
    public long itemNum;
    [Text] public string name = "";
    [Text] public string desc = "";
    /// <summary>The sex that can wear it; 0 is both.</summary>
    public int baseModelId;
    /// <summary>The wardrobe's tab.</summary>
    public int type;
    /// <summary>The place where it is worn.</summary>
    public int mountpoint;
    [Sprite] public string emoji = "";
    [Model] public string model = "";
    public int qulity;
    public int isDefault;
    public int noticeId;
    public int mailId;
    [Row(typeof(SkillData))] public int skillId;
    public long glamour;
}
