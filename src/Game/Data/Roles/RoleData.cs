using System.Text.Json;

namespace Game.Data;

/// <summary>Somebody of the house: a companion, or the figure of a player.</summary>
public sealed class RoleData
{
    [Key, Sprite("HeadIMG_{0}", "lobby_{0}")] public int id;
    /// <summary>Only rows with 1 are loaded.</summary>
    public int isValid;
    public string nameJ = "";
    public string nameF = "";
    /// <summary>1 is a man.</summary>
    public int sex;
    /// <summary>The role's fragments.</summary>
    [Row(typeof(ItemData))] public int suiPianItemId;
    public int honor;
    /// <summary>Card slots below star 5: [{"skillCardType":1,"skillCardNum":1}].</summary>
    [Json] public string skillCardGrooves = "";
    /// <summary>From star 5.</summary>
    [Json] public string skillCardGrooves5 = "";
    /// <summary>From star 10.</summary>
    [Json] public string skillCardGrooves10 = "";
    public string suiPianExchange = "";
    /// <summary>2 and 3 show where the role can be met.</summary>
    public int getWay;
    public int quality;
    public string introduceJ = "";
    public string introduceF = "";
    public int baseModelId;
    /// <summary>Offered to new players.</summary>
    public bool create;
    /// <summary>Gold in place of a role that the player has, by the days of the gift: "{7:2000,-1:30000}".</summary>
    public string jewelExchange = "";
    public string webpage = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string introduce => TextLanguage.Choose(introduceJ, introduceF);

    /// <summary>How many cards of a type the role carries at a star.</summary>
    public int SlotsOf(int star, int type)
    {
        using var slots = JsonDocument.Parse(star switch { < 5 => skillCardGrooves, < 10 => skillCardGrooves5, _ => skillCardGrooves10 });
        return slots.RootElement.EnumerateArray()
            .Where(slot => slot.GetProperty("skillCardType").GetInt32() == type)
            .Sum(slot => slot.GetProperty("skillCardNum").GetInt32());
    }
}
