namespace Game.Data;

/// <summary>A frame for the portrait.</summary>
public sealed class HeadBoxData
{
    [Key, Sprite("HeadBox_{0}")] public int id;
    public long money;
    public long jewel;
    public string jewelReturn = "";
    /// <summary>The thing in the bag that stands for it.</summary>
    [Row(typeof(ItemData))] public int itemId;
    [Text] public string name = "";
    [Text] public string desc = "";
    [Sprite] public string emoji = "";
    public int qulity;
    public int isDefault;
    public int mailId;
    /// <summary>Days that it lasts; -1 is for good.</summary>
    public int time;
}
