namespace Game.Data;

/// <summary>How much each gift weighs for a kind of power.</summary>
public sealed class EmployeeAttributePowerData
{
    public int powerType;
    public int strength;
    public int vit;
    public int agile;
    public int intelligence;

    public static List<EmployeeAttributePowerData> Load() =>
    [
        new() { powerType = 1, strength = 2, vit = 1, agile = 1, intelligence = 1 },
        new() { powerType = 2, strength = 1, vit = 2, agile = 1, intelligence = 1 },
        new() { powerType = 3, strength = 1, vit = 1, agile = 2, intelligence = 1 },
        new() { powerType = 4, strength = 1, vit = 1, agile = 1, intelligence = 2 },
    ];
}
