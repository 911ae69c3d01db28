namespace Game.Data;

/// <summary>A privilege of the special VIP membership.</summary>
public sealed class SpVipTqData
{
    [Key] public int id;
    [Text] public string name = "";
    public int type;
    public int num;
    /// <summary>The skills that it grants: "[1,2]".</summary>
    [Row(typeof(SkillData))] public string ext1 = "";
    [Sprite] public string icon = "";
}
