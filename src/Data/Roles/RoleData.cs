using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Somebody of the house: a companion, or the figure of a player.</summary>
public sealed partial class RoleData
{
    [Key, Sprite("HeadIMG_{0}", "lobby_{0}")] public int id;
    /// <summary>Only rows with 1 are loaded.</summary>
    public int isValid;
    public string nameJ = "";
    public string nameF = "";
    /// <summary>See <see cref="Gender"/>.</summary>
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

    /// <summary>
    /// The gold that comes in place of a role whom the player has for good.
    /// The table names some lengths of stay; one between two is worth the shorter one.
    /// </summary>
    /// <param name="days">Of the gift; none for one that is for good.</param>
    public long GoldInstead(int days = 0)
    {
        var prices = Exchange.Matches(jewelExchange)
            .Select(entry => (Days: int.Parse(entry.Groups[1].ValueSpan), Gold: long.Parse(entry.Groups[2].ValueSpan)))
            .ToList();
        if (days <= 0)
            return prices.Find(price => price.Days == Stay.ForGood).Gold;
        var lent = prices.Where(price => price.Days > 0).OrderBy(price => price.Days).ToList();
        return lent.FindLast(price => price.Days <= days) is { Days: > 0 } longest ? longest.Gold : lent.FirstOrDefault().Gold;
    }

    /// <summary>How many cards of a type the role carries at a star; none where its row names no places.</summary>
    public int SlotsOf(int star, int type)
    {
        var places = star switch { < 5 => skillCardGrooves, < 10 => skillCardGrooves5, _ => skillCardGrooves10 };
        var slot = NamedNumbers.Read(places).FirstOrDefault(slot => slot.GetValueOrDefault("skillCardType") == type);
        return slot?.GetValueOrDefault("skillCardNum") ?? 0;
    }

    [GeneratedRegex(@"(-?\d+):(\d+)")]
    private static partial Regex Exchange { get; }
}
