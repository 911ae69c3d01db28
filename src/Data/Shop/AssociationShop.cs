namespace Game.Data;

/// <summary>Where the tables of goods keep what only members of an association can buy.</summary>
public static class AssociationShop
{
    /// <summary>Of what is sold for points.</summary>
    public const int ShopId = 2;

    /// <summary>Of what is sold for money.</summary>
    public const int PageId = 8;
}
