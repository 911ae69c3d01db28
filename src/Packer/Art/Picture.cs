using System.Text;
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>An SVG file of assets/art, and what its first comment says about it.</summary>
/// <param name="Name">Its path below assets/art, without the ending.</param>
/// <param name="File">Where it was written.</param>
/// <param name="Canvas">The size of the whole drawing, shadows included, in design units.</param>
/// <param name="Slice">The borders that keep their size when the picture is stretched, from the edges of the drawing.</param>
/// <param name="Margin">The room round the body that shadows need.</param>
public sealed partial record Picture(string Name, string File, byte[] Svg, Vector2 Canvas, Borders Slice, Borders Margin)
{
    /// <summary>How many times as large it is drawn as the file says.</summary>
    public float Zoom { get; init; } = 1;

    /// <summary>The natural size of the body.</summary>
    public Vector2 Size => Canvas - new Vector2(Margin.Width, Margin.Height);

    public string Folder { get; init; } = Name.LastIndexOf('/') is var slash and >= 0 ? Name[..slash] : "";

    public static Picture? Read(string name, string file, FaultList faults) => Read(name, file, System.IO.File.ReadAllBytes(file), faults);

    public static Picture? Read(string name, string file, byte[] svg, FaultList faults)
    {
        var start = Encoding.UTF8.GetString(svg.AsSpan(0, Math.Min(svg.Length, 1000)));
        if (Note().Match(start) is { Success: true } note)
        {
            return new(name, file, svg, new(Number(note.Groups["w"].Value), Number(note.Groups["h"].Value)),
                ReadBorders(note.Groups["slice"].Value), ReadBorders(note.Groups["margin"].Value));
        }
        faults.Add(file, 2,
            "the first comment has to begin with the size: <!-- size 64x48; slice 8 8 8 8; margin 4 4 4 8; what it shows -->");
        return null;
    }

    static float Number(string text) => float.Parse(text);

    static Borders ReadBorders(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var left, var top, var right, var bottom]
            ? new(Number(left), Number(top), Number(right), Number(bottom))
            : default;

    [GeneratedRegex(@"<!--\s*size (?<w>[\d.]+)x(?<h>[\d.]+)(; slice (?<slice>[\d.]+( [\d.]+){3}))?(; margin (?<margin>[\d.]+( [\d.]+){3}))?\s*(;|-->)")]
    private static partial Regex Note();
}
