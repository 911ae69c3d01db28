namespace Game.General;

/// <summary>What a player can colour on a figure.</summary>
public enum ColorPart
{
    Hair,
    Body,
    Eye,
}
