namespace Game.Data;

/// <summary>A moment that may lead to a rating; no screen reads it.</summary>
public sealed class FiveStarData
{
    public int Id;
    public int Type;
    public int Repeat;
    public string TriggerExplain = "";
    public string Value = "";
    public string TriggerPro = "";
}
