namespace Game.Data;

/// <summary>A name for a computer player.</summary>
public sealed class RobotNameData
{
    [Key] public int id;
    public string surname = "";
    public string name = "";
}
