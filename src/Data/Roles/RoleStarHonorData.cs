namespace Game.Data;

/// <summary>The honour that a role brings at a star.</summary>
public sealed class RoleStarHonorData
{
    public int id;
    [Row(typeof(RoleData)), Key] public int roleId;
    [Key] public int roleStar;
    public int roleHonor;
}
