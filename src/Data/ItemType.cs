namespace Game.Data;

/// <summary>The kinds of things that players can get, as tables, messages and rewards number them.</summary>
public static class ItemType
{
    public const int DATA_JSON_TYPE_MONEY = 1;
    public const int DATA_JSON_TYPE_JEWEL = 2;
    public const int DATA_JSON_TYPE_INTEGRAL = 3;

    /// <summary>A thing in the bag, fragments of roles and gift packs too.</summary>
    public const int DATA_JSON_TYPE_ITEM = 4;

    public const int DATA_JSON_TYPE_ROLE = 5;
    public const int DATA_JSON_TYPE_SKILL_CARD = 6;
    public const int DATA_JSON_TYPE_BUFF = 7;
    public const int DATA_JSON_TYPE_DAILY_GIFT_REWARD = 8;
    public const int DATA_JSON_TYPE_CLOTHING = 9;
    public const int DATA_JSON_TYPE_CONTRIBUTION = 10;
    public const int DATA_JSON_TYPE_ASSOCIATION_FUNDS = 11;
    public const int DATA_JSON_TYPE_ASSOCIATION_EXP = 12;
    public const int DATA_JSON_TYPE_EMPLOYEE = 13;
    public const int DATA_JSON_TYPE_SUBSIDY = 14;
    public const int DATA_JSON_TYPE_EMOJI = 18;
    public const int DATA_JSON_TYPE_PETCOIN = 19;
    public const int DATA_JSON_TYPE_HEAD_BOX = 20;
    public const int DATA_JSON_TYPE_PET = 21;
    public const int DATA_JSON_TYPE_PET_EGG = 22;

    /// <summary>A pet of a kind, at a level.</summary>
    public const int DATA_JSON_TYPE_PET_ID = 23;

    public const int DATA_JSON_TYPE_FURNITURE = 24;
    public const int DATA_JSON_TYPE_SKILLDATA = 88;
}
