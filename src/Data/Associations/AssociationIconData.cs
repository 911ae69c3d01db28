namespace Game.Data;

/// <summary>An emblem of the associations.</summary>
public sealed class AssociationIconData
{
    [Key, Sprite("Conf_Icon_{0}")] public int id;
    [Sprite] public string icon = "";
}
