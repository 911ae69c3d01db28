namespace Game.Data;

/// <summary>A part of the game that can be closed.</summary>
public sealed class ModuleData
{
    public int moduleId;
    public int open;
    public string name = "";
}
