namespace Game.Data;

/// <summary>A grade for the gifts of a pet.</summary>
public sealed class PetAttributeQualityData
{
    [Key, Sprite("aptitude_{0}")] public int level;
    public string levelName = "";
    /// <summary>Lowest value of the grade.</summary>
    public int section;
    /// <summary>Lowest value of the next grade.</summary>
    public int sectionMax;
}
