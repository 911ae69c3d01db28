/*
 * Maps the name of a hairdo to the action that builds it, so a caller looks up a name and hands
 * its HairDresser to what it finds.
 */
namespace Packer.Figures.Head;

/// <summary>All hairdos by name: each is an edge, a volume and a few strokes.</summary>
public static class HairStyles
{
    /// <summary>
    /// Keys are case-sensitive, and indexing with an unknown one throws. "half" chooses by the
    /// dresser's sex when it is called, not when the table is built; "tied" needs its lambda to
    /// drop the mass that CombedBack returns.
    /// </summary>
    public static readonly Dictionary<string, Action<HairDresser>> All = new()
    {
        ["bun"] = WomensHair.Bun, ["knot"] = WomensHair.Knot, ["wave"] = WomensHair.Wave, ["bob"] = WomensHair.Bob, ["long"] = WomensHair.Long,
        ["plait"] = WomensHair.Plait, ["twin"] = WomensHair.Twin, ["crown"] = WomensHair.Crown,
        ["slick"] = MensHair.Slick, ["neat"] = MensHair.Neat, ["tuft"] = MensHair.Tuft, ["curls"] = MensHair.Curls, ["crop"] = MensHair.Crop,
        ["short"] = MensHair.Short, ["loose"] = MensHair.Loose, ["comb"] = MensHair.Comb,
        ["half"] = d => (d.IsFemale ? (Action<HairDresser>)WomensHair.HalfUp : MensHair.ShoulderLong)(d),
        ["bald"] = CompanionsHair.Bald, ["cloud"] = CompanionsHair.Cloud, ["receding"] = CompanionsHair.Receding, ["tied"] = d => HairStrokes.CombedBack(d),
    };
}
