namespace Game.Hall;

/// <summary>What can be opened in the dressing room. The buttons of its menus have these names.</summary>
public enum MenuType
{
    None,
    Eye,
    Hair,
    Body,
    Face,
    ClothesShop,
    ClothesGift,
    ClothesBook,
    ClothesPress,
    MahjongData,
    Leg,
    Voice,
    PinchFace,
}
