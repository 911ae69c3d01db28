namespace Game.Data;

/// <summary>A grade for the gifts of an employee.</summary>
public sealed class EmployeeAttributeQualityData
{
    public int level;
    public string levelName = "";
    public int section;
    public int sectionMax;
    public int trainLowerLimit;
    public int trainUpperLimit;

    public static List<EmployeeAttributeQualityData> Load() =>
    [
        new() { level = 1, levelName = "E", section = 0, sectionMax = 199, trainLowerLimit = -5, trainUpperLimit = 50 },
        new() { level = 2, levelName = "D", section = 200, sectionMax = 399, trainLowerLimit = -10, trainUpperLimit = 40 },
        new() { level = 3, levelName = "C", section = 400, sectionMax = 599, trainLowerLimit = -20, trainUpperLimit = 30 },
        new() { level = 4, levelName = "B", section = 600, sectionMax = 799, trainLowerLimit = -20, trainUpperLimit = 20 },
        new() { level = 5, levelName = "A", section = 800, sectionMax = 899, trainLowerLimit = -20, trainUpperLimit = 10 },
        new() { level = 6, levelName = "S", section = 900, sectionMax = 949, trainLowerLimit = -20, trainUpperLimit = 5 },
        new() { level = 7, levelName = "SS", section = 950, sectionMax = 999, trainLowerLimit = -30, trainUpperLimit = 5 },
        new() { level = 8, levelName = "SSS", section = 1000, sectionMax = 10000, trainLowerLimit = 0, trainUpperLimit = 0 },
    ];
}
