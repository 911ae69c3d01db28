using SkiaSharp;

namespace Ginkgo;

/// <summary>All letters that have been drawn, at the size in which they are shown.</summary>
/// <remarks>
/// Chat brings any character, so pages fill up. Then all texts are drawn again from empty pages:
/// that takes a few milliseconds, happens rarely, and forgets what nobody shows any more.
/// </remarks>
sealed class GlyphPages
{
    const float Slant = -.2f;
    const int FewestPages = 8;
    const int FramesBetweenRenewals = 600;

    readonly Dictionary<GlyphKey, Glyph> glyphs = [];
    readonly SKTextBlobBuilder builder = new();
    List<GlyphPage> pages = [];
    List<GlyphPage> old = [];
    int mostPages = FewestPages;
    int framesSinceRenewal = FramesBetweenRenewals;

    /// <summary>Counts how often the pages have been renewed; texts drawn from older ones have to be drawn again.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels for each design unit. Another scale wants other letters.</summary>
    public float Scale { get; private set; } = 1;

    public Glyph Find(in GlyphKey key)
    {
        if (!glyphs.TryGetValue(key, out var glyph))
            glyphs[key] = glyph = Draw(key);
        return glyph;
    }

    /// <summary>Called before texts are drawn in a frame.</summary>
    public void BeginFrame(float scale)
    {
        foreach (var page in old)
            page.Dispose();
        old.Clear();
        framesSinceRenewal++;
        if (Scale != scale)
        {
            Scale = scale;
            Renew();
        }
        else if (pages.Count > mostPages)
        {
            // Full again so soon: that many letters are in sight.
            if (framesSinceRenewal < FramesBetweenRenewals)
                mostPages *= 2;
            else
                Renew();
        }
    }

    /// <summary>Called when all texts of a frame are drawn.</summary>
    public void Send(GraphicsDevice device)
    {
        foreach (var page in pages)
            page.Send(device);
    }

    void Renew()
    {
        old = pages;
        pages = [];
        framesSinceRenewal = 0;
        glyphs.Clear();
        Version++;
    }

    Glyph Draw(in GlyphKey key)
    {
        using var font = key.Face.MakeFont(key.Size);
        // Brings the strokes onto whole rows of pixels; widths stay as they are.
        font.Hinting = SKFontHinting.Slight;
        if (key.IsSlanted)
            font.SkewX = Slant;
        using var paint = new SKPaint { IsAntialias = true, Color = Shade(key.Lightness) };
        if (key.Outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = key.Outline * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }

        Span<SKRect> bounds = stackalloc SKRect[1];
        font.GetGlyphWidths([key.Letter], [], bounds, paint);
        if (bounds[0].IsEmpty)
            return default;
        builder.AddRun([key.Letter], font, new SKPoint(key.Shift, 0));
        using var letter = builder.Build();
        if (letter is null)
            return default;
        bounds[0].Offset(key.Shift, 0);
        bounds[0].Inflate(1, 1);
        var place = SKRectI.Ceiling(bounds[0], true);
        return pages.Count > 0 && pages[^1].Add(letter, place, paint) is { } glyph ? glyph : AddPage().Add(letter, place, paint) ?? default;
    }

    static SKColor Shade(float lightness)
    {
        var part = (byte)(lightness * 255);
        return new(part, part, part);
    }

    GlyphPage AddPage()
    {
        pages.Add(new(pages.Count + 1));
        return pages[^1];
    }
}
