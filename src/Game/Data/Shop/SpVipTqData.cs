namespace Game.Data;

/// <summary>A privilege of the special VIP membership.</summary>
public sealed class SpVipTqData
{
    [Key] public int id;
    public string name = "";
    public int type;
    public int num;
    public string ext1 = "";
    public string icon = "";
}
