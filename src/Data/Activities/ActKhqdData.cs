namespace Game.Data;

/// <summary>A step of the festive sign-in.</summary>
public sealed class ActKhqdData
{
    public int id;
    public int actTypeId;
    public int group;
    public int type;
    public int num;
    public string items = "";
}
