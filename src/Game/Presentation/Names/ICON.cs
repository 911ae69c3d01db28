namespace Game;

/// <summary>The pictures of the currencies in a player's record. Points have none.</summary>
public static class ICON
{
    public const string Money = "icon_jinbi_200";
    public const string Jewel = "icon_baoshi_200";
    public const string Coupon = "icon_baoshi";
    public const string Integral = "";
}
