namespace Game.Data;

/// <summary>How some regulars look: two or three share clothes and features, and each of them wears the next hair and colour.</summary>
public sealed class RegularData
{
    /// <summary>Also the number of the painted face, as in the art's people.</summary>
    [Key] public int id;
    public int sex;
    /// <summary>"[1001,1003]"</summary>
    [Row(typeof(RoleClothingData))] public string hair = "";
    /// <summary>"3A2831FF,5A3628FF"</summary>
    public string hairColors = "";
    public string skinColor = "";
    /// <summary>What their sliders stand at, where it matters for the likeness: "Ear_Size:1,Jaw_Size:.3".</summary>
    public string shape = "";
    /// <summary>"[1101,1302,1401]", of which the portrait shows the first.</summary>
    [Row(typeof(RoleClothingData))] public string clothes = "";
}
