namespace Game.Data;

/// <summary>A picture that fills the screen at the start.</summary>
public sealed class AdvertisingData
{
    [Key] public int id;
    public int canShow;
    public string des = "";
    /// <summary>A web address, or a place in the game that begins with "#Move".</summary>
    public string link = "";
    [Sprite] public string Icon = "";
    public int Index;
}
