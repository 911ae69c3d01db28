namespace Game.Data;

/// <summary>A reward for an invited friend who reaches a level.</summary>
public sealed class InviteTaskData
{
    [Key] public int id;
    public int lv;
    [Rewards] public string items = "";
}
