namespace Game.Data;

/// <summary>What somebody is to a player.</summary>
public static class RelationType
{
    public const int Stranger = 0, Followed = 1, Blacklisted = 2;
}
