namespace Game.Data;

/// <summary>The limits of the chat groups.</summary>
public sealed class GroupSettingData
{
    public int nameLimit;
    public int saveNum;
    public int groupMaxNum;
    public int inviteMaxNum;
}
