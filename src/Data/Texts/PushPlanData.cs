namespace Game.Data;

/// <summary>A notification that the device shows while the game is closed.</summary>
public sealed class PushPlanData
{
    [Key] public int id;
    public int isOpen;
    public string tableDesc = "";
    /// <summary>1 waits for the time that the condition names.</summary>
    public int triggerType;
    /// <summary>{"time":"hours:minutes:seconds"}</summary>
    [Json] public string triggerCondition = "";
    public int actionType;
    public string url = "";
    public string titleJ = "";
    public string titleF = "";
    public string contentJ = "";
    public string contentF = "";
    public int mailId;

    public string content => TextLanguage.Choose(contentJ, contentF);
}
