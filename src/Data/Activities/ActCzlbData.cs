namespace Game.Data;

/// <summary>Which pack a payment activity sells.</summary>
public sealed class ActCzlbData
{
    public int id;
    public int actTypeId;
    public int lbId;
}
