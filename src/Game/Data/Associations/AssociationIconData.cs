namespace Game.Data;

/// <summary>An emblem of the associations.</summary>
public sealed class AssociationIconData
{
    [Key] public int id;
    [Sprite] public string icon = "";
}
