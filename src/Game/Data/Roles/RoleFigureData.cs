namespace Game.Data;

/// <summary>How a companion looks as a figure: the neighbours who play at the card tables have their faces.</summary>
public sealed class RoleFigureData
{
    [Key, Row(typeof(RoleData))] public int id;
    public string hairColor = "";
    public string skinColor = "";
    /// <summary>"[1014,1611]"</summary>
    [Row(typeof(RoleClothingData))] public string clothes = "";
    /// <summary>The animal that comes along, one that sits on its owner's shoulder.</summary>
    [Row(typeof(PetData))] public int pet;
}
