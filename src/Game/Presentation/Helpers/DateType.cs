namespace Game;

/// <summary>The units of a duration.</summary>
public enum DateType
{
    TYPE_DAY,
    TYPE_HOUR,
    TYPE_MIN,
    TYPE_SECOND,
}
