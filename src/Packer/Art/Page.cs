using SkiaSharp;

namespace Packer;

/// <summary>Pictures that lie side by side on one texture, in rows from the highest to the lowest.</summary>
public sealed class Page(string name)
{
    const int Largest = 2048;

    readonly List<(Painting Painting, int X, int Y)> places = [];
    readonly List<(int Top, int Height, int End)> rows = [];

    public string Name => name;

    public IReadOnlyList<(Painting Painting, int X, int Y)> Places => places;

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Divides paintings among as many pages as they need.</summary>
    public static List<Page> Arrange(string name, IEnumerable<Painting> paintings)
    {
        var pages = new List<Page>();
        var shared = new List<Page>();
        var inOrder = paintings.OrderByDescending(painting => painting.Height).ThenByDescending(painting => painting.Width)
            .ThenBy(painting => painting.Picture.Name, StringComparer.Ordinal);
        foreach (var painting in inOrder)
        {
            if (Painter.IsLarge(painting.Picture))
            {
                pages.Add(new(painting.Picture.Name));
                pages[^1].Put(painting, 0, 0);
            }
            else if (!shared.Exists(page => page.TryAdd(painting)))
            {
                shared.Add(new($"{name}-{shared.Count + 1}"));
                if (!shared[^1].TryAdd(painting))
                    throw new InvalidOperationException($"{painting.Picture.Name} fits on no page");
            }
        }
        return [.. pages, .. shared];
    }

    public Pixels Paint()
    {
        using var pixels = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear(SKColors.Transparent);
        using var copy = new SKPaint { BlendMode = SKBlendMode.Src };
        foreach (var (painting, x, y) in places)
            canvas.DrawBitmap(painting.Pixels, x, y, SKSamplingOptions.Default, copy);
        canvas.Flush();
        return new(Width, Height, pixels.GetPixelSpan().ToArray());
    }

    bool TryAdd(Painting painting)
    {
        // Many pictures reach the edge of their drawing. Without a gap their outermost pixels would show as a line beside a neighbour.
        var width = OnGrid(painting.Width) + Painter.Grid;
        var height = OnGrid(painting.Height) + Painter.Grid;
        var index = rows.FindIndex(row => height <= row.Height && row.End + width <= Largest);
        if (index < 0)
        {
            var top = rows.Count == 0 ? 0 : rows[^1].Top + rows[^1].Height;
            if (top + height > Largest || width > Largest)
                return false;
            index = rows.Count;
            rows.Add((top, height, 0));
        }
        var (rowTop, rowHeight, end) = rows[index];
        Put(painting, end, rowTop);
        rows[index] = (rowTop, rowHeight, end + width);
        return true;
    }

    void Put(Painting painting, int x, int y)
    {
        places.Add((painting, x, y));
        Width = Math.Max(Width, x + painting.Width);
        Height = Math.Max(Height, y + painting.Height);
    }

    static int OnGrid(int length) => (length + Painter.Grid - 1) / Painter.Grid * Painter.Grid;
}
