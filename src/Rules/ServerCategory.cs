namespace Game.Fight;

/// <summary>Translates between categories and the numbers that they have in messages.</summary>
public static class ServerCategory
{
    /// <summary>The numbers in the order of the categories, from none to a pass.</summary>
    static readonly int[] Numbers = [0, 1, 2, 4, 5, 6, 7, 8, 9, 21];

    public static CardCategory ToCategory(int currentCategory) => Numbers.IndexOf(currentCategory) is var index and >= 0
        ? (CardCategory)index
        : throw new ArgumentOutOfRangeException(nameof(currentCategory), currentCategory, null);

    public static int ToNumber(CardCategory currentCategory) => Enum.IsDefined(currentCategory)
        ? Numbers[(int)currentCategory]
        : throw new ArgumentOutOfRangeException(nameof(currentCategory), currentCategory, null);
}
