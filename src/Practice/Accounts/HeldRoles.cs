namespace Practice.Accounts;

/// <summary>The roles of a player.</summary>
public sealed class HeldRoles : List<HeldRole>
{
    /// <summary>The role, if the player may use it now.</summary>
    public HeldRole? Usable(int id, long now) => Find(role => role.Id == id && !(role.EndTime <= now));
}
