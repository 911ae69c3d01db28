namespace Game;

/// <summary>Something that a player has, can get or has got, with all that a cell and a detail window show of it.</summary>
public sealed class GameItemData
{
    public int m_Type;

    /// <summary>The key in the table of its kind.</summary>
    public int m_Id;

    /// <summary>How many days it lasts; without an end it is below 1.</summary>
    public int m_Day = -1;

    public long m_Count;
    public string m_Name = "";
    public string m_Icon = "";
    public string m_Desc = "";

    /// <summary>What the corner of its cell says: how many, which level, or how many days.</summary>
    public string m_Info = "";

    /// <summary>From 1, the plainest.</summary>
    public int m_Quality;

    /// <summary>The picture that makes the head on the icon a fragment of that role; empty for all else.</summary>
    public string m_SuiPian = "";

    public int m_Lv;

    /// <summary>What using it does, by the numbers of the item table.</summary>
    public int m_FunType;

    /// <summary>Above 0 it can be used from the bag.</summary>
    public int m_CanUse;

    /// <summary>When it came into the bag, in Unix milliseconds.</summary>
    public long m_CreateTime;
}
