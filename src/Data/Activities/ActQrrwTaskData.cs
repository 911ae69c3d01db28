namespace Game.Data;

/// <summary>A task of a festival, of the seven days or of a chapter.</summary>
public sealed class ActQrrwTaskData
{
    [Key] public int id;
    public int actType;
    public int actTypeId;
    /// <summary>The chapter.</summary>
    public int actCon;
    /// <summary>The tab that lists it.</summary>
    public int type;
    /// <summary>The day on which it opens.</summary>
    public int days;
    [Rewards] public string items = "";
    public int funType;
    public string condition = "";
    public int targetNum;
    /// <summary>Points for the chests.</summary>
    public int active;
    /// <summary>The window that its button opens; -1 has none.</summary>
    public int window;
    public string nameJ = "";
    public string nameF = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
}
