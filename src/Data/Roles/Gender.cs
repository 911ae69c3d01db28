namespace Game.Data;

/// <summary>Whether somebody is a man or a woman. The players' own figures have these numbers as their roles, too.</summary>
public static class Gender
{
    public const int Man = 1, Woman = 2;
}
