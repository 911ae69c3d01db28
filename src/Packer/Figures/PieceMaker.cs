/*
 * Turns the name of a cut into a mesh fitted to one mannequin. Make tries its routes in a fixed
 * order: the body, hair by its prefix, a garment from the table of cuts, and last a feature of the
 * face. Each route ends in the same local function, which adds the name and the skeleton; they
 * differ in the parts and in how these are placed on the chart. Knows answers beforehand whether a
 * name is known, because Make takes whatever is left over for a feature.
 */
using Packer.Figures.Body;
using Packer.Figures.Clothes;
using Packer.Figures.Geometry;
using Packer.Figures.Head;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures;

/// <summary>Makes the shape of any piece of a figure by the name of its cut: "tunic", "hair-bob", "eye-left-old".</summary>
static class PieceMaker
{
    const string Hair = "hair-";
    static readonly Vector3 brow = Hex("432E38"), greyBrow = Hex("A8A2A0");

    /// <summary>
    /// The prefix decides where to look: "hair-bob" is sought as "bob" among the hair styles and
    /// nowhere else.
    /// </summary>
    public static bool Knows(string cut) =>
        cut.StartsWith(Hair) ? HairStyles.All.ContainsKey(cut[Hair.Length..]) : Cuts.All.ContainsKey(cut) || cut == "body" || IsFeature(cut);

    /// <summary>Whether it is a part of a face.</summary>
    public static bool IsFeature(string cut) => cut.Split('-')[0] is "brow" or "eye" or "pupil" or "cheek" or "mouth";

    /// <summary>Its layer, and those that it takes the place of.</summary>
    public static (int Layer, int[] Replaces) LayersOf(string cut) => Cuts.All.TryGetValue(cut, out var known) ? (known.Layer, known.Replaces ?? []) : (0, []);

    public static Mesh Make(string cut, string name, Mannequin mannequin, Skeleton skeleton, float coarse)
    {
        var chart = mannequin.Chart;
        if (cut == "body")
            return MeshMaker(mannequin.Skin(coarse), chart.OnSkin);
        if (cut.StartsWith(Hair))
        {
            var dresser = new HairDresser(mannequin.Head, mannequin.Shape, coarse);
            HairStyles.All[cut[Hair.Length..]](dresser);
            return MeshMaker(dresser.Finish(), chart.OnHead);
        }
        // A feature is one drawn part and gets no function for a place on the chart.
        if (!Cuts.All.TryGetValue(cut, out var garment))
            return MeshMaker([new(Stuff.Drawn, Feature(cut.Split('-'), mannequin.Face, coarse))], null);
        var tailor = new Tailor(mannequin, coarse);
        garment.Sew(tailor);
        return MeshMaker(tailor.Parts, garment.IsOnHead ? chart.OnHead : chart.OnBody);

        Mesh MeshMaker(IEnumerable<Part> parts, Func<Vector3, (byte, byte, byte)>? place) => Output.MeshMaker.Make(name, skeleton, parts, place);
    }

    static Draft Feature(string[] words, Face face, float coarse)
    {
        // Left is what a name gets without "right", so "mouth" needs no side. Past the first word
        // the order doesn't matter.
        var side = words.Contains("right") ? Side.Right : Side.Left;
        bool isOld = words.Contains("old");
        var style = isOld ? face.Style.Older() : face.Style;
        return words[0] switch
        {
            "brow" => new Features(face, coarse).Brow(side, style, isOld ? greyBrow : brow),
            "eye" => new Eyes(face, coarse).Eye(side, style),
            "pupil" => new Eyes(face, coarse).Pupil(side, style),
            "cheek" => new Features(face, coarse).Cheek(side, style),
            _ => new Features(face, coarse).Mouth(style),
        };
    }
}
