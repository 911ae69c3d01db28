namespace Game.Data;

/// <summary>A kind of thing that can be given away.</summary>
public sealed class ActGiveItemAwardTypeData
{
    public int id;
    public int actTypeId;
    public int typeId;
    public int jewel;
    public int lbId;
}
