namespace Game.Data;

/// <summary>Whom a player talks with alone; contacts of other types are groups.</summary>
public static class ContactType
{
    public const int Person = 1;
}
