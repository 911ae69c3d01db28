using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures;

/// <summary>A model that can be worn, as a person writes it down: a cut, its colours and a pattern.</summary>
sealed record Garment(string Model, string Cut, Vector3? Main, Vector3? Second, Vector3? Third, string Pattern, string Fabric, string File, int Line)
{
    /// <summary>Whose body it is cut for. Names of women's models begin with "w_", those of men's with "m_"; the rest is worn by women.</summary>
    public bool IsForMen => Model.StartsWith("m_");

    /// <summary>How strongly cloth folds, shines and is fluffy at its rim, and the width of its stitches in metres; of cord, that of its ribs below zero.</summary>
    static readonly Dictionary<string, Vector4> fabrics = new()
    {
        [""] = new(1, 0, 0, 0), ["silk"] = new(1.1f, .85f, 0, 0), ["satin"] = new(.95f, 1.1f, 0, 0), ["linen"] = new(1.25f, 0, 0, 0), ["denim"] = new(1.2f, 0, .15f, 0),
        ["wool"] = new(.75f, 0, .6f, 0), ["knit"] = new(.6f, 0, .8f, .0080f), ["cord"] = new(.85f, .15f, .4f, -.0060f),
    };

    public static IEnumerable<Garment> ReadAll(string file, FaultList faults)
    {
        var lines = System.IO.File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i] is "" or ['#', ..] || lines[i].StartsWith("model\t"))
                continue;
            var cells = lines[i].Split('\t');
            string Cell(int column) => column < cells.Length ? cells[column] : "";
            Vector3? Colour(int column)
            {
                if (Cell(column) == "")
                    return null;
                if (Color.TryParse(Cell(column), out var color))
                    return new(color.R, color.G, color.B);
                faults.Add(file, i + 1, $"\"{Cell(column)}\" is no colour");
                return null;
            }

            yield return new(cells[0], Cell(1), Colour(2), Colour(3), Colour(4), Cell(5), Cell(6), file, i + 1);
        }
    }

    /// <summary>The look of this garment: its colours, and the pattern in the sizes that the surface shader takes.</summary>
    public Material ToMaterial(FaultList faults)
    {
        var material = new Material(Model);
        Vector3 main = Main ?? Vector3.One, second = Second ?? Palette.Linen, root = Vector3.SquareRoot(main), soft = Vector3.Lerp(main, root, .55f);
        // Eyes and hair are tinted by their wearer; white is what those have who never chose, and shows the colour that is theirs by nature.
        bool isEye = Cut.StartsWith("pupil"), isHair = Cut.StartsWith("hair-");
        Set("_MainColor", isEye ? Vector3.One : main);
        if (isEye || isHair)
            Set("_WhiteColor", isHair ? Hex("4A353D") : main);
        Set("_SecondColor", second);
        Set("_ThirdColor", Third ?? Hex("DDAA4C"));
        if (!fabrics.TryGetValue(Fabric, out var fabric))
            faults.Add(File, Line, $"there is no fabric \"{Fabric}\"");
        material.Set("_Fabric", fabric with { W = fabric.W * Output.Units.PerMetre });
        if (Pattern == "")
            return material;

        var words = Pattern.Split('/');
        var colour = words.Length > 1 && Color.TryParse(words[1], out var given) ? new Vector3(given.R, given.G, given.B) : (Vector3?)null;
        var (name, ink, sizes) = words[0] switch
        {
            "stripes" => ("STRIPES", colour ?? Vector3.Lerp(root, Palette.Gold, .35f), V4(.016f, .10f, colour == null ? .45f : .80f)),
            "check" => ("CHECK", colour ?? soft, V4(.052f, .14f, .55f)),
            "waves" => ("WAVES", colour ?? soft, V4(.040f, .022f, .62f)),
            "weave" => ("WEAVE", colour ?? soft, V4(.024f, .055f, .60f)),
            "flowers" => ("FLOWERS", colour ?? soft, V4(.062f, .21f, .90f)),
            "leaves" => ("LEAVES", colour ?? soft, V4(.080f, .24f, .85f)),
            "border" => ("BORDER", second, new Vector4(.152f, .0034f, -.014f, 0) * Output.Units.PerMetre),
            _ => ("", default, default),
        };
        if (name == "")
            faults.Add(File, Line, $"there is no pattern \"{words[0]}\"");
        material.Pattern = name;
        Set("_PatternColor", ink);
        Set("_PatternLine", Palette.Gold);
        material.Set("_PatternSize", sizes);
        return material;

        void Set(string value, Vector3 rgb) => material.Set(value, new(rgb, 1));

        // The size of one repeat, in the game's units; the rest are shares of it.
        static Vector4 V4(float repeat, float width, float strength) => new(repeat * Output.Units.PerMetre, width, strength, 0);
    }
}
