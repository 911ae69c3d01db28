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
    List<GlyphPage> pages = [];
    List<GlyphPage> old = [];
    int mostPages = FewestPages;
    int framesSinceRenewal = FramesBetweenRenewals;

    /// <summary>Counts how often the pages have been renewed; texts drawn from older ones have to be drawn again.</summary>
    public int Version { get; private set; }

    public Glyph Find(in GlyphKey key)
    {
        if (!glyphs.TryGetValue(key, out var glyph))
            glyphs[key] = glyph = Draw(key);
        return glyph;
    }

    /// <summary>Pixels for each design unit. Another scale wants other letters.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Called before texts are drawn in a frame.</summary>
    public void BeginFrame(float scale)
    {
        foreach (var page in old)
            page.Dispose();
        old = [];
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

    void Renew()
    {
        (old, pages, framesSinceRenewal) = (pages, [], 0);
        glyphs.Clear();
        Version++;
    }

    /// <summary>Called when all texts of a frame are drawn.</summary>
    public void Send(GraphicsDevice device)
    {
        foreach (var page in pages)
            page.Send(device);
    }

    Glyph Draw(in GlyphKey key)
    {
        using var font = key.Face.MakeFont(key.Size);
        if (key.IsSlanted)
            font.SkewX = Slant;
        using var letter = key.Letter == FontFace.Nothing ? null : font.GetGlyphPath(key.Letter);
        if (letter is null || letter.IsEmpty)
            return default;
        letter.Transform(SKMatrix.CreateTranslation(key.Shift, 0));
        using var shape = key.Outline > 0 ? Widen(letter, key.Outline) : new SKPath(letter);
        var bounds = SKRectI.Ceiling(shape.Bounds, true);
        return pages.Count > 0 && pages[^1].Add(shape, bounds) is { } glyph ? glyph : AddPage().Add(shape, bounds) ?? default;
    }

    static SKPath Widen(SKPath letter, float reach)
    {
        using var pen = new SKPaint { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = reach * 2, StrokeJoin = SKStrokeJoin.Round };
        return pen.GetFillPath(letter) ?? new(letter);
    }

    GlyphPage AddPage()
    {
        pages.Add(new(pages.Count + 1));
        return pages[^1];
    }
}
