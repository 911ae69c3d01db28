using System.Numerics;

namespace Ginkgo;

/// <summary>Shows words. They are set once and kept until something about them changes.</summary>
public class Text : Graphic, IMeasured
{
    readonly TextLayout layout = new();
    string content = "";
    TextFormat format = new(Font.Sans, new(17)) { IsRich = true, Wraps = true };
    TextGradient? gradient;
    TextShadow? shadow;
    TextOutline? outline;

    /// <summary>The words. Unless <see cref="IsRich"/> is off, tags in them give colour, size, bold and italics.</summary>
    public string Content
    {
        get => content;
        set
        {
            IsSample = false;
            if (Change(ref content, value ?? ""))
                Remeasure();
        }
    }

    /// <summary>The words only show how the template will look: code has set none in their place, and players don't see them.</summary>
    /// <remarks>Templates and copies say so after they have given the words.</remarks>
    public bool IsSample
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Off for all that other people have written: then tags are words like any others.</summary>
    public bool IsRich
    {
        get => format.IsRich;
        set => Format = format with { IsRich = value };
    }

    public Font Font
    {
        get => format.Font;
        set => Format = format with { Font = value };
    }

    public float FontSize
    {
        get => format.Style.Size;
        set => Format = format with { Style = format.Style with { Size = value } };
    }

    public bool IsBold
    {
        get => format.Style.IsBold;
        set => Format = format with { Style = format.Style with { IsBold = value } };
    }

    public bool IsItalic
    {
        get => format.Style.IsItalic;
        set => Format = format with { Style = format.Style with { IsItalic = value } };
    }

    /// <summary>What colours become that the game's data give, in tags or by code; those of the template stay as they are.</summary>
    public TextTones? Tones
    {
        get => format.Tones;
        set => Format = format with { Tones = value };
    }

    public override Color Color
    {
        get => base.Color;
        set
        {
            // Who only fades the text leaves its colour alone.
            if (HasObject && SceneObject.IsAwake && value.WithAlpha(1) != Color.WithAlpha(1))
                HasGivenColor = true;
            base.Color = value;
        }
    }

    /// <summary>The colour was set by code since the text came to life.</summary>
    public bool HasGivenColor { get; set; }

    public Alignment Alignment
    {
        get => format.Alignment;
        set => Format = format with { Alignment = value };
    }

    public float LetterSpacing
    {
        get => format.LetterSpacing;
        set => Format = format with { LetterSpacing = value };
    }

    /// <summary>From one line to the next, in units of the font size.</summary>
    public float LineSpacing
    {
        get => format.LineSpacing;
        set => Format = format with { LineSpacing = value };
    }

    public bool Wraps
    {
        get => format.Wraps;
        set => Format = format with { Wraps = value };
    }

    /// <summary>Ends in 「…」 what doesn't fit into the rectangle.</summary>
    public bool Cuts
    {
        get => format.Cuts;
        set => Format = format with { Cuts = value };
    }

    public TextFormat Format
    {
        get => format;
        set
        {
            if (Change(ref format, value))
                Remeasure();
        }
    }

    public TextGradient? Gradient
    {
        get => gradient;
        set => Change(ref gradient, value);
    }

    public TextShadow? Shadow
    {
        get => shadow;
        set => Change(ref shadow, value);
    }

    public TextOutline? Outline
    {
        get => outline;
        set => Change(ref outline, value);
    }

    /// <summary>How near to the words a point hits the text, whose rectangle may be far wider.</summary>
    public float HitReach { get; set; } = 8;

    /// <summary>The width of the longest line if nothing is wrapped.</summary>
    public float PreferredWidth => Shaped.PreferredWidth;

    /// <summary>The height of all lines in the present width.</summary>
    public float PreferredHeight => Shaped.PreferredHeight(RectTransform.Size.X);

    /// <summary>The words as they are read, without tags.</summary>
    public string PlainContent => Shaped.Plain;

    /// <summary>The words set into the present rectangle: lines, characters, carets.</summary>
    public TextLayout Layout
    {
        get
        {
            Shaped.Arrange(RectTransform.Rect);
            return layout;
        }
    }

    protected internal override Rect DrawnArea
    {
        get
        {
            var room = RectTransform.Rect;
            var reach = new Vector2((outline?.Width ?? 0) + FontSize) + Vector2.Abs(shadow?.Offset ?? default);
            if (GetComponent<ITextPlacement>() is not null)
                reach += room.Size;
            foreach (ref readonly var line in Layout.Lines)
                room = room.With(new Vector2(line.Left, line.Baseline)).With(new(line.Left + line.Width, line.Baseline + line.Size));
            return Rect.FromCorners(room.Min - reach, room.Max + reach);
        }
    }

    TextLayout Shaped
    {
        get
        {
            layout.Set(content, format);
            return layout;
        }
    }

    public override bool Hits(Vector2 point)
    {
        // A text that is itself a control is pressed in its whole place.
        if (GetComponent<Control>() != null)
            return base.Hits(point);
        foreach (ref readonly var line in Layout.Lines)
        {
            var start = new Vector2(line.Left, line.Baseline);
            var nearest = Vector2.Clamp(point, start, start + new Vector2(line.Width, line.Size));
            if (line.Width > 0 && Vector2.Distance(point, nearest) <= HitReach)
                return true;
        }
        return false;
    }

    public Extent Measure(Axis axis) => new(0, axis == Axis.Horizontal ? PreferredWidth : PreferredHeight);

    protected internal override void Draw(QuadList quads)
    {
        if (IsSample && !Scene.Current.ShowsSamples)
            return;
        var lines = Layout.Lines;
        var characters = layout.Characters;
        if (GetComponent<ITextPlacement>() is { } placement)
        {
            var moved = characters.ToArray();
            placement.Place(this, moved, lines);
            characters = moved;
        }

        quads.IsOnPixels = true;
        var color = HasGivenColor && Tones is { } tones && Look.Ink is null ? tones.Of(Color) : ShownColor;
        var writer = new LetterWriter(quads, Scene.Current.Letters, color);
        var room = RectTransform.Rect;
        var reach = outline?.Width ?? 0;

        // The shadow belongs to the text's own colour; one that a control gives has none.
        if (shadow is { } behind && Look.Ink is null)
            writer.Write(characters, lines, reach, behind.Offset, new(behind.Colors, room, Color.A));
        if (outline is { } round)
            writer.Write(characters, lines, reach, Vector2.Zero, new(round.Colors, room, Color.A));
        writer.Write(characters, lines, 0, Vector2.Zero, new(color, gradient, room));
    }
}
