namespace Game;

/// <summary>The colours of the ranks inside texts: light ones for dark grounds, heavy ones for paper.</summary>
public static class ColorHexValue
{
    public const string 普通_Normal = "C1BDBDFF";
    public const string 普通_Heavy = "727473FF";
    public const string 优秀_Normal = "8BD96AFF";
    public const string 优秀_Heavy = "4B6838FF";
    public const string 精良_Normal = "95B9ECFF";
    public const string 精良_Heavy = "4B5C90FF";
    public const string 史诗_Normal = "E290F9FF";
    public const string 史诗_Heavy = "72427EFF";
    public const string 传说_Normal = "FFCE58FF";
    public const string 传说_Heavy = "8C6529FF";
}
