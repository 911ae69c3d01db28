namespace Game.Hall;

/// <summary>The kinds of tabs on the way to people.</summary>
public enum LableType
{
    Private,
    Friend,
    More,
    Persional,
    Group,
    Concern,
    Fans,
}
