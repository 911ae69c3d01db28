namespace Game.Data;

/// <summary>A spoken phrase for the table.</summary>
public sealed class HotLanguageData
{
    [Key] public int id;
    [Row(typeof(RoleData))] public int roleId;
    public int voiceType;
    public int roleStar;
    public long unlockMoney;
    public long unlockJewel;
    /// <summary>1 for Mandarin speech only, 2 for Cantonese only.</summary>
    public int language;
    public string sound = "";
    public string contentJ = "";
    public string contentF = "";

    public string content => TextLanguage.Choose(contentJ, contentF);
}
