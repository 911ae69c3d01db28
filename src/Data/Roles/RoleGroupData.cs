namespace Game.Data;

/// <summary>Roles who have a story together.</summary>
public sealed class RoleGroupData
{
    [Key] public int id;
    public int groupId;
    /// <summary>"[11,12,13]"</summary>
    [Row(typeof(RoleData))] public string groupRole = "";
    [Text] public string name = "";
    [Text] public string desc = "";
    [Rewards] public string item = "";
}
