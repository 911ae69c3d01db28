namespace Practice.Accounts;

/// <summary>The roles of a player.</summary>
public sealed class HeldRoles : List<HeldRole>
{
    /// <summary>The role, if the player may use it now.</summary>
    public HeldRole? Usable(int id, long now) => Find(role => role.Id == id && role.IsUsable(now));

    public bool Wears(long card) => Exists(role => role.Cards.Exists(slot => slot.Card == card));

    /// <summary>Roles whose trial has ended lay their skill cards down.</summary>
    public void FreeCards(long now)
    {
        foreach (var role in this.Where(role => !role.IsUsable(now)))
            role.Cards.Clear();
    }
}
