namespace Game.Data;

/// <summary>The languages of the parts from which nicknames are made up.</summary>
public static class NickNameType
{
    public const int Chinese = 1;

    /// <summary>It has no family names.</summary>
    public const int English = 3;
}
