namespace Packer.Figures.Clothes;

/// <summary>All cuts by name. Colours and patterns make garments of them.</summary>
public static class Cuts
{
    public static readonly Dictionary<string, Action<Tailor>> All = new()
    {
        ["jacket"] = Tops.Jacket, ["tunic"] = Tops.Tunic, ["shirt"] = Tops.Shirt, ["round"] = Tops.RoundNeck,
        ["vest"] = Coats.Vest, ["waistcoat"] = Coats.Waistcoat, ["shawl"] = Coats.Shawl, ["apron"] = Coats.Apron,
        ["cheongsam"] = Gowns.Cheongsam, ["gown"] = Gowns.Gown,
        ["skirt"] = Bottoms.Skirt, ["plainskirt"] = Bottoms.PlainSkirt,
        ["trousers"] = Bottoms.Trousers, ["shorts"] = Bottoms.Shorts, ["wide"] = Bottoms.WideTrousers,
        ["shoes"] = Footwear.Shoes,
    };
}
