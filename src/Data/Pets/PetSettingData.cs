namespace Game.Data;

/// <summary>The settings of the pets; the table has one row.</summary>
public sealed class PetSettingData
{
    public int petEggMaxNum;
    public int rebornMailId;
    public string oneKeyCost = "";
    public int atkEffect;
    public int defEffect;
    public int agileEffect;
    public int intelligenceEffect;
    /// <summary>Jewels for one summons and for ten: "[100,900]".</summary>
    [Json] public string petRecruitCost = "";
    public int petRecruitFree;
    public int petNoticeCon;
    public int petNoticeId;
    /// <summary>The ticket that pays a summons.</summary>
    [Row(typeof(ItemData))] public int petRecruitItemId;
    public string petRecruitItemNum = "";
    public int petRecruitCostMoney;
    /// <summary>A thing that can pay for a level.</summary>
    [Row(typeof(ItemData))] public int petLevelCostItem;
}
