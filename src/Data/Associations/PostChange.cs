namespace Game.Data;

/// <summary>What officers do about a member of their association.</summary>
public static class PostChange
{
    public const int PutOut = 0, Promote = 1, Demote = 2;
}
