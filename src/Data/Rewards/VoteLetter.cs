namespace Game.Data;

/// <summary>The letters that bring the prizes of the vote, to those who were voted for and to those who have voted.</summary>
public static class VoteLetter
{
    public const int AmongTheFirst = 1503, Voted = 1504, VotedOften = 1505, FavouriteWon = 1506;
}
