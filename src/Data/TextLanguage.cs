namespace Game.Data;

/// <summary>The script in which the rows give their texts. The game's configuration sets it.</summary>
public static class TextLanguage
{
    public const int Simplified = 0;
    public const int Traditional = 1;

    public static int Current { get; set; } = Traditional;

    /// <summary>What is written in one script only is read in both.</summary>
    public static string Choose(string simplified, string traditional) =>
        traditional == "" || Current == Simplified && simplified != "" ? simplified : traditional;
}
