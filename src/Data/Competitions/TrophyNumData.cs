namespace Game.Data;

/// <summary>A cup level as a range of trophies.</summary>
public sealed class TrophyNumData
{
    [Key] public int minNum;
    public int maxNum;
    public int win;
    public int loseZiMo;
    public int loseDianPao;
    public int pingJu;
    public int lv;
    /// <summary>Number of the cup's picture, 1 to 6.</summary>
    public string icon = "";
}
