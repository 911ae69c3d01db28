using System.Globalization;
using Game.Data;

namespace Game;

/// <summary>A reward with all that there is to say of it, as texts. What its kind doesn't have is null.</summary>
public sealed class PropItemData
{
    /// <param name="_count">This and the others as a reward list has them; absent numbers are empty.</param>
    public PropItemData(string _type, string _count, string _id, string _lv, string _day)
    {
        (Type, ID) = (_type, _id);
        var type = Read(_type);
        if (type == ItemType.DATA_JSON_TYPE_BUFF)
        {
            var effect = DataManager.Instance.BuffDescTable[DataManager.Instance.BuffTable[Read(_id)].funType];
            Name = effect.name;
            Number = "0";
            Icon = effect.icon;
            Described = "";
            Day = _day;
            return;
        }

        Number = type switch
        {
            _ when IsCurrency(type) => _count,
            // Nothing more is known of a garment that no table has.
            ItemType.DATA_JSON_TYPE_CLOTHING when !DataManager.Instance.RoleClothesTable.ContainsKey(Read(_id)) => null,
            ItemType.DATA_JSON_TYPE_ITEM or ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD or ItemType.DATA_JSON_TYPE_CLOTHING => _count,
            ItemType.DATA_JSON_TYPE_ROLE => "1",
            ItemType.DATA_JSON_TYPE_SKILL_CARD or ItemType.DATA_JSON_TYPE_SKILLDATA => "0",
            _ => null,
        };
        if (Number == null)
            return;
        if (type == ItemType.DATA_JSON_TYPE_SKILL_CARD)
            Lv = _lv;

        var item = ItemKit.TranslateItemData(type, IsCurrency(type) ? 0 : Read(_id), 0, Lv == null ? 0 : Read(Lv), 0)
            ?? throw new KeyNotFoundException($"there is no {_id} of the kind {type}");
        (Name, Described) = (item.m_Name, item.m_Desc);
        Qulity = type == ItemType.DATA_JSON_TYPE_MONEY ? "1" : $"{item.m_Quality}";
        Icon = IsCurrency(type) ? "" : item.m_Icon;
        if (item.m_SuiPian != "")
            SuiPian = item.m_SuiPian;
        // What one chooses from a box may stay for some days only.
        if (item.m_FunType == ItemFunction.Choice || type is ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD or ItemType.DATA_JSON_TYPE_SKILLDATA)
            Day = _day;
    }

    public string ID { get; }
    public string Type { get; }
    public string? Number { get; }
    public string? Lv { get; }
    public string? Day { get; }
    public string? Icon { get; }
    public string? Name { get; }
    public string? Qulity { get; }
    public string? Described { get; }
    public string? SuiPian { get; }

    static int Read(string number) => int.Parse(number, CultureInfo.InvariantCulture);

    static bool IsCurrency(int type) =>
        type is ItemType.DATA_JSON_TYPE_MONEY or ItemType.DATA_JSON_TYPE_JEWEL
            or ItemType.DATA_JSON_TYPE_INTEGRAL or ItemType.DATA_JSON_TYPE_CONTRIBUTION
            or ItemType.DATA_JSON_TYPE_ASSOCIATION_FUNDS or ItemType.DATA_JSON_TYPE_ASSOCIATION_EXP;
}
