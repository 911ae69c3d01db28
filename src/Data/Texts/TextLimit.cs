namespace Game.Data;

/// <summary>How much players can write.</summary>
public static class TextLimit
{
    /// <summary>What their own name may weigh; a Chinese character counts twice.</summary>
    public const int Name = 12;

    /// <summary>The characters of what they would like to have otherwise in the house.</summary>
    public const int Opinion = 100;
}
