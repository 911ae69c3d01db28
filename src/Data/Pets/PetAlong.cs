namespace Game.Data;

/// <summary>Which pet comes along with its owner, in place of the number that each has.</summary>
public static class PetAlong
{
    public const int Nobody = -1;
}
