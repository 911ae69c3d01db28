namespace Packer.Figures.Clothes;

/// <summary>All cuts by name. Colours and patterns make garments of them.</summary>
public static class Cuts
{
    public static readonly Dictionary<string, Cut> All = new()
    {
        ["shirt"] = new(Layers.Shirt, Tops.Shirt), ["round"] = new(Layers.Shirt, Tops.RoundNeck), ["undershirt"] = new(Layers.Shirt, Tops.Undershirt),
        ["jacket"] = new(Layers.Top, Tops.Jacket), ["tunic"] = new(Layers.Top, Tops.Tunic),
        ["skirt"] = new(Layers.Bottom, Bottoms.Skirt), ["plainskirt"] = new(Layers.Bottom, Bottoms.PlainSkirt),
        ["trousers"] = new(Layers.Bottom, Bottoms.Trousers), ["shorts"] = new(Layers.Bottom, Bottoms.Shorts), ["wide"] = new(Layers.Bottom, Bottoms.WideTrousers),
        ["cheongsam"] = new(Layers.Gown, Gowns.Cheongsam, [Layers.Shirt, Layers.Bottom, Layers.Top]), ["gown"] = new(Layers.Gown, Gowns.Gown, [Layers.Shirt, Layers.Top]),
        ["vest"] = new(Layers.Coat, Coats.Vest), ["waistcoat"] = new(Layers.Coat, Coats.Waistcoat), ["apron"] = new(Layers.Coat, Coats.Apron),
        ["shawl"] = new(Layers.Coat, Coats.Shawl), ["cape"] = new(Layers.Coat, Coats.Cape),
        ["cardigan"] = new(Layers.Coat, OpenCoats.Cardigan), ["windbreaker"] = new(Layers.Coat, OpenCoats.Windbreaker),
        ["suit"] = new(Layers.Coat, OpenCoats.Suit), ["overcoat"] = new(Layers.Coat, OpenCoats.Overcoat),
        ["shoes"] = new(Layers.Shoes, Footwear.Shoes), ["laced"] = new(Layers.Shoes, Footwear.Laced), ["clogs"] = new(Layers.Shoes, Footwear.Clogs),
        ["boots"] = new(Layers.Shoes, Footwear.Boots),
        ["scarf"] = new(Layers.Around, SmallThings.Scarf), ["bow"] = new(Layers.Small, SmallThings.Bow), ["watch"] = new(Layers.Small, SmallThings.Watch),
        ["necklace"] = new(Layers.Small, SmallThings.Necklace),
        ["cap"] = new(Layers.Small, Headwear.Cap, IsOnHead: true), ["straw"] = new(Layers.Small, Headwear.StrawHat, IsOnHead: true),
        ["glasses"] = new(Layers.Small, Headwear.Glasses, IsOnHead: true), ["leafpin"] = new(Layers.Small, Headwear.LeafPin, IsOnHead: true),
        ["peony"] = new(Layers.Small, Headwear.Peony, IsOnHead: true), ["beard"] = new(Layers.Small, Headwear.Beard, IsOnHead: true),
        ["moustache"] = new(Layers.Small, Headwear.Moustache, IsOnHead: true),
    };
}
