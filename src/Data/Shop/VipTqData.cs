namespace Game.Data;

/// <summary>A privilege of the VIP membership.</summary>
public sealed class VipTqData
{
    [Key] public int id;
    [Text] public string name = "";
    public int type;
    public int num;
    public string ext1 = "";
    [Sprite] public string icon = "";
}
