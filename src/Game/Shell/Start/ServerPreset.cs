namespace Game;

/// <summary>Servers that whoever works on the game can choose at the start.</summary>
public enum ServerPreset
{
    /// <summary>In the house. Of the first and the third, files and games are on different machines.</summary>
    Lan = 0,
    LanOfTwo = 1,
    LanOfThree = 2,

    /// <summary>Where a new version is tried, where it waits, and where it is played.</summary>
    Uat = 3,
    Prepro = 4,
    Release = 5,
}
