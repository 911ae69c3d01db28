namespace Game.Data;

/// <summary>A kind of hand that records speak of.</summary>
public sealed class MahjongHisTypeData
{
    [Key] public int hisType;
    public string descJ = "";
    public string descF = "";
    public int spHisNum;
    public int hisNum;
    public string clashHisTypes = "";
    public bool tingCalculate;
    public bool bigHu;

    public string desc => TextLanguage.Choose(descJ, descF);
}
