namespace Game.Data;

/// <summary>The highest posts in an association, and the lowest; what each may do says <see cref="AssociationPositionData"/>.</summary>
public static class AssociationPost
{
    public const int Leader = 1, Deputy = 2, Member = 5;
}
