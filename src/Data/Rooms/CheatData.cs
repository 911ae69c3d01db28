namespace Game.Data;

/// <summary>A hand that the server deals to a computer player.</summary>
public sealed class CheatData
{
    public int id;
    public int aiType;
    public string mahjong = "";
    public string chiOperate = "";
    public string pengOperate = "";
    public string gangOperate = "";
    public int huPaiLimit;
    public int mustHuLimit;
    public int mustHuPai;
    public int weight;
    public int probability;
    public int level;
}
