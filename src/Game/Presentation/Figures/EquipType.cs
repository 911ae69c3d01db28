namespace Game.General;

/// <summary>The places where something can be worn. The first ten belong to the face and are never empty.</summary>
public enum EquipType
{
    Hair = 1,
    EyeBrow_L,
    EyeBrow_R,
    Eye_L,
    Eye_R,
    Pupil_L,
    Pupil_R,
    Cheek_L,
    Cheek_R,
    Mouth,
    Coat,
    Shirt,
    Trouser,
    Skirt,
    Underwear,
    Shoe,
    Hat,
    Glass,
    Scarf,
    Wing,
    Tail,
    HairAccessories,
    Stocking,
    Necklace,
    Facemask,

    /// <summary>Only a count.</summary>
    Total,
}
