namespace Game.Data;

/// <summary>A word that tells what an association is like.</summary>
public sealed class AssociationLabelData
{
    [Key] public int id;
    [Text] public string name = "";
}
