namespace Game.Data;

/// <summary>Two packs that are sold together.</summary>
public sealed class ActLglbData
{
    public int id;
    public int actTypeId;
    public int lbId;
    public int lbGift;
    public int lb2Id;
    public int lb2Gift;
}
