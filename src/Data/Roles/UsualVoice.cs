namespace Game.Data;

/// <summary>The voices in which figures speak until their players choose others. Men say all their phrases in theirs.</summary>
public static class UsualVoice
{
    public const int OfMen = 1, OfWomen = 11;
}
