namespace Game;

/// <summary>The pictures of all that players can pay with or collect.</summary>
public static class ImageName
{
    public const string gold = "icon_jinbi_200";
    public const string diamond = "icon_baoshi_200";
    public const string dianquan = "icon_baoshi";
    public const string zhijin = "icon_zhijin";
    public const string gongxian = "icon_gongxian";
    public const string gonghuijingyan = "icon_gonghuijingyan";
    public const string hunyu = "hunyu";

    /// <summary>Goods and gifts whose own picture isn't painted here.</summary>
    public const string parcel = "items/parcel";
}
