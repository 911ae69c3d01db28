/*
 * Carries the values of one title without logic; its texts start empty, so a new row holds no
 * null.
 */
namespace Game.Data;

/// <summary>A title that a player can wear.</summary>
public sealed class TitleData
{
    public int titleId;
    public string titleName = "";
    public string titleDesc = "";
    public string titleIcon = "";
    public int titleEff;
    public string titleFunc = "";
    public int titleTimeLimit;
    public int titleMutex;
    public string titleTips = "";
    public string titleCondition = "";
    public string titleAward = "";
}
