namespace Game.Data;

/// <summary>The regions whose telephone numbers can be left. The names are what the player reads, put into their script.</summary>
public enum Area
{
    中国,
    香港,
    台灣,
    新加坡,
    馬來西亞,
    加拿大,
    菲律賓,
}
