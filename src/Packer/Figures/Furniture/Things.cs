/*
 * Maps each mesh name to the method that builds the thing on a Workbench handed to it, so nothing
 * is built until an entry is invoked.
 */
namespace Packer.Figures.Furniture;

/// <summary>All things by the names under which templates ask for their meshes.</summary>
public static class Things
{
    /// <summary>
    /// Keys are case-sensitive, and a repeated key would silently replace the earlier entry.
    /// </summary>
    public static readonly Dictionary<string, Action<Workbench>> All = new()
    {
        ["desk-lacquer"] = Desks.Lacquer, ["desk-bamboo"] = Desks.Bamboo, ["desk-marble"] = Desks.Marble, ["desk-night"] = Desks.Night, ["desk-shadow"] = Desks.Shadow,
        ["chair-hoop"] = Chairs.Hoop, ["chair-bamboo"] = Chairs.Bamboo, ["chair-winged"] = Chairs.Winged, ["chair-stage"] = Chairs.Stage,
        ["card"] = SmallWares.Card, ["sheet"] = SmallWares.Sheet, ["shadow"] = SmallWares.Shadow, ["ring"] = SmallWares.Ring, ["glow"] = SmallWares.Glow,
        ["lantern"] = SmallWares.Lantern, ["cup"] = SmallWares.Cup,
    };
}
