namespace Game.Data;

/// <summary>The kinds of clothes, which are also the wardrobe's tabs.</summary>
public static class ClothType
{
    public const int Hair = 0, Shirt = 1, Coat = 2, Trouser = 3, Shoe = 4, Decoration = 5, Gown = 6;
}
