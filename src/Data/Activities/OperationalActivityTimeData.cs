namespace Game.Data;

/// <summary>When an activity of the operators runs.</summary>
public sealed class OperationalActivityTimeData
{
    public int id;
    public string name = "";
    public string startTime = "";
    public string endTime = "";
    public int reset;
}
