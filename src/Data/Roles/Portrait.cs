using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>What one sees on the portrait of a player or a regular. As a text it stands where companions have their number.</summary>
/// <param name="Who">The painted face: the figure of a player, or a row of <see cref="RegularData"/>.</param>
/// <param name="Hair">A row of the clothing table.</param>
/// <param name="Dress">Another row, of what is worn over all else; 0 is none.</param>
public sealed partial record Portrait(int Who, int Hair, string HairColor, string SkinColor, int Dress)
{
    /// <summary>The portrait of a figure with this shape; null if it wears no hair that players can have.</summary>
    public static Portrait? Of(int who, string shape, IEnumerable<int> clothes, IReadOnlyDictionary<int, RoleClothingData> wardrobe)
    {
        const int PlaceOfCoat = 11, PlaceOfShirt = 12;
        var worn = clothes.Select(wardrobe.GetValueOrDefault).OfType<RoleClothingData>().ToArray();
        var dress = Array.Find(worn, row => row.mountpoint == PlaceOfCoat) ?? Array.Find(worn, row => row.mountpoint == PlaceOfShirt);
        return Array.Find(worn, row => row.type == ClothType.Hair) is { } hair
            ? new(who, hair.id, ColorOf("Hair", who == Gender.Woman ? "5A3628" : "3A2831"), ColorOf("Body", "FFECDD"), dress?.id ?? 0)
            : null;

        string ColorOf(string part, string usual) =>
            Colors().Matches(shape).FirstOrDefault(match => match.Groups["part"].Value == part)?.Groups["color"].Value ?? usual;
    }

    /// <summary>Reads what <see cref="ToString"/> has written.</summary>
    public static Portrait? Read(string text) => Written().Match(text) is { Success: true, Groups: var parts }
        ? new(int.Parse(parts["who"].Value), int.Parse(parts["hair"].Value),
            parts["color"].Value, parts["skin"].Value, int.Parse(parts["dress"].Value))
        : null;

    public override string ToString() => $"{Who}-{Hair}-{HairColor}-{SkinColor}-{Dress}";

    [GeneratedRegex("""
        "Color_(?<part>\w+)"\s*:\s*"(?<color>[0-9A-Fa-f]{6})
        """)]
    private static partial Regex Colors();

    [GeneratedRegex("^(?<who>[0-9]{1,9})-(?<hair>[0-9]{1,9})-(?<color>[0-9A-Fa-f]{6})-(?<skin>[0-9A-Fa-f]{6})-(?<dress>[0-9]{1,9})$")]
    private static partial Regex Written();
}
