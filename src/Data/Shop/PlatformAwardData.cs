namespace Game.Data;

/// <summary>A reward for coming from another platform.</summary>
public sealed class PlatformAwardData
{
    public int id;
    public int state;
    public int mailId;
}
