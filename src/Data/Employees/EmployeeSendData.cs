namespace Game.Data;

/// <summary>How many employees can be sent at a time.</summary>
public sealed class EmployeeSendData
{
    public int sendType;
    public int sendMaxNum;

    public static List<EmployeeSendData> Load() =>
    [
        new() { sendType = 0, sendMaxNum = 100 },
        new() { sendType = 1, sendMaxNum = 1 },
        new() { sendType = 2, sendMaxNum = 3 },
    ];
}
